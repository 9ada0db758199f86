import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';
import { CatalogosService } from '../../core/referencias/catalogos.service';
import { MetaCatalogosService } from '../../core/referencias/meta-catalogos.service';
import { InventarioService } from '../../inventory/data/inventario.service';
import { ProyectosService } from '../../projects/data/proyectos.service';
import { CajaService } from './caja.service';
import { FacturacionService } from './facturacion.service';
import { VentasService } from './ventas.service';

function peticion(hacer: () => Observable<unknown>) {
  const http = TestBed.inject(HttpTestingController);
  hacer().subscribe();
  const { request } = http.expectOne(() => true);
  return { url: request.urlWithParams.replace(/^.*pos_server\//, ''), body: request.body as unknown };
}

describe('REST clients', () => {
  beforeEach(() => {
    sessionStorage.setItem('token', 't');
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  });
  afterEach(() => sessionStorage.clear());

  it('send the parameters that were given, in order', () => {
    const de = TestBed.inject.bind(TestBed);
    const casos: [() => Observable<unknown>, string][] = [
      [() => de(CatalogosService).getUnidadesMedida(), 'catalogos/unidades-medida'],
      [() => de(CatalogosService).getUnidadesMedida({}), 'catalogos/unidades-medida?buscar=1&limite=10'],
      [
        () => de(CatalogosService).getUnidadesMedida({ q: 'pza' }),
        'catalogos/unidades-medida?buscar=1&limite=10&q=pza',
      ],
      [() => de(MetaCatalogosService).opciones('sat', ''), 'catalogos-din/sat/opciones'],
      [
        () => de(MetaCatalogosService).registros('c', { pagina: 1, tam: 25, dir: 'asc', buscar: '' }),
        'catalogos-din/c/registros?dir=asc&pagina=1&tam=25',
      ],
      [
        () => de(InventarioService).getProductosAjuste('i', { q: '' }),
        'inventario/i/productos/ajuste?page=1&pageSize=20',
      ],
      [() => de(ProyectosService).getProyectos({}), 'proyectos'],
      [
        () => de(ProyectosService).getProyectos({ solo_activos: false, cliente_id: 'c', sucursal_id: '' }),
        'proyectos?cliente_id=c&solo_activos=false',
      ],
      [
        () => de(ProyectosService).getVentasDisponibles('a & b'),
        'proyectos/ventas-disponibles?q=a%20%26%20b',
      ],
      [
        () => de(CajaService).getTurnos('s', { fecha_fin: '2026-01-31' }),
        'caja/turnos/s?fecha_fin=2026-01-31',
      ],
      [
        () => de(VentasService).getProductosPaginado('s', { page: 0, pageSize: 24, inventarioId: 'i' }),
        'ventas/productos-paginados/s?page=0&pageSize=24&q=&inventario_id=i',
      ],
      [() => de(VentasService).getVentas(), 'ventas'],
    ];
    for (const [hacer, url] of casos) expect(peticion(hacer).url).toBe(url);
  });

  it('name the replacing invoice only with the reason that needs it', () => {
    const facturacion = TestBed.inject(FacturacionService);
    expect(peticion(() => facturacion.cancelarFactura('f', '01', 'uuid')).body).toEqual({
      motivo: '01',
      uuid_sustitucion: 'uuid',
    });
    expect(peticion(() => facturacion.cancelarFactura('f', '02', 'uuid')).body).toEqual({ motivo: '02' });
  });

  it('turn amounts that came as text into numbers', () => {
    let total: unknown;
    TestBed.inject(VentasService)
      .getVentas()
      .subscribe(({ ventas }) => (total = ventas[0]?.total));
    const http = TestBed.inject(HttpTestingController);
    http.expectOne(() => true).flush({ ventas: [{ folio: '12', total: '150.50', monto_recibido: null }] });
    expect(total).toBe(150.5);
  });
});
