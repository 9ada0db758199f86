import { DestroyRef, computed, inject, signal } from '@angular/core';
import type { Signal } from '@angular/core';
import { EMPTY, Subject, catchError, concatMap, tap } from 'rxjs';
import type { Observable } from 'rxjs';
import type { Proyecto } from '../data/proyecto';

interface Lugar {
  /** Where the card stands on the screen, and where the server last had it. */
  etapa: string;
  firme: string;
}

/**
 * Cards that were moved ahead of the server's answer. Moves are sent one after the other, in the order in which they were
 * made, also after the board was left. One that fails puts its card back, unless it was moved on meanwhile.
 */
export class Movimientos {
  readonly #movidos = signal<ReadonlyMap<string, Lugar>>(new Map());
  readonly #cola = new Subject<{ id: string; etapa: string }>();

  constructor(opciones: {
    pide: (id: string, etapa: string) => Observable<unknown>;
    fallo: (error: unknown) => void;
  }) {
    this.#cola
      .pipe(
        concatMap(({ id, etapa }) =>
          opciones.pide(id, etapa).pipe(
            tap({ complete: () => this.#poner(id, (lugar) => ({ ...lugar, firme: etapa })) }),
            catchError((error: unknown) => {
              this.#poner(id, (lugar) => (lugar.etapa === etapa ? { ...lugar, etapa: lugar.firme } : lugar));
              opciones.fallo(error);
              return EMPTY;
            }),
          ),
        ),
      )
      .subscribe();
    inject(DestroyRef).onDestroy(() => this.#cola.complete());
  }

  /** The projects as they stand now, whatever the server knew when it listed them. */
  sobre(lista: Signal<readonly Proyecto[]>): Signal<readonly Proyecto[]> {
    return computed(() => {
      const movidos = this.#movidos();
      return lista().map((uno) => {
        const etapa_id = movidos.get(uno.id)?.etapa ?? uno.etapa_id;
        return etapa_id === uno.etapa_id ? uno : { ...uno, etapa_id };
      });
    });
  }

  mover({ id, etapa_id }: Proyecto, etapa: string): void {
    if (etapa_id === etapa) return;
    const firme = this.#movidos().get(id)?.firme ?? etapa_id;
    this.#movidos.update((movidos) => new Map(movidos).set(id, { etapa, firme }));
    this.#cola.next({ id, etapa });
  }

  /** To be called when a list is asked for: once it is here, it knows the moves that were finished by then. */
  aPartirDeAqui(): () => void {
    const asentados = [...this.#movidos()].filter(([, { etapa, firme }]) => etapa === firme);
    return () =>
      this.#movidos.update((movidos) => {
        const siguen = new Map(movidos);
        for (const [id, lugar] of asentados) if (movidos.get(id) === lugar) siguen.delete(id);
        return siguen;
      });
  }

  #poner(id: string, cambio: (lugar: Lugar) => Lugar): void {
    const lugar = this.#movidos().get(id);
    if (lugar) this.#movidos.update((movidos) => new Map(movidos).set(id, cambio(lugar)));
  }
}
