import { Component, computed, input } from '@angular/core';
import { IconoComponent } from '../../core/ui/icono.component';
import type { PasoRegistro } from '../data/pasos';

export interface PasoConEtiqueta {
  paso: PasoRegistro;
  etiqueta: string;
}

/** How far the wizard is; a display only. */
@Component({
  selector: 'app-barra-pasos',
  imports: [IconoComponent],
  template: `
    <div class="mx-auto flex max-w-3xl items-center gap-3">
      <ol class="flex grow items-start" aria-label="Pasos del registro">
        @for (entrada of pasos(); track entrada.paso; let i = $index, ultimo = $last) {
          <li
            class="flex items-start"
            [class.grow]="!ultimo"
            [attr.aria-current]="i === activeStepIndex() ? 'step' : null"
          >
            <span class="grid w-7 justify-items-center gap-1 sm:w-16">
              <span
                class="grid size-7 place-items-center rounded-full text-sm font-semibold transition-colors"
                [class]="
                  i <= activeStepIndex()
                    ? 'bg-primario-fuerte text-white'
                    : 'bg-primario-suave text-primario-fuerte'
                "
                [class.ring-4]="i === activeStepIndex()"
                [class.ring-secundario]="i === activeStepIndex()"
              >
                @if (i < activeStepIndex()) {
                  <app-icono nombre="check" />
                } @else {
                  {{ i + 1 }}
                }
              </span>
              <span
                class="text-xs font-medium max-sm:sr-only"
                [class]="i <= activeStepIndex() ? 'text-primario-fuerte' : 'text-tinta-suave'"
                >{{ entrada.etiqueta }}</span
              >
            </span>
            @if (!ultimo) {
              <span
                class="mt-3.25 h-0.5 grow rounded-full transition-colors sm:-mx-3"
                [class]="i < activeStepIndex() ? 'bg-primario' : 'bg-borde'"
              ></span>
            }
          </li>
        }
      </ol>
      <strong class="w-18 shrink-0 text-right text-sm text-primario-fuerte sm:hidden" aria-hidden="true">
        {{ pasos()[activeStepIndex()]?.etiqueta }}
      </strong>
    </div>
  `,
})
export class BarraPasosComponent {
  readonly pasos = input.required<PasoConEtiqueta[]>();
  readonly actual = input.required<PasoRegistro>();

  protected readonly activeStepIndex = computed(() =>
    this.pasos().findIndex(({ paso }) => paso === this.actual()),
  );
}
