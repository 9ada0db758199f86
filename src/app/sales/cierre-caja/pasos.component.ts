import { Component, input } from '@angular/core';
import { SeccionComponent } from '../../core/ui/seccion.component';

/** A help card that lists steps in their order. */
@Component({
  selector: 'app-caja-pasos',
  imports: [SeccionComponent],
  host: { class: 'block' },
  template: `
    <app-seccion [titulo]="titulo()">
      <ol class="grid gap-3 text-sm text-tinta-suave">
        @for (paso of pasos(); track paso.n) {
          <li class="flex gap-3">
            <span
              class="grid size-6 flex-none place-items-center rounded-full bg-primario-suave text-xs font-semibold text-primario-fuerte"
              aria-hidden="true"
              >{{ paso.n }}</span
            >
            <span>{{ paso.texto }}</span>
          </li>
        }
      </ol>
    </app-seccion>
  `,
})
export class PasosComponent {
  readonly titulo = input.required<string>();
  readonly pasos = input.required<readonly { n: number; texto: string }[]>();
}
