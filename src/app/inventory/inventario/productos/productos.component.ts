/*
 * Frames the products of the open inventory: a subtitle, the tabs that the user may open and the
 * export of the list. Everything shown derives from the store of the open inventory, except branch
 * names, which come from the wider `InventarioStore`. Permissions decide which analyses are
 * offered besides the table.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { csv } from '../../../core/archivos/csv';
import { descargar } from '../../../core/archivos/descargar';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import { PageHeaderComponent } from '../../../core/ui/page-header.component';
import { PestanasComponent } from '../../../core/ui/pestanas.component';
import { AbcComponent } from '../analisis/abc.component';
import { VentasPorProductoComponent } from '../analisis/ventas-por-producto.component';
import { InventarioStore } from '../inventario.store';
import { ProductoFormaComponent } from '../producto-forma/producto-forma.component';
import { CifrasInventarioComponent } from './cifras-inventario.component';
import { filasCsv } from './productos-reglas';
import { ProductosStore } from './productos.store';
import { ProductosTablaComponent } from './productos-tabla.component';

/** An inventory's products: figures, table, analyses. */
@Component({
  selector: 'app-productos',
  imports: [
    AbcComponent,
    BotonDirective,
    CifrasInventarioComponent,
    IconoComponent,
    PageHeaderComponent,
    PermisoDirective,
    PestanasComponent,
    ProductoFormaComponent,
    ProductosTablaComponent,
    TranslatePipe,
    VentasPorProductoComponent,
  ],
  templateUrl: './productos.component.html',
})
export class ProductosComponent {
  protected readonly inventarios = inject(InventarioStore);
  protected readonly store = inject(ProductosStore);
  readonly #permisos = inject(MisPermisosService);
  readonly #textos = inject(TranslateService);

  protected readonly subtitulo = computed(() => {
    const campos = this.#textos.instant('INVENTARIO.LIST_STAT_FIELDS_SUFFIX') as string;
    // An inventory without a known branch gives undefined here, which the filter drops, so the
    // subtitle is then just the count of fields, with no separator before it.
    return [
      this.inventarios.sucursales().find(({ id }) => id === this.store.inventario().sucursal_id)?.nombre,
      `${this.store.campos().length} ${campos}`,
    ]
      .filter(Boolean)
      .join(' · ');
  });
  /**
   * A null permission means open to everyone, so the table tab always remains. The permission is
   * only needed for filtering and is taken off before the tabs are handed on.
   */
  protected readonly vistas = computed(() =>
    [
      { id: 'tabla', titulo: 'INVENTARIO.STAT_LABEL_PRODUCTS', permiso: null },
      { id: 'abc', titulo: 'INVENTARIO.TAB_LABEL_ABC', permiso: 'inv.abc.ver' },
      { id: 'ventas', titulo: 'INVENTARIO.TAB_LABEL_VENTAS_PRODUCTO', permiso: 'inv.ventas.ver' },
    ]
      .filter(({ permiso }) => !permiso || this.#permisos.hasPermiso(permiso))
      .map(({ id, titulo }) => ({ id, titulo: this.#textos.instant(titulo) as string })),
  );

  protected exportarExcel(): void {
    // Takes the products as read, not the `lista` that the table pages and searches, so a search
    // on screen doesn't shorten the export. The result is a CSV file named after the inventory:
    // field names in the first row, then a row for each product, with a list such as ['a', 'b']
    // put in one cell as "a,b".
    const { nombre, campos } = this.store.inventario();
    descargar(csv(filasCsv(campos, this.store.productos.valor())), `${nombre}.csv`);
  }
}
