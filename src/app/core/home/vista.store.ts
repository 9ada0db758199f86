import { Injectable, effect, inject, signal, untracked } from '@angular/core';
import { EmpresaContextService } from '../empresa/empresa-context.service';
import { MenuOption } from '../menu/menu-option';
import { MenuVisibilidadService } from '../menu/menu-visibilidad.service';
import { NavigationGuardService } from '../menu/navigation-guard.service';
import { PestanaNuevaService } from '../menu/pestana-nueva.service';
import { ReporteNavService } from '../menu/reporte-nav.service';
import { MisPermisosService } from '../permisos/mis-permisos.service';
import { SesionStore } from './sesion.store';
import { recuerdaRegreso, vistaInicial } from './vista-reglas';

/** Which view the dashboard shows, and how it gets from one to another. */
@Injectable()
export class VistaStore {
  readonly #permisos = inject(MisPermisosService);
  readonly #empresa = inject(EmpresaContextService);
  readonly #visibilidad = inject(MenuVisibilidadService);
  readonly #nav = inject(ReporteNavService);
  readonly #candado = inject(NavigationGuardService);
  readonly #pestanas = inject(PestanaNuevaService);
  readonly #sesion = inject(SesionStore);

  readonly optionEnable = signal(vistaInicial(localStorage.getItem('menu_option')));
  /** Where settings, a patient's record and the CRM go back to. */
  previousOption: MenuOption = MenuOption.INICIO;

  constructor() {
    effect(() => {
      const pedida = this.#nav.targetView();
      if (pedida === null) return;
      untracked(() => {
        this.setOptionEnable(pedida);
        this.#nav.targetView.set(null);
      });
    });
    // Judged when rights or company change, never when the view does: other modules may lead anywhere.
    effect(() => {
      const vista = untracked(this.optionEnable);
      const operadorSabido = this.#sesion.operadorSabido() || vista !== MenuOption.ERRORES;
      const todoSabido = this.#permisos.loaded() && this.#empresa.loaded() && operadorSabido;
      if (todoSabido && !this.#visibilidad.esOpcionPermitida(vista)) {
        untracked(() => this.setOptionEnable(MenuOption.INICIO));
      }
    });
  }

  pedirCambioOpcion(vista: MenuOption): Promise<void> {
    return this.#candado.alSalir(() => this.setOptionEnable(vista));
  }

  setOptionEnable(vista: MenuOption): void {
    const actual = this.optionEnable();
    if (recuerdaRegreso(vista) && vista !== actual) this.previousOption = actual;
    if (vista === MenuOption.CRM && vista !== actual) this.#pestanas.abrir();
    localStorage.setItem('menu_option', vista);
    this.optionEnable.set(vista);
  }

  volver(): void {
    void this.pedirCambioOpcion(this.previousOption);
  }
}
