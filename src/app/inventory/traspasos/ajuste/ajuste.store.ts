import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { map } from 'rxjs';
import { listaServidor } from '../../../core/ui/lista';
import type { ProductoAjuste } from '../../data/inventario';
import { InventarioService } from '../../data/inventario.service';

const PAGE_SIZE_AJUSTE = 20;

/** Corrections of single products' stock; what is typed stays until another inventory is opened. */
@Injectable()
export class AjusteStore {
  readonly #api = inject(InventarioService);

  readonly ajusteInventarioId = signal<string | null>(null);
  /** Chosen by name: all its products, in place of the report of what to restock. */
  readonly modoSeleccionAjuste = signal(false);
  readonly #abierto = computed(() => {
    const id = this.ajusteInventarioId();
    return id ? { id, todos: this.modoSeleccionAjuste() } : undefined;
  });

  readonly informe = signal<{ modo: 'reporte' | 'busqueda'; criterio?: string }>({ modo: 'reporte' });
  readonly lista = listaServidor({
    porPagina: PAGE_SIZE_AJUSTE,
    de: this.#abierto,
    pide: ({ busqueda, pagina, porPagina }, { id, todos }) =>
      this.#api.getProductosAjuste(id, { q: busqueda, page: pagina + 1, pageSize: porPagina, todos }).pipe(
        map(({ productos = [], total = 0, modo = 'reporte', criterio }) => {
          this.informe.set({ modo, criterio });
          return { filas: productos, total };
        }),
      ),
  });

  readonly #cambios = linkedSignal<unknown, ReadonlyMap<string, number | null>>({
    source: this.#abierto,
    computation: () => new Map(),
  });
  /** What rows hold since a change was applied: they stay where they are until the list is read again. */
  readonly #aplicados = linkedSignal<unknown, ReadonlyMap<string, number>>({
    source: this.lista.filas,
    computation: () => new Map(),
  });

  /** By name, as in a list of all its products; null leads back to the list of inventories. */
  onSeleccionarInventarioAjuste(id: string | null): void {
    this.#abrir(id, id !== null);
  }

  toggleInventarioAjuste(id: string): void {
    this.#abrir(this.ajusteInventarioId() === id ? null : id, false);
  }

  stockDe({ id, stock }: ProductoAjuste): number {
    return this.#aplicados().get(id) ?? stock;
  }

  deltaDe(id: string): number | null {
    return this.#cambios().get(id) ?? null;
  }

  setDelta(id: string, cambio: number | null): void {
    this.#cambios.update((cambios) => new Map(cambios).set(id, cambio));
  }

  aplicado(id: string, stock: number): void {
    this.#aplicados.update((aplicados) => new Map(aplicados).set(id, stock));
    this.setDelta(id, null);
  }

  #abrir(id: string | null, todos: boolean): void {
    this.lista.busqueda.set('');
    this.modoSeleccionAjuste.set(todos);
    this.ajusteInventarioId.set(id);
  }
}
