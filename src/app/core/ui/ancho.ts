import { DestroyRef, ElementRef, afterNextRender, inject, signal } from '@angular/core';
import type { Signal } from '@angular/core';

/**
 * Follows the width that the component has, in px, for what styles cannot decide: a phone's cards in place of a table.
 * Until it is drawn, the page's main part tells how much it may be.
 */
export function anchoPropio(): Signal<number> {
  const elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const ancho = signal(document.querySelector('main')?.clientWidth || innerWidth);
  if (typeof ResizeObserver === 'undefined') return ancho.asReadonly();
  const vigia = new ResizeObserver(() => medir());
  const medir = (): void => {
    // An element that is not shown has no width to answer to.
    if (elemento.offsetWidth) ancho.set(elemento.offsetWidth);
  };
  afterNextRender(() => {
    medir();
    vigia.observe(elemento);
  });
  inject(DestroyRef).onDestroy(() => vigia.disconnect());
  return ancho.asReadonly();
}
