import { DestroyRef, inject, signal } from '@angular/core';
import type { Signal } from '@angular/core';

/** A value that goes back to null by itself after `ms`; a newer one gets its own full time. */
export function pasajero<T>(ms: number): Signal<T | null> & { mostrar(valor: T): void; quitar(): void } {
  const valor = signal<T | null>(null);
  let reloj: ReturnType<typeof setTimeout> | undefined;
  const quitar = () => {
    clearTimeout(reloj);
    valor.set(null);
  };
  const mostrar = (nuevo: T) => {
    clearTimeout(reloj);
    valor.set(nuevo);
    reloj = setTimeout(quitar, ms);
  };
  inject(DestroyRef).onDestroy(() => clearTimeout(reloj));
  return Object.assign(valor.asReadonly(), { mostrar, quitar });
}
