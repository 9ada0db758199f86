import { DestroyRef, Directive, ElementRef, afterRenderEffect, inject, input } from '@angular/core';

/**
 * `[appAlPie]="ancho() < 640"`: while true, the element stands in the bar at the foot of the screen, above a phone's
 * menu, which never covers what is in the page. Where there is no such bar it stays where it is.
 */
@Directive({ selector: '[appAlPie]' })
export class AlPieDirective {
  readonly appAlPie = input.required<boolean>();

  constructor() {
    const elemento = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const hueco = document.createComment('');
    afterRenderEffect(() => {
      const pie = this.appAlPie() ? document.querySelector('[data-pie]') : null;
      if (pie && !hueco.isConnected) {
        elemento.before(hueco);
        pie.append(elemento);
      } else if (!pie && hueco.isConnected) {
        hueco.replaceWith(elemento);
      }
    });
    inject(DestroyRef).onDestroy(() => elemento.remove());
  }
}
