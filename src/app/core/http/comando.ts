import { computed, signal } from '@angular/core';
import { EMPTY, defer, finalize } from 'rxjs';
import type { Observable } from 'rxjs';

/** One press is one request: while a command runs, a second one is not sent. */
export class Comando {
  readonly #corren = signal<ReadonlySet<string>>(new Set());
  readonly ocupado = computed(() => this.#corren().size > 0);

  /**
   * Runs `hacer` unless the command is already under way; the subscriber then just sees completion. `cual` names what it
   * is about, where it may run for several things at once.
   */
  correr<T>(hacer: () => Observable<T>, cual = ''): Observable<T> {
    return defer(() => {
      if (this.#corren().has(cual)) return EMPTY;
      this.#corren.update((corren) => new Set(corren).add(cual));
      return defer(hacer).pipe(
        finalize(() => this.#corren.update((corren) => new Set([...corren].filter((otro) => otro !== cual)))),
      );
    });
  }
}
