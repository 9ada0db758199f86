import { finalize } from 'rxjs';
import type { Observable } from 'rxjs';

const PAUSA_MS = 500;

/**
 * Saves by itself what is changed in quick steps: half a second after the last one, always the newest, and never two
 * requests side by side. `ya` sends what still waits, as when its screen closes.
 */
export class Autoguardado<T> {
  readonly #envia: (valor: T) => Observable<unknown>;
  #reloj: ReturnType<typeof setTimeout> | undefined;
  #espera: { valor: T } | null = null;
  #enCurso = false;

  /** `envia` handles its own answer and failure: the next change is sent either way. */
  constructor(envia: (valor: T) => Observable<unknown>) {
    this.#envia = envia;
  }

  /** Something is not saved yet. */
  get pendiente(): boolean {
    return this.#enCurso || this.#espera !== null;
  }

  cambiar(valor: T): void {
    this.#espera = { valor };
    clearTimeout(this.#reloj);
    this.#reloj = setTimeout(() => this.ya(), PAUSA_MS);
  }

  ya(): void {
    clearTimeout(this.#reloj);
    this.#reloj = undefined;
    if (this.#enCurso || !this.#espera) return;
    const { valor } = this.#espera;
    this.#espera = null;
    this.#enCurso = true;
    this.#envia(valor)
      .pipe(
        finalize(() => {
          this.#enCurso = false;
          // Its half second passed while the former request was still running.
          if (!this.#reloj) this.ya();
        }),
      )
      .subscribe();
  }

  /** Forgets what waits. */
  olvidar(): void {
    clearTimeout(this.#reloj);
    this.#reloj = undefined;
    this.#espera = null;
  }
}
