import { DestroyRef, Directive, ElementRef, afterNextRender, inject } from '@angular/core';

/**
 * When its element grows or shrinks above what the user is looking at, the scroll follows, so that products stay under
 * the finger that taps them. Browsers do this only in part, and some not at all.
 */
@Directive({ selector: '[appSinSaltos]', host: { '[style.overflow-anchor]': "'none'" } })
export class SinSaltosDirective {
  constructor() {
    const elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const marco = elemento.closest<HTMLElement>('.pantalla-completa');
      if (!marco) return;
      let alto = elemento.offsetHeight;
      const observador = new ResizeObserver(() => {
        const cambio = elemento.offsetHeight - alto;
        const seVeia = alto > 0 && elemento.offsetTop + alto > marco.scrollTop + marco.clientHeight / 3;
        alto += cambio;
        if (!seVeia) marco.scrollTop += cambio;
      });
      observador.observe(elemento);
      destroyRef.onDestroy(() => observador.disconnect());
    });
  }
}
