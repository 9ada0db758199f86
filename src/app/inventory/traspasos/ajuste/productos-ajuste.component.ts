/*
 * Shows the rows of AjusteStore as a table or as cards, with the stock, the units sold and a
 * control for the change. Both layouts ask the store for the stock, so an applied change shows
 * without reading the list again. The mode reported with the last answer decides the hint above
 * the table and the text for an empty one.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TABLA } from '../../../core/ui/tabla';
import type { Columna } from '../../../core/ui/tabla';
import type { ProductoAjuste } from '../../data/inventario';
import { AjusteStore } from './ajuste.store';
import { CambioStockComponent } from './cambio-stock.component';

/** The products of the open inventory, most urgent first, each with its change. */
@Component({
  selector: 'app-productos-ajuste',
  imports: [CambioStockComponent, TABLA, TranslatePipe],
  template: `
    @if (store.lista.total()) {
      <p class="px-4 pb-2 text-[0.8125rem] text-tinta-suave">{{ pista() | translate }}</p>
    }
    <app-tabla
      sinMarco
      [titulo]="'TRASPASOS.ADJUSTMENT_TITLE' | translate"
      [lista]="store.lista"
      [columnas]="columnas"
      [vacio]="vacio()"
    >
      <ng-template appCelda="stock" [de]="store.lista.filas()" let-fila>{{
        store.stockDe(fila)
      }}</ng-template>
      <ng-template appCelda="cambio" [de]="store.lista.filas()" let-fila>
        <app-cambio-stock [fila]="fila" />
      </ng-template>
      <ng-template appTarjeta [de]="store.lista.filas()" let-fila>
        <p class="truncate text-sm font-semibold">{{ fila.nombre }}</p>
        <p class="mb-1.5 text-[0.8125rem] text-tinta-suave">
          {{ 'TRASPASOS.STOCK_LABEL' | translate }}: {{ store.stockDe(fila) }} ·
          {{ 'TRASPASOS.ADJUSTMENT_SOLD_LABEL' | translate }}: {{ fila.vendidos }}
        </p>
        <app-cambio-stock [fila]="fila" />
      </ng-template>
    </app-tabla>
  `,
})
export class ProductosAjusteComponent {
  protected readonly store = inject(AjusteStore);
  readonly #textos = inject(TranslateService);

  /**
   * The ids "stock" and "cambio" match the cell templates above, so rename them together; "nombre"
   * and "vendidos" have no template and are fields of the row. Titles are translated once, on
   * creation, and do not follow a later change of language.
   */
  protected readonly columnas: Columna<ProductoAjuste>[] = [
    { id: 'nombre', titulo: this.#textos.instant('TRASPASOS.FIELD_NAME'), flexible: true },
    { id: 'stock', titulo: this.#textos.instant('TRASPASOS.STOCK_LABEL'), alineacion: 'fin' },
    { id: 'vendidos', titulo: this.#textos.instant('TRASPASOS.ADJUSTMENT_SOLD_LABEL'), alineacion: 'fin' },
    { id: 'cambio', titulo: this.#textos.instant('TRASPASOS.ADJUSTMENT_COLUMN') },
  ];
  /**
   * A search has its own hint whatever the criterion. In a report, "sin_stock" picks the hint for
   * zero stock and any other or absent criterion the general one. The result is a key, translated
   * in the template.
   */
  protected readonly pista = computed(() => {
    const { modo, criterio } = this.store.informe();
    if (modo === 'busqueda') return 'TRASPASOS.ADJUSTMENT_SEARCH_HINT';
    return criterio === 'sin_stock'
      ? 'TRASPASOS.ADJUSTMENT_ZERO_STOCK_HINT'
      : 'TRASPASOS.ADJUSTMENT_LIST_HINT';
  });
  /**
   * An empty report means that nothing is low in stock, while an empty search means that no
   * article was found. Before the first answer the mode is "reporte".
   */
  protected readonly vacio = computed(() => {
    const reporte = this.store.informe().modo === 'reporte';
    const clave = reporte ? 'TRASPASOS.ADJUSTMENT_NO_LOW_STOCK' : 'TRASPASOS.NO_ARTICLES';
    return { icono: 'inventory_2', titulo: this.#textos.instant(clave) as string };
  });
}
