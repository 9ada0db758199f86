/*
 * Shows the totals that the store works out over the products: their number, their value, and how
 * many are low or out of stock. The value stands only for those who may see costs, and its buttons
 * set the store's `monedaVista`, from which the shown amount and the note beneath it follow. The
 * two stock figures appear only when their count isn't 0.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MisPermisosService } from '../../../core/permisos/mis-permisos.service';
import { CifraComponent, CifrasComponent } from '../../../core/ui/cifras.component';
import { ProductosStore } from './productos.store';
import { formatPrecio } from './productos-reglas';

/** How many products there are, what they are worth and what runs out. */
@Component({
  selector: 'app-cifras-inventario',
  imports: [CifraComponent, CifrasComponent, TranslatePipe],
  template: `
    @let stats = store.statsProductos();
    <app-cifras [etiqueta]="store.inventario().nombre">
      <app-cifra
        [titulo]="'INVENTARIO.STAT_LABEL_PRODUCTS' | translate"
        [valor]="stats.total.toLocaleString('es-MX')"
        [cargando]="cargando()"
      />
      @if (verCostos()) {
        <app-cifra
          [titulo]="('INVENTARIO.STAT_LABEL_TOTAL_VALUE' | translate).replace(' ·', '')"
          [valor]="store.precioVista()(stats.valorTotal)"
          [nota]="sinConvertir()"
          [cargando]="cargando()"
        >
          @if (store.monedasDisponibles().length > 1) {
            <span class="flex gap-1">
              @for (moneda of store.monedasDisponibles(); track moneda) {
                <button
                  type="button"
                  class="moneda"
                  [attr.aria-pressed]="moneda === store.monedaVista()"
                  (click)="store.monedaVista.set(moneda)"
                >
                  {{ moneda }}
                </button>
              }
            </span>
          }
        </app-cifra>
      }
      @if (stats.stockBajo) {
        <app-cifra
          icono="warning"
          tono="alerta"
          [titulo]="'INVENTARIO.STAT_LABEL_LOW_STOCK' | translate"
          [valor]="stats.stockBajo.toLocaleString('es-MX')"
        />
      }
      @if (stats.sinStock) {
        <app-cifra
          icono="remove_shopping_cart"
          tono="peligro"
          [titulo]="'INVENTARIO.STAT_LABEL_NO_STOCK' | translate"
          [valor]="stats.sinStock.toLocaleString('es-MX')"
        />
      }
    </app-cifras>
  `,
  styles: `
    .moneda {
      padding: 0.125rem 0.5rem;
      border-radius: var(--radius-sm);
      color: var(--color-tinta-suave);
      font-size: 0.75rem;
      font-weight: 600;
    }
    .moneda:hover {
      background: var(--color-fondo);
    }
    .moneda[aria-pressed='true'] {
      background: var(--color-primario-suave);
      color: var(--color-primario-fuerte);
    }
  `,
})
export class CifrasInventarioComponent {
  /**
   * Provided by the open inventory, not by this component, so a currency chosen here holds for
   * whatever else under that inventory reads `monedaVista`.
   */
  protected readonly store = inject(ProductosStore);
  readonly #permisos = inject(MisPermisosService);
  protected readonly verCostos = computed(() => this.#permisos.hasPermiso('inv.costos.ver'));
  /**
   * True only while there is nothing to show yet. When 12 products are in hand and the list is
   * read again, the figures stay visible instead of giving way to a loading state.
   */
  protected readonly cargando = computed(
    () => this.store.productos.cargando() && !this.store.productos.valor().length,
  );
  /**
   * The total in the inventory's own currency, as a note to the converted one. With MXN as its
   * own, USD on view and a total of 2690, it reads "≈ $2,690 MXN"; with MXN on view it is
   * undefined, since the main figure already says so.
   */
  protected readonly sinConvertir = computed(() => {
    const propia = this.store.invMoneda();
    if (this.store.monedaVista() === propia) return undefined;
    return `≈ ${formatPrecio(this.store.statsProductos().valorTotal, propia)} ${propia}`;
  });
}
