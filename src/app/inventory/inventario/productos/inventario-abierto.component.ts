import { Component, inject } from '@angular/core';
import { ProductoDetalleComponent } from '../detalle/producto-detalle.component';
import { ProductosComponent } from './productos.component';
import { ProductosStore } from './productos.store';

/** One inventory for as long as it is open: its products, and in their place the detail of one. */
@Component({
  selector: 'app-inventario-abierto',
  imports: [ProductoDetalleComponent, ProductosComponent],
  providers: [ProductosStore],
  template: `
    @if (store.productoDetalle()) {
      <app-producto-detalle />
    } @else {
      <app-productos />
    }
  `,
})
export class InventarioAbiertoComponent {
  protected readonly store = inject(ProductosStore);
}
