import {
  DestroyRef,
  Directive,
  ElementRef,
  afterNextRender,
  booleanAttribute,
  inject,
  input,
} from '@angular/core';
import { lugarJunto } from './lugar';

/**
 * Floats its element beside a field, above everything else and cut by nothing, for as long as it is rendered. The
 * element stays where it is in the document, so that a dialog around it goes on owning it.
 */
@Directive({ selector: '[appFlotante]', host: { popover: 'manual', class: 'flotante' } })
export class FlotanteDirective {
  /** The field it belongs to. */
  readonly appFlotante = input.required<HTMLElement>();
  readonly mismoAncho = input(false, { transform: booleanAttribute });

  readonly #elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const colocar = (): void => this.#colocar();
    const tamano = typeof ResizeObserver === 'undefined' ? null : new ResizeObserver(colocar);
    afterNextRender(() => {
      this.#elemento.showPopover();
      colocar();
      tamano?.observe(this.#elemento);
      addEventListener('scroll', colocar, { capture: true, passive: true });
      addEventListener('resize', colocar);
    });
    inject(DestroyRef).onDestroy(() => {
      tamano?.disconnect();
      removeEventListener('scroll', colocar, { capture: true });
      removeEventListener('resize', colocar);
    });
  }

  #colocar(): void {
    const ancla = this.appFlotante().getBoundingClientRect();
    const { style } = this.#elemento;
    if (this.mismoAncho()) style.width = `${ancla.width}px`;
    const { offsetWidth: ancho, offsetHeight: alto } = this.#elemento;
    const { top, left } = lugarJunto(ancla, { ancho, alto }, { ancho: innerWidth, alto: innerHeight });
    style.top = `${top}px`;
    style.left = `${left}px`;
  }
}
