import { computed, signal } from '@angular/core';

/**
 * Rows ticked in a list, over pages and searches: `readonly seleccion = new Seleccion<Producto>()` in the store, given
 * to `app-tabla` and `app-barra-lista`. `filas()` are the chosen ones; `puede` tells which rows may be.
 */
export class Seleccion<T> {
  readonly #elegidas = signal<ReadonlyMap<unknown, T>>(new Map());
  readonly #clave: (fila: T) => unknown;
  readonly puede: (fila: T) => boolean;

  readonly filas = computed(() => [...this.#elegidas().values()]);
  readonly cuantas = computed(() => this.#elegidas().size);

  constructor(opciones: { clave?: (fila: T) => unknown; puede?: (fila: T) => boolean } = {}) {
    this.#clave = opciones.clave ?? ((fila) => (fila as { id: unknown }).id);
    this.puede = opciones.puede ?? (() => true);
  }

  tiene(fila: T): boolean {
    return this.#elegidas().has(this.#clave(fila));
  }

  alternar(fila: T): void {
    this.#poner([fila], !this.tiene(fila));
  }

  /** How much of what is shown is chosen. */
  parte(filas: readonly T[]): 'todas' | 'algunas' | 'ninguna' {
    const posibles = filas.filter(this.puede);
    const elegidas = posibles.filter((fila) => this.tiene(fila)).length;
    if (elegidas === 0) return 'ninguna';
    return elegidas === posibles.length ? 'todas' : 'algunas';
  }

  alternarTodas(filas: readonly T[]): void {
    this.#poner(filas.filter(this.puede), this.parte(filas) !== 'todas');
  }

  limpiar(): void {
    this.#elegidas.set(new Map());
  }

  #poner(filas: readonly T[], elegir: boolean): void {
    this.#elegidas.update((antes) => {
      const elegidas = new Map(antes);
      for (const fila of filas) {
        if (elegir) elegidas.set(this.#clave(fila), fila);
        else elegidas.delete(this.#clave(fila));
      }
      return elegidas;
    });
  }
}
