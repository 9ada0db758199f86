import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideHttpClient } from '@angular/common/http';
import { ConfirmService } from '../avisos/confirm.service';
import { EmpresaContextService } from '../empresa/empresa-context.service';
import { MenuOption } from '../menu/menu-option';
import { NavigationGuardService } from '../menu/navigation-guard.service';
import { ReporteNavService } from '../menu/reporte-nav.service';
import { MisPermisosService } from '../permisos/mis-permisos.service';
import { SesionStore } from './sesion.store';
import { VistaStore } from './vista.store';

describe('the dashboard’s view', () => {
  const operadorSabido = signal(false);

  function abrir(guardada: MenuOption): VistaStore {
    localStorage.setItem('menu_option', guardada);
    operadorSabido.set(false);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), VistaStore, { provide: SesionStore, useValue: { operadorSabido } }],
    });
    return TestBed.inject(VistaStore);
  }

  it('asks before leaving work in progress, but lets other modules lead on', async () => {
    const vista = abrir(MenuOption.VENTAS);
    const candado = TestBed.inject(NavigationGuardService);
    const confirma = TestBed.inject(ConfirmService);
    candado.bloquear('Buscando clientes');

    let cambio = vista.pedirCambioOpcion(MenuOption.CLIENTES);
    expect(confirma.state().message).toBe('Buscando clientes');
    confirma.cancelar();
    await cambio;
    expect([vista.optionEnable(), candado.bloqueado]).toEqual(['ventas', true]);

    TestBed.inject(ReporteNavService).irAOC('oc-1');
    TestBed.tick();
    expect([vista.optionEnable(), candado.bloqueado]).toEqual(['ordencompra', true]);

    cambio = vista.pedirCambioOpcion(MenuOption.CLIENTES);
    confirma.confirmar();
    await cambio;
    expect([vista.optionEnable(), candado.bloqueado]).toEqual(['clientes', false]);
    expect(localStorage.getItem('menu_option')).toBe('clientes');
  });

  it('returns from settings to where one was', () => {
    const vista = abrir(MenuOption.VENTAS);
    vista.setOptionEnable(MenuOption.CONFIGURACION);
    vista.setOptionEnable(MenuOption.CONFIGURACION);
    vista.volver();
    expect(vista.optionEnable()).toBe('ventas');
  });

  it('leaves a view that the user may not see, once all of his rights are known', () => {
    const vista = abrir(MenuOption.ERRORES);
    const permisos = TestBed.inject(MisPermisosService);
    permisos.role.set('PRIMARY');
    permisos.loaded.set(true);
    TestBed.inject(EmpresaContextService).loaded.set(true);
    TestBed.tick();
    expect(vista.optionEnable()).toBe('errores');

    operadorSabido.set(true);
    TestBed.tick();
    expect([vista.optionEnable(), localStorage.getItem('menu_option')]).toEqual(['inicio', 'inicio']);
  });
});
