/*
 * Prepares one order for display: its totals, its table columns, whether goods can still be
 * received and whether a step is under way. These values are computed from the input and the
 * shared stores, so an updated order refreshes them without further calls. Amounts are only
 * formatted here, never added up. Issuing and cancelling are left to AccionesOrdenStore.
 */
import { DecimalPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { BotonDirective } from '../../core/ui/boton.directive';
import { DatoComponent, FichaComponent } from '../../core/ui/ficha.component';
import { FechaPipe } from '../../core/ui/formatos.pipes';
import { IconoComponent } from '../../core/ui/icono.component';
import { importeConSigno as importe } from '../../core/ui/importe.component';
import { InicialesComponent } from '../../core/ui/iniciales.component';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { SeccionComponent } from '../../core/ui/seccion.component';
import type { Columna } from '../../core/ui/tabla';
import { LineasDetalleComponent } from '../../sales/line-editor/lineas-detalle.component';
import { TotalesDocumentoComponent } from '../../sales/line-editor/totales-documento.component';
import type { LineaOrdenCompra, OrdenConLineas } from '../data/orden-compra';
import { EstadoOrdenComponent } from '../estado-orden.component';
import { AccionesOrdenStore } from './acciones-orden.store';
import { OrdenCompraStore } from './orden-compra.store';
import { seRecibe } from './orden-reglas';

/** One order and what can be done with it. */
@Component({
  selector: 'app-orden-detalle',
  imports: [
    BotonDirective,
    DatoComponent,
    DecimalPipe,
    EstadoOrdenComponent,
    FechaPipe,
    FichaComponent,
    IconoComponent,
    InicialesComponent,
    LineasDetalleComponent,
    PageHeaderComponent,
    PermisoDirective,
    SeccionComponent,
    TotalesDocumentoComponent,
    TranslatePipe,
  ],
  templateUrl: './orden-detalle.component.html',
})
export class OrdenDetalleComponent {
  readonly orden = input.required<OrdenConLineas>();
  protected readonly store = inject(OrdenCompraStore);
  protected readonly acciones = inject(AccionesOrdenStore);
  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly importe = importe;

  protected readonly porRecibir = computed(() => seRecibe(this.orden()));
  /**
   * True while either request is on its way, because both change the state of the same order.
   */
  protected readonly ocupado = computed(
    () => this.acciones.emision.ocupado() || this.acciones.cancelacion.ocupado(),
  );
  /**
   * Only the partial amounts: an order with subtotal 1000 and IVA 160 gives two rows, and the
   * total is not among them.
   */
  protected readonly totales = computed(() => [
    { rotulo: this.store.texto('OC.SUBTOTAL'), importe: importe(this.orden().subtotal) },
    { rotulo: this.store.texto('OC.IVA_TOTAL'), importe: importe(this.orden().iva_total) },
  ]);
  /**
   * Computed rather than fixed, because the set of columns depends on the state of the order.
   */
  protected readonly columnas = computed((): Columna<LineaOrdenCompra>[] => {
    // Spread into the columns of figures. The const assertion keeps the literal type "fin", which
    // would otherwise widen to string.
    const fin = { alineacion: 'fin' } as const;
    // A draft has eight columns. Once it leaves that state, "recibido" is added as the ninth,
    // since goods arrive only for an order that was issued. The percentage is already in whole
    // units: 16 is shown as "16%", not multiplied by 100.
    return [
      { id: 'tipo', titulo: 'Tipo', desde: 700 },
      { id: 'nombre', titulo: 'Nombre', flexible: true },
      { id: 'cantidad', titulo: 'Cant.', ...fin },
      { id: 'precio_unitario', titulo: 'Precio unit.', valor: (l) => importe(l.precio_unitario), ...fin },
      { id: 'iva_pct', titulo: 'IVA%', valor: (l) => `${l.iva_pct}%`, ...fin },
      { id: 'subtotal', titulo: 'Subtotal', valor: (l) => importe(l.subtotal), desde: 900, ...fin },
      { id: 'iva_linea', titulo: 'IVA', valor: (l) => importe(l.iva_linea), desde: 900, ...fin },
      { id: 'total_linea', titulo: 'Total', ...fin },
      ...(this.orden().estado === 'borrador' ? [] : [{ id: 'recibido', titulo: 'Recibido', ...fin }]),
    ];
  });
}
