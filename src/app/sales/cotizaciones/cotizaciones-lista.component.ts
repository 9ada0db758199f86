import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CifraComponent, CifrasComponent } from '../../core/ui/cifras.component';
import { FechaPipe } from '../../core/ui/formatos.pipes';
import { hoyLocal } from '../../core/ui/formatos';
import { IconoComponent } from '../../core/ui/icono.component';
import { ImporteComponent, ImportePipe } from '../../core/ui/importe.component';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { TABLA } from '../../core/ui/tabla';
import type { Columna } from '../../core/ui/tabla';
import { FiltrosDocumentosComponent } from '../line-editor/filtros-documentos.component';
import { ESTADOS_COTIZACION } from '../data/cotizacion';
import type { Cotizacion } from '../data/cotizacion';
import { cifrasDe, isExpiring } from './cotizacion-reglas';
import { CotizacionesStore } from './cotizaciones.store';
import { EstadoCotizacionComponent } from './estado-cotizacion.component';

/** Of each state's dot. */
const COLORES = {
  borrador: 'var(--color-tinta-suave)',
  enviada: 'var(--color-info)',
  vista: '#6b3fa0',
  aceptada: 'var(--color-exito)',
  rechazada: 'var(--color-peligro)',
  expirada: '#a83c0d',
  convertida: '#0f6b72',
};

/** The quotes with their figures and filters. */
@Component({
  selector: 'app-cotizaciones-lista',
  imports: [
    BotonDirective,
    CifraComponent,
    CifrasComponent,
    EstadoCotizacionComponent,
    FechaPipe,
    FiltrosDocumentosComponent,
    IconoComponent,
    ImporteComponent,
    ImportePipe,
    NgTemplateOutlet,
    PageHeaderComponent,
    PermisoDirective,
    TABLA,
    TranslatePipe,
  ],
  templateUrl: './cotizaciones-lista.component.html',
})
export class CotizacionesListaComponent {
  protected readonly store = inject(CotizacionesStore);
  readonly #hoy = hoyLocal();

  protected readonly primeraCarga = computed(
    () => this.store.cotizaciones.cargando() && !this.store.cotizaciones.valor().length,
  );
  protected readonly cifras = computed(() => cifrasDe(this.store.cotizaciones.valor(), this.#hoy));
  protected readonly moneda = computed(() => this.store.sucursales()[0]?.moneda || 'MXN');
  protected readonly estados = [
    { id: '', texto: this.store.texto('COTIZACIONES.FILTER_ALL') },
    ...ESTADOS_COTIZACION.map((id) => ({
      id,
      texto: this.store.texto(`COTIZACIONES.ESTADO.${id}`),
      color: COLORES[id],
    })),
  ];
  protected readonly columnas: Columna<Cotizacion>[] = [
    { id: 'folio', titulo: this.store.texto('COTIZACIONES.FOLIO'), desde: 900 },
    { id: 'nombre_cliente', titulo: this.store.texto('COTIZACIONES.CLIENTE'), flexible: true },
    { id: 'nombre_sucursal', titulo: this.store.texto('COTIZACIONES.SUCURSAL'), desde: 900 },
    { id: 'fecha_vencimiento', titulo: this.store.texto('COTIZACIONES.VENCIMIENTO') },
    { id: 'total', titulo: this.store.texto('COTIZACIONES.TOTAL'), alineacion: 'fin' },
    { id: 'estado', titulo: this.store.texto('COTIZACIONES.ESTADO_COLUMNA') },
    { id: 'pasos', titulo: this.store.texto('COTIZACIONES.ACCIONES'), alineacion: 'fin' },
  ];
  protected readonly vacio = {
    icono: 'request_page',
    titulo: this.store.texto('COTIZACIONES.EMPTY'),
    sinCoincidencias: this.store.texto('COTIZACIONES.EMPTY'),
  };

  protected porVencer(cotizacion: Cotizacion): boolean {
    return isExpiring(cotizacion, this.#hoy);
  }
}
