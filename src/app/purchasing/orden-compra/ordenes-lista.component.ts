import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CifraComponent, CifrasComponent } from '../../core/ui/cifras.component';
import { FechaPipe } from '../../core/ui/formatos.pipes';
import { hoyLocal } from '../../core/ui/formatos';
import { IconoComponent } from '../../core/ui/icono.component';
import { ImporteComponent, importeConSigno } from '../../core/ui/importe.component';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { TABLA } from '../../core/ui/tabla';
import type { Columna } from '../../core/ui/tabla';
import { ESTADOS_ORDEN_COMPRA } from '../data/orden-compra';
import type { OrdenCompra } from '../data/orden-compra';
import { FiltrosDocumentosComponent } from '../../sales/line-editor/filtros-documentos.component';
import { EstadoOrdenComponent } from '../estado-orden.component';
import { OrdenCompraStore } from './orden-compra.store';
import { cifrasDe, fechaOrden, seRecibe } from './orden-reglas';

/** Of each state's dot. */
const COLORES = {
  borrador: 'var(--color-tinta-suave)',
  enviada: 'var(--color-info)',
  recibida_parcial: 'var(--color-alerta)',
  recibida: 'var(--color-exito)',
  cancelada: 'var(--color-peligro)',
};

/** The orders with their figures and filters. */
@Component({
  selector: 'app-ordenes-lista',
  imports: [
    BotonDirective,
    CifraComponent,
    CifrasComponent,
    EstadoOrdenComponent,
    FechaPipe,
    FiltrosDocumentosComponent,
    IconoComponent,
    ImporteComponent,
    PageHeaderComponent,
    PermisoDirective,
    TABLA,
    TranslatePipe,
  ],
  templateUrl: './ordenes-lista.component.html',
})
export class OrdenesListaComponent {
  protected readonly store = inject(OrdenCompraStore);
  protected readonly importe = importeConSigno;
  protected readonly fechaOrden = fechaOrden;
  protected readonly seRecibe = seRecibe;

  protected readonly primeraCarga = computed(
    () => this.store.ocs.cargando() && !this.store.ocs.valor().length,
  );
  protected readonly cifras = computed(() => cifrasDe(this.store.ocs.valor(), hoyLocal()));
  protected readonly moneda = computed(() => this.store.sucursales()[0]?.moneda || 'MXN');
  protected readonly estados = [
    { id: '', texto: this.store.texto('OC.ALL_STATUSES') },
    ...ESTADOS_ORDEN_COMPRA.map((id) => ({
      id,
      texto: this.store.texto(`OC.STATUS_${id.toUpperCase()}`),
      color: COLORES[id],
    })),
  ];
  protected readonly columnas: Columna<OrdenCompra>[] = [
    { id: 'folio', titulo: this.store.texto('OC.FOLIO') },
    { id: 'proveedor_nombre', titulo: this.store.texto('OC.SUPPLIER'), flexible: true },
    { id: 'sucursal_nombre', titulo: this.store.texto('OC.BRANCH'), desde: 900 },
    { id: 'fecha', titulo: this.store.texto('OC.DATE') },
    { id: 'total', titulo: this.store.texto('OC.TOTAL'), alineacion: 'fin' },
    { id: 'estado', titulo: this.store.texto('OC.STATUS') },
    { id: 'pasos', titulo: this.store.texto('OC.ACTIONS'), alineacion: 'fin' },
  ];
  protected readonly vacio = {
    icono: 'shopping_cart',
    titulo: this.store.texto('OC.EMPTY'),
    sinCoincidencias: this.store.texto('OC.EMPTY'),
  };
}
