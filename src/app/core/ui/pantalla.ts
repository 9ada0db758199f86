import { DestroyRef, inject, signal } from '@angular/core';
import type { Signal } from '@angular/core';

/** Follows whether the window is narrower than 768 px, the limit of the phone's layout. */
export function pantallaAngosta(): Signal<boolean> {
  const angosta = signal(false);
  if (typeof matchMedia === 'undefined') return angosta.asReadonly();
  const consulta = matchMedia('(width < 768px)');
  const seguir = (): void => angosta.set(consulta.matches);
  seguir();
  consulta.addEventListener('change', seguir);
  inject(DestroyRef).onDestroy(() => consulta.removeEventListener('change', seguir));
  return angosta.asReadonly();
}
