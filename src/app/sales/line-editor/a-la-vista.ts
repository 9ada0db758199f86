import { DestroyRef, effect, inject, signal } from '@angular/core';
import type { ElementRef, Signal } from '@angular/core';

/** Whether a part of the page is in view, by more than a strip at its edge. */
export function aLaVista(parte: () => ElementRef<HTMLElement> | undefined): Signal<boolean> {
  const seVe = signal(false);
  const observador = new IntersectionObserver(([{ isIntersecting }]) => seVe.set(isIntersecting), {
    rootMargin: '-96px 0px',
  });
  effect(() => {
    observador.disconnect();
    seVe.set(false);
    const elemento = parte()?.nativeElement;
    if (elemento) observador.observe(elemento);
  });
  inject(DestroyRef).onDestroy(() => observador.disconnect());
  return seVe;
}
