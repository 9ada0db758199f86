import { Component, input } from '@angular/core';
import { IconoComponent } from '../../core/ui/icono.component';

/** Sends a step of the wizard: under the pointer its face slides aside and shows a word of encouragement. */
@Component({
  selector: 'button[appDeslizante]',
  imports: [IconoComponent],
  host: {
    type: 'submit',
    class:
      'group relative block h-13 w-full cursor-pointer overflow-hidden rounded-md bg-exito font-semibold text-white shadow-sm outline-offset-2 focus-visible:outline-3 focus-visible:outline-primario aria-busy:pointer-events-none aria-busy:opacity-60',
    '[attr.aria-busy]': 'ocupado()',
    '[attr.aria-disabled]': 'ocupado() || null',
  },
  template: `
    <span class="absolute inset-0 grid place-items-center" aria-hidden="true">
      @if (ocupado()) {
        <app-icono nombre="autorenew" class="animate-spin" />
      } @else {
        {{ reverso() }}
      }
    </span>
    <span
      class="absolute inset-0 flex items-center justify-center gap-2 bg-primario-fuerte transition-transform duration-300 group-aria-busy:translate-x-full motion-safe:group-hover:translate-x-full"
    >
      <ng-content />
      <app-icono nombre="arrow_forward" />
    </span>
  `,
})
export class BotonDeslizanteComponent {
  readonly reverso = input.required<string>();
  readonly ocupado = input(false);
}
