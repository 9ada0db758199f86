import { Component, input } from '@angular/core';

/** A help card that lists steps in their order. */
@Component({
  selector: 'app-caja-pasos',
  host: { class: 'block rounded-lg border border-borde bg-papel p-5' },
  template: `
    <h3 class="font-semibold">{{ titulo() }}</h3>
    <ol class="mt-3 grid gap-3 text-sm text-tinta-suave">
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
  `,
})
export class PasosComponent {
  readonly titulo = input.required<string>();
  readonly pasos = input.required<readonly { n: number; texto: string }[]>();
}
