/*
 * Lists the sale lines of the open product, with a card layout as well, and sends a click on a row
 * to its sale. The rows come from the sales reading of ProductoDetalleStore, wrapped as a local
 * list. A paid line shows the status 'pagada' whatever state its sale carries. The customer's name
 * goes through one helper, so that table and card agree on a sale without a name.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ReporteNavService } from '../../../core/menu/reporte-nav.service';
import { DineroPipe, FechaPipe } from '../../../core/ui/formatos.pipes';
import { listaLocal } from '../../../core/ui/lista';
import { TABLA } from '../../../core/ui/tabla';
import type { VentaProducto } from '../../data/analisis-producto';
import { EstadoDocumentoComponent } from './estado-documento.component';
import { ProductoDetalleStore } from './producto-detalle.store';

/** The sale lines of the product; each leads to its sale. */
@Component({
  selector: 'app-ventas-producto',
  imports: [DineroPipe, EstadoDocumentoComponent, FechaPipe, TABLA, TranslatePipe],
  template: `
    <app-tabla
      [titulo]="'INVENTARIO.TAB_SALES' | translate"
      [lista]="lista"
      [columnas]="columnas()"
      [vacio]="{ icono: 'point_of_sale', titulo: 'INVENTARIO.DETAIL_NO_SALES' | translate }"
      (fila)="nav.irAVenta($event.venta_id)"
    >
      <ng-template appCelda="folio" [de]="lista.filas()" let-fila>
        <span class="font-mono" [title]="'INVENTARIO.DETAIL_VIEW_SALE_TITLE' | translate">{{
          fila.folio
        }}</span>
      </ng-template>
      <ng-template appCelda="created_at" [de]="lista.filas()" let-fila>{{
        fila.created_at | fecha
      }}</ng-template>
      <ng-template appCelda="monto_descuento" [de]="lista.filas()" let-fila>{{
        fila.monto_descuento > 0 ? '-' + (fila.monto_descuento | dinero: fila.moneda) : '—'
      }}</ng-template>
      @for (campo of montos; track campo) {
        <ng-template [appCelda]="campo" [de]="lista.filas()" let-fila>{{
          fila[campo] | dinero: fila.moneda
        }}</ng-template>
      }
      <ng-template appCelda="estado" [de]="lista.filas()" let-fila>
        <app-estado-documento [estado]="fila.pagada ? 'pagada' : fila.venta_estado" />
      </ng-template>
      <ng-template appTarjeta [de]="lista.filas()" let-fila>
        <app-renglon>
          <span titulo>{{ cliente(fila) }}</span>
          <span valor>{{ fila.valor | dinero: fila.moneda }}</span>
          <span detalle>{{ fila.folio }} · {{ fila.created_at | fecha }} · {{ fila.cantidad }}</span>
          <app-estado-documento final [estado]="fila.pagada ? 'pagada' : fila.venta_estado" />
        </app-renglon>
      </ng-template>
    </app-tabla>
  `,
})
export class VentasProductoComponent {
  readonly #textos = inject(TranslateService);
  protected readonly nav = inject(ReporteNavService);
  /**
   * The reading waits until 'ventas' is opened in the store, and the list is empty up to then.
   */
  protected readonly lista = listaLocal(inject(ProductoDetalleStore).ventas);
  /**
   * Each name is both a column id and a field of the row: the template loops over them to make the
   * cells and reads fila[campo]. as const keeps the literal types that this indexing relies on.
   * monto_descuento stays out because its cell differs, with a minus sign before an amount above
   * zero and a dash otherwise.
   */
  protected readonly montos = ['precio_unitario', 'monto_iva', 'valor'] as const;
  /**
   * An id here has to match its appCelda name in the template, or the formatted cell finds no
   * column.
   */
  protected readonly columnas = computed(() => {
    const titulo = (clave: string) => this.#textos.instant(`INVENTARIO.${clave}`) as string;
    // Keeps the type at 'fin'; a plain constant would widen to string inside the objects below.
    const fin = 'fin' as const;
    return [
      { id: 'folio', titulo: titulo('DETAIL_TABLE_FOLIO') },
      { id: 'created_at', titulo: titulo('DETAIL_TABLE_DATE') },
      {
        id: 'cliente',
        titulo: titulo('DETAIL_TABLE_CLIENT'),
        flexible: true,
        // This column has no cell template, so its text is supplied here, with the same fallback
        // as on the card.
        valor: (fila: VentaProducto) => this.cliente(fila),
      },
      { id: 'cantidad', titulo: titulo('DETAIL_TABLE_QTY_ABBR'), alineacion: fin },
      { id: 'precio_unitario', titulo: titulo('DETAIL_TABLE_PRICE'), alineacion: fin },
      { id: 'monto_descuento', titulo: titulo('DETAIL_TABLE_DISCOUNT_ABBR'), alineacion: fin },
      { id: 'monto_iva', titulo: titulo('DETAIL_TABLE_IVA'), alineacion: fin },
      { id: 'valor', titulo: titulo('TABLE_TOTAL_LABEL'), alineacion: fin },
      { id: 'estado', titulo: titulo('TABLE_HEADER_STATE') },
    ];
  });

  /**
   * || and not ??, so an empty name gets the translated default just as a null one does.
   */
  protected cliente({ nombre_cliente }: VentaProducto): string {
    return nombre_cliente || (this.#textos.instant('INVENTARIO.DETAIL_PUBLIC_GENERAL') as string);
  }
}
