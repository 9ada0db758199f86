import { ElementRef, afterNextRender, inject } from '@angular/core';

/** Gives the keyboard to a part of a component that took the place of what had it; not where a finger types. */
export function focoInicial(selector: string): void {
  const raiz = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  afterNextRender(() => {
    if (document.activeElement !== document.body || matchMedia('(pointer: coarse)').matches) return;
    raiz.querySelector<HTMLElement>(selector)?.focus({ preventScroll: true });
  });
}
