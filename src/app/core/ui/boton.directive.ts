import { Directive, ElementRef, booleanAttribute, inject, input } from '@angular/core';

/** `agregar` is the wide one after a list that makes it longer. */
export type VarianteBoton = 'primario' | 'secundario' | 'peligro' | 'texto' | 'icono' | 'agregar';

@Directive({
  selector: 'button[appBoton], a[appBoton]',
  host: {
    class: 'boton',
    '[attr.data-variante]': "appBoton() || 'primario'",
    '[attr.disabled]': "disabled() ? '' : null",
    '[attr.aria-disabled]': 'ocupado() || null',
    '[attr.aria-busy]': 'ocupado() || null',
  },
})
export class BotonDirective {
  readonly appBoton = input<VarianteBoton | ''>('primario');
  readonly ocupado = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });

  constructor() {
    // A busy button keeps the keyboard's focus, which `disabled` would throw away; the press itself is dropped
    // here, before any handler, and with it the sending of a form.
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.addEventListener(
      'click',
      (evento) => {
        if (!this.ocupado()) return;
        evento.preventDefault();
        evento.stopImmediatePropagation();
      },
      { capture: true },
    );
  }
}
