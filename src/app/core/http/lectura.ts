import { computed, linkedSignal } from '@angular/core';
import type { Signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';

export interface Lectura<T> {
  /** The last answer for what is asked now; `inicial` before it and after a failure. Can be written after a local change. */
  readonly valor: Signal<T> & { set(valor: T): void; update(cambio: (valor: T) => T): void };
  readonly cargando: Signal<boolean>;
  readonly error: Signal<unknown>;
  recargar(): void;
}

/**
 * The one way to read what a screen shows: asks again whenever `de` changes and drops the answer to an older
 * question, so that a late answer never replaces what is shown. `de` giving undefined asks nothing.
 */
export function lectura<P, T>(opciones: {
  de: () => P | undefined;
  pide: (parametros: P) => Observable<T>;
  inicial: NoInfer<T>;
}): Lectura<T> {
  const recurso = rxResource({ params: opciones.de, stream: ({ params }) => opciones.pide(params as P) });
  const valor = linkedSignal<T>(() => (recurso.hasValue() ? (recurso.value() as T) : opciones.inicial));
  return {
    valor,
    cargando: recurso.isLoading,
    error: computed(() => recurso.error()),
    recargar: () => void recurso.reload(),
  };
}
