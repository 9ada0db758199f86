import { computed, signal } from '@angular/core';

/** What one visit of a page went through, so that it can be taken back step by step. */
export class Historial<T> {
  readonly #tomar: () => T | undefined;
  readonly #entradas = signal<readonly T[]>([]);
  readonly #indice = signal(-1);
  readonly #pendiente = signal(false);
  #espera: ReturnType<typeof setTimeout> | undefined;

  readonly puedeDeshacer = computed(() => this.#pendiente() || this.#indice() > 0);
  readonly puedeRehacer = computed(() => !this.#pendiente() && this.#indice() < this.#entradas().length - 1);

  /** `tomar` gives the page as it is, or nothing while it is being loaded. */
  constructor(tomar: () => T | undefined) {
    this.#tomar = tomar;
  }

  empezar(entrada: T): void {
    this.olvidarEspera();
    this.#entradas.set([entrada]);
    this.#indice.set(0);
  }

  /** Records the page after a pause, once however many changes come within it. */
  anotar(ms = 0): void {
    this.olvidarEspera();
    this.#pendiente.set(true);
    this.#espera = setTimeout(() => this.registrar(), ms);
  }

  registrar(): void {
    this.olvidarEspera();
    const entrada = this.#tomar();
    if (!entrada) return;
    this.#entradas.update((entradas) => [...entradas.slice(0, this.#indice() + 1), entrada]);
    this.#indice.update((indice) => indice + 1);
  }

  /** Records at once what still waits for its pause. */
  asentar(): void {
    if (this.#pendiente()) this.registrar();
  }

  /** The page as it was one step before (-1) or after (1); nothing at the end. */
  mover(paso: 1 | -1): T | undefined {
    this.asentar();
    const entrada = this.#entradas()[this.#indice() + paso];
    if (entrada) this.#indice.update((indice) => indice + paso);
    return entrada;
  }

  olvidarEspera(): void {
    clearTimeout(this.#espera);
    this.#pendiente.set(false);
  }
}
