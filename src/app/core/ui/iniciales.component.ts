import { Component, computed, input } from '@angular/core';
import { inicialesDe } from './texto';

/** `<app-iniciales [nombre]="usuario.nombre" />`: a person or account as a small tile, `chica` beside a name in a text. */
@Component({
  selector: 'app-iniciales',
  template: '{{ iniciales() }}',
  host: { 'aria-hidden': 'true', '[attr.data-tamano]': 'tamano()' },
  styles: `
    @layer components {
      :host {
        display: inline-grid;
        flex: none;
        place-items: center;
        width: 2rem;
        height: 2rem;
        border-radius: var(--radius-md);
        background: var(--color-primario-suave);
        color: var(--color-primario-fuerte);
        font-size: 0.75rem;
        font-weight: 700;
      }
      :host([data-tamano='chica']) {
        width: 1.25rem;
        height: 1.25rem;
        border-radius: 50%;
        font-size: 0.625rem;
      }
    }
  `,
})
export class InicialesComponent {
  readonly nombre = input.required<string | null | undefined>();
  readonly tamano = input<'chica' | 'normal'>('normal');
  protected readonly iniciales = computed(() =>
    inicialesDe(this.nombre() ?? '').slice(0, this.tamano() === 'chica' ? 1 : 2),
  );
}
