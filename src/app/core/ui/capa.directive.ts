import { DestroyRef, Directive, ElementRef, afterNextRender, inject, output } from '@angular/core';
import { CapasService } from './capas.service';

/**
 * Makes its element a layer over the page for as long as it is rendered: moved to the end of the body, focus kept
 * inside and given back, nothing behind reachable. Focus starts at `data-foco`, or at the field in it, else at the
 * first field, else at the dialog itself.
 */
@Directive({ selector: '[appCapa]' })
export class CapaDirective {
  readonly escape = output();

  constructor() {
    const capas = inject(CapasService);
    const elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const capa = { elemento, escape: () => this.escape.emit() };
    let antes: Element | null = null;

    afterNextRender(() => {
      antes = document.activeElement;
      capas.abrir(capa);
      this.#enfocar(elemento);
    });
    inject(DestroyRef).onDestroy(() => {
      capas.cerrar(capa);
      if (antes instanceof HTMLElement && antes.isConnected) antes.focus({ preventScroll: true });
    });
  }

  #enfocar(elemento: HTMLElement): void {
    // On a touch screen the first field would bring up the keyboard over half of the dialog.
    const campo = matchMedia('(pointer: coarse)').matches
      ? null
      : elemento.querySelector('.entrada:enabled:not([readonly])');
    const destino =
      elemento.querySelector('[data-foco] .entrada') ??
      elemento.querySelector('[data-foco]') ??
      campo ??
      elemento.querySelector('[tabindex="-1"]');
    (destino as HTMLElement | null)?.focus({ preventScroll: true });
  }
}
