/*
 * Holds the state of one product's detail: the tab shown, the tabs opened so far and the readings
 * behind them. Opening a tab adds it to a set, and the readings of the tabs watch that set to know
 * when to ask the server. The product has to be chosen in ProductosStore before this store is
 * created.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { map } from 'rxjs';
import type { Observable } from 'rxjs';
import { lectura } from '../../../core/http/lectura';
import type { Lectura } from '../../../core/http/lectura';
import type { AnalisisProducto } from '../../data/analisis-producto';
import { InventarioService } from '../../data/inventario.service';
import { ProductosStore } from '../productos/productos.store';

export type PestanaDetalle =
  | 'detalles'
  | 'movimientos'
  | 'ventas'
  | 'documentos'
  | 'clasificacion'
  | 'clientes'
  | 'proveedores'
  | 'lotes';

/** One product and its history. Each tab is read when it is first opened, and kept for as long as the detail is. */
@Injectable()
export class ProductoDetalleStore {
  readonly #api = inject(InventarioService);
  readonly #productos = inject(ProductosStore);
  readonly inventarioId = this.#productos.id;
  /**
   * Read once, so the requests stay with this product even if another is chosen later. With none
   * chosen, the ! hides a null and construction throws here.
   */
  readonly productoId = this.#productos.productoDetalle()!.id;
  readonly #ids = [this.inventarioId, this.productoId] as const;

  readonly producto = computed(() => this.#productos.productoDetalle()!);
  readonly valores = computed(() => this.producto().valores);

  readonly tab = signal<PestanaDetalle>('detalles');
  readonly #abiertas = signal<ReadonlySet<PestanaDetalle>>(new Set(['detalles']));

  /** The SAT key and the minimum on the first tab come from it too. */
  readonly analisis = lectura<true, AnalisisProducto | null>({
    // A constant, so this reading does not wait for a tab to be opened.
    de: () => true,
    pide: () => this.#api.getAnalisisProducto(...this.#ids).pipe(map((r) => r.analisis)),
    inicial: null,
  });
  readonly movimientos = this.#deTab('movimientos', [], () =>
    this.#api.getMovimientosProducto(...this.#ids).pipe(map((r) => r.movimientos)),
  );
  readonly ventas = this.#deTab('ventas', [], () =>
    this.#api.getVentasProducto(...this.#ids).pipe(map((r) => r.ventas)),
  );
  readonly archivos = this.#deTab('documentos', [], () =>
    this.#api.getArchivosProducto(...this.#ids).pipe(map((r) => r.archivos)),
  );
  readonly clientes = this.#deTab('clientes', { clientes: [], ventas: [] }, () =>
    this.#api.getClientesProducto(...this.#ids),
  );
  readonly proveedores = this.#deTab('proveedores', { proveedores: [], ordenes: [] }, () =>
    this.#api.getProveedoresProducto(...this.#ids),
  );

  setTab(tab: PestanaDetalle): void {
    this.tab.set(tab);
    // A new Set, because a signal compares by reference and one changed in place would notify
    // nobody. Tabs are added and not taken out, so a reading once allowed stays allowed.
    this.#abiertas.update((abiertas) => new Set([...abiertas, tab]));
    // What failed is asked again by whoever comes back to it.
    const suya = this.#lecturas()[tab];
    // 'lotes' has no reading in this store, which gives undefined and skips the retry.
    if (suya?.error()) suya.recargar();
  }

  /**
   * Two tabs share analisis, so coming back to either of them retries it after a failure.
   */
  #lecturas(): Partial<Record<PestanaDetalle, Lectura<unknown>>> {
    const { movimientos, ventas, archivos, clientes, proveedores, analisis } = this;
    return {
      movimientos,
      ventas,
      clientes,
      proveedores,
      detalles: analisis,
      clasificacion: analisis,
      documentos: archivos,
    };
  }

  #deTab<T>(tab: PestanaDetalle, inicial: NoInfer<T>, pide: () => Observable<T>): Lectura<T> {
    // undefined stands for nothing to ask yet. Once the tab is opened this becomes true and stays
    // so, which is why a second visit does not ask again.
    return lectura<true, T>({ de: () => this.#abiertas().has(tab) || undefined, pide, inicial });
  }
}
