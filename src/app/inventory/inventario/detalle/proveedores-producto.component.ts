/*
 * Shapes the supplier history of a product for the shared list of relations. Suppliers and order
 * lines arrive side by side in one reading and are nested here; clicks on a supplier or a document
 * go on to the navigation service.
 */
import { Component, computed, inject } from '@angular/core';
import { ReporteNavService } from '../../../core/menu/reporte-nav.service';
import { ProductoDetalleStore } from './producto-detalle.store';
import { RelacionesProductoComponent } from './relaciones-producto.component';
import type { Relacion } from './relaciones-producto.component';

/** From whom the product is bought. */
@Component({
  selector: 'app-proveedores-producto',
  imports: [RelacionesProductoComponent],
  template: `
    <app-relaciones-producto
      [relaciones]="relaciones()"
      [lectura]="detalle.proveedores"
      [textos]="textos"
      (ver)="nav.irAProveedor($event)"
      (verDocumento)="nav.irAOC($event)"
    />
  `,
})
export class ProveedoresProductoComponent {
  protected readonly detalle = inject(ProductoDetalleStore);
  protected readonly nav = inject(ReporteNavService);
  protected readonly textos = {
    nombre: 'INVENTARIO.DETAIL_TABLE_SUPPLIER',
    cuantos: 'INVENTARIO.DETAIL_TABLE_ORDER_COUNT',
    ultima: 'INVENTARIO.DETAIL_TABLE_LAST_ORDER',
    ver: 'INVENTARIO.BTN_VIEW_SUPPLIER',
    verDocumento: 'INVENTARIO.DETAIL_VIEW_OC_TITLE',
    vacio: 'INVENTARIO.DETAIL_NO_SUPPLIERS',
    icono: 'local_shipping',
  };
  /**
   * Each supplier takes the lines with its proveedor_id: for lines of A, B and A, supplier A gets
   * two documents and B one. A supplier without lines gets an empty list, and a line whose
   * supplier is not listed is left out. The clave of a document is its line and not its order, so
   * two lines of one order remain distinct while leading to the same order.
   */
  protected readonly relaciones = computed((): Relacion[] => {
    const { proveedores, ordenes } = this.detalle.proveedores.valor();
    return proveedores.map((proveedor) => ({
      clave: proveedor.proveedor_id,
      id: proveedor.proveedor_id,
      nombre: proveedor.nombre_proveedor,
      cuantos: proveedor.total_ordenes,
      monto: proveedor.monto_total,
      ultima: proveedor.ultima_orden,
      documentos: ordenes
        .filter(({ proveedor_id }) => proveedor_id === proveedor.proveedor_id)
        .map(({ linea_id, orden_compra_id, total_linea, folio, created_at, estado, moneda }) => ({
          clave: linea_id,
          id: orden_compra_id,
          valor: total_linea,
          folio,
          created_at,
          estado,
          moneda,
        })),
    }));
  });
}
