/*
 * Prepares what the table template needs: its columns, its texts when empty, which rows look
 * switched off and the number of each row. The columns follow the fields of the inventory held in
 * the store, while rows, page and search come from the store's `lista`.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { MiniaturaComponent } from '../../../core/ui/miniatura.component';
import { TABLA } from '../../../core/ui/tabla';
import type { Columna } from '../../../core/ui/tabla';
import { tipoCampoIcon } from '../../data/campos-inventario';
import type { ProductoInventario } from '../../data/inventario';
import { EstadoStockComponent } from './estado-stock.component';
import { ProductosStore } from './productos.store';
import { ValorCampoComponent } from './valor-campo.component';

/** One column for each field of the inventory, between the product's number and its state and actions. */
@Component({
  selector: 'app-productos-tabla',
  imports: [
    BotonDirective,
    EstadoStockComponent,
    EtiquetaComponent,
    IconoComponent,
    MiniaturaComponent,
    PermisoDirective,
    TABLA,
    TranslatePipe,
    ValorCampoComponent,
  ],
  templateUrl: './productos-tabla.component.html',
})
export class ProductosTablaComponent {
  protected readonly store = inject(ProductosStore);
  readonly #textos = inject(TranslateService);
  protected readonly tipoCampoIcon = tipoCampoIcon;

  /**
   * Leaves out the base description field, with or without an accent in its name; a field that the
   * inventory added itself stays, even if it is called that.
   */
  protected readonly invCamposTabla = computed(() =>
    this.store.campos().filter(({ es_base, nombre }) => !es_base || !/descripci/i.test(nombre)),
  );
  /**
   * Column ids are field ids, except for the three fixed ones '#', 'estado' and 'acciones'.
   * Numbers and money are aligned to the end; for other types the spread of `false` adds no key.
   */
  protected readonly columnas = computed((): Columna<ProductoInventario>[] => [
    { id: '#', titulo: '#', fija: 'inicio' },
    ...this.invCamposTabla().map(({ id, nombre, tipo }) => ({
      id,
      titulo: nombre,
      ...(/^(numero|moneda)$/.test(tipo) && { alineacion: 'fin' as const }),
      // Whatever is looked at far to the right, one sees of which product it is.
      ...(nombre === 'Nombre del producto' && { fija: 'inicio' as const }),
    })),
    { id: 'estado', titulo: this.#textos.instant('INVENTARIO.TABLE_HEADER_STATE'), fija: 'fin' },
    { id: 'acciones', titulo: this.#textos.instant('INVENTARIO.TABLE_ACTIONS_ABBR'), fija: 'fin' },
  ]);
  protected readonly vacio = computed(() => ({
    icono: 'shopping_bag',
    titulo: this.#textos.instant('INVENTARIO.PROD_EMPTY_TITLE') as string,
    texto: this.#textos.instant('INVENTARIO.PROD_EMPTY_DESC') as string,
    sinCoincidencias: `${this.#textos.instant('INVENTARIO.PROD_NOT_FOUND_WITH')} "${this.store.lista.busqueda()}"`,
  }));

  /**
   * Only an explicit false counts: a product without `activo` is shown as active.
   */
  protected readonly apagado = ({ activo }: ProductoInventario): boolean => activo === false;

  protected numero(producto: ProductoInventario): number {
    const { filas, pagina, porPagina } = this.store.lista;
    // Pages count from 0, so the third row of the second page, at 25 a page, is 1 × 25 + 2 + 1 =
    // 28. `indexOf` compares by identity, so the product has to be the very object found in
    // `filas()`; a copy would give -1 and a wrong number.
    return pagina() * porPagina + filas().indexOf(producto) + 1;
  }
}
