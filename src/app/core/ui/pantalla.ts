import { DestroyRef, inject, signal } from '@angular/core';
import type { Signal } from '@angular/core';

/** Follows a media query: `pantalla('(width < 1100px)')`. */
export function pantalla(media: string): Signal<boolean> {
  const coincide = signal(false);
  if (typeof matchMedia === 'undefined') return coincide.asReadonly();
  const consulta = matchMedia(media);
  const seguir = (): void => coincide.set(consulta.matches);
  seguir();
  consulta.addEventListener('change', seguir);
  inject(DestroyRef).onDestroy(() => consulta.removeEventListener('change', seguir));
  return coincide.asReadonly();
}

/** Follows whether the window is narrower than 768 px, the limit of the phone's layout. */
export const pantallaAngosta = (): Signal<boolean> => pantalla('(width < 768px)');
