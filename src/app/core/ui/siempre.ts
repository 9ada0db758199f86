import { DestroyRef, ElementRef, afterNextRender, inject } from '@angular/core';

/** Keeps the component's element reachable above every dialog; call it in the constructor. */
export function siempreAlcanzable(): void {
  const elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  afterNextRender(() => {
    elemento.setAttribute('data-siempre', '');
    document.body.append(elemento);
  });
  inject(DestroyRef).onDestroy(() => elemento.remove());
}
