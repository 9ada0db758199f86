import { Component, inject } from '@angular/core';
import { InventarioStore } from '../inventario.store';
import { ProductosComponent } from './productos.component';
import { ProductosStore } from './productos.store';

/** One inventory for as long as it is open: its products, and in their place the detail of one. */
@Component({
  selector: 'app-inventario-abierto',
  imports: [ProductosComponent],
  providers: [ProductosStore],
  template: `<app-productos />`,
})
export class InventarioAbiertoComponent {
  protected readonly inventarios = inject(InventarioStore);
  protected readonly store = inject(ProductosStore);
}
