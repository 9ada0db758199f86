/*
 * Reshapes the customers and sales of a product into the rows that the shared relations table
 * expects, and leads from there to a customer or a sale. Rows are derived from the store's
 * reading, so they follow it without further calls.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ReporteNavService } from '../../../core/menu/reporte-nav.service';
import { ProductoDetalleStore } from './producto-detalle.store';
import { RelacionesProductoComponent } from './relaciones-producto.component';
import type { Relacion } from './relaciones-producto.component';

/**
 * Stands in as the row's key where there is no customer id; the id itself stays null.
 */
const SIN_REGISTRAR = '__sin_registrar__';

/** Who bought the product; all sales without a registered customer stand in one row. */
@Component({
  selector: 'app-clientes-producto',
  imports: [RelacionesProductoComponent],
  template: `
    <app-relaciones-producto
      [relaciones]="relaciones()"
      [lectura]="detalle.clientes"
      [textos]="textos"
      (ver)="nav.irACliente($event)"
      (verDocumento)="nav.irAVenta($event)"
    />
  `,
})
export class ClientesProductoComponent {
  protected readonly detalle = inject(ProductoDetalleStore);
  protected readonly nav = inject(ReporteNavService);
  /**
   * Translated once, when the component is created.
   */
  readonly #sinRegistrar = inject(TranslateService).instant(
    'INVENTARIO.DETAIL_UNREGISTERED_CLIENT',
  ) as string;
  protected readonly textos = {
    nombre: 'INVENTARIO.DETAIL_TABLE_CLIENT',
    cuantos: 'INVENTARIO.DETAIL_TABLE_PURCHASE_COUNT',
    ultima: 'INVENTARIO.DETAIL_TABLE_LAST_PURCHASE',
    ver: 'INVENTARIO.BTN_VIEW_CLIENT',
    verDocumento: 'INVENTARIO.DETAIL_VIEW_SALE_TITLE',
    vacio: 'INVENTARIO.DETAIL_NO_CLIENTS',
    icono: 'people',
  };
  /**
   * Each customer gets the sales with the same id. The comparison also pairs null with null, which
   * gathers the sales without a customer under their row. In a sale the names shift: its own id
   * becomes clave, and venta_id becomes the id to open.
   */
  protected readonly relaciones = computed((): Relacion[] => {
    const { clientes, ventas } = this.detalle.clientes.valor();
    return clientes.map((cliente) => ({
      clave: cliente.cliente_id ?? SIN_REGISTRAR,
      id: cliente.cliente_id,
      nombre: cliente.nombre_cliente || this.#sinRegistrar,
      cuantos: cliente.total_compras,
      monto: cliente.monto_total,
      ultima: cliente.ultima_compra,
      documentos: ventas
        .filter(({ cliente_id }) => cliente_id === cliente.cliente_id)
        .map(({ venta_id, id: clave, ...venta }) => ({ ...venta, clave, id: venta_id })),
    }));
  });
}
