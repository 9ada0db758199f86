import { signal } from '@angular/core';
import { EMPTY, defer, finalize } from 'rxjs';
import type { Observable } from 'rxjs';

/** One press is one request: while a command runs, a second one is not sent. */
export class Comando {
  readonly #ocupado = signal(false);
  readonly ocupado = this.#ocupado.asReadonly();

  /** Runs `hacer` unless a command is already under way; the subscriber then just sees completion. */
  correr<T>(hacer: () => Observable<T>): Observable<T> {
    return defer(() => {
      if (this.#ocupado()) return EMPTY;
      this.#ocupado.set(true);
      return defer(hacer).pipe(finalize(() => this.#ocupado.set(false)));
    });
  }
}
