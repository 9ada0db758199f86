import { DestroyRef, Directive, ElementRef, afterNextRender, inject, input } from '@angular/core';

const MARGEN = 8;
const UMBRAL = 6;

/** Fixes its element to the right edge of the window as a tab that can be dragged up and down and stays where left. */
@Directive({ selector: '[appDraggableEdgeTab]' })
export class DraggableEdgeTabDirective {
  /** Names the stored position. */
  readonly key = input.required<string>({ alias: 'appDraggableEdgeTab' });
  /** Selector of the part a drag can start on; the whole element without it. */
  readonly dragHandle = input<string>();

  readonly #elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  #arrastre: { y: number; top: number; real: boolean } | null = null;
  #tragarClic = false;

  constructor() {
    const elemento = this.#elemento;
    Object.assign(elemento.style, { position: 'fixed', right: '0px' });
    afterNextRender(() => {
      elemento.style.touchAction = 'none';
      elemento.addEventListener('pointerdown', this.#presionar);
      elemento.addEventListener('click', this.#clic, { capture: true });
      elemento.addEventListener('dragstart', this.#noCopiar);
      window.addEventListener('resize', this.#ajustar);
      const guardado = Number(localStorage.getItem(this.#clave()));
      this.#poner(
        Number.isFinite(guardado) && guardado > 0 ? guardado : (innerHeight - elemento.offsetHeight) / 2,
      );
    });
    inject(DestroyRef).onDestroy(() => {
      elemento.removeEventListener('pointerdown', this.#presionar);
      elemento.removeEventListener('click', this.#clic, { capture: true });
      elemento.removeEventListener('dragstart', this.#noCopiar);
      if (typeof window !== 'undefined') window.removeEventListener('resize', this.#ajustar);
      if (this.#arrastre) this.#soltarDocumento();
    });
  }

  #clave(): string {
    return `talvex_draggable_edge_${this.key()}`;
  }

  #top(): number {
    return this.#elemento.getBoundingClientRect().top;
  }

  #poner(top: number): void {
    const ultimo = Math.max(innerHeight - this.#elemento.offsetHeight - MARGEN, MARGEN);
    this.#elemento.style.top = `${Math.min(Math.max(top, MARGEN), ultimo)}px`;
  }

  #soltarDocumento(): void {
    document.removeEventListener('pointermove', this.#mover);
    document.removeEventListener('pointerup', this.#soltar);
    document.removeEventListener('pointercancel', this.#soltar);
    this.#elemento.style.cursor = '';
    this.#arrastre = null;
  }

  readonly #ajustar = (): void => this.#poner(this.#top());

  readonly #presionar = (evento: PointerEvent): void => {
    // A drag that ended beside the element left no click to swallow; this press is a new one.
    this.#tragarClic = false;
    const asa = this.dragHandle();
    if (evento.pointerType === 'mouse' && evento.button !== 0) return;
    if (asa && !(evento.target as Element).closest(asa)) return;
    this.#arrastre = { y: evento.clientY, top: this.#top(), real: false };
    document.addEventListener('pointermove', this.#mover);
    document.addEventListener('pointerup', this.#soltar);
    document.addEventListener('pointercancel', this.#soltar);
  };

  readonly #mover = (evento: PointerEvent): void => {
    const arrastre = this.#arrastre;
    if (!arrastre) return;
    const distancia = evento.clientY - arrastre.y;
    if (!arrastre.real && Math.abs(distancia) < UMBRAL) return;
    arrastre.real = true;
    this.#elemento.style.cursor = 'grabbing';
    this.#poner(arrastre.top + distancia);
  };

  readonly #soltar = (): void => {
    if (this.#arrastre?.real) {
      localStorage.setItem(this.#clave(), String(Math.round(this.#top())));
      this.#tragarClic = true;
    }
    this.#soltarDocumento();
  };

  /** The browser would carry a link or picture away in the pointer's place. */
  readonly #noCopiar = (evento: Event): void => evento.preventDefault();

  /** The click that ends a drag opens nothing. */
  readonly #clic = (evento: Event): void => {
    if (!this.#tragarClic) return;
    this.#tragarClic = false;
    evento.preventDefault();
    evento.stopImmediatePropagation();
  };
}
