import { Component, input } from '@angular/core';
import type { Fila } from './tarjetas';

/** One pending thing. Its content is the title; what can be done about it goes to `arriba`, beside the title, or `abajo`. */
@Component({
  selector: 'button[appInicioFila], div[appInicioFila]',
  template: `
    <span class="flex items-baseline justify-between gap-3">
      <span
        class="line-clamp-2 min-w-0 text-sm font-semibold"
        [class.text-peligro]="fila().grave && fila().mensaje"
      >
        <ng-content />
      </span>
      @if (fila().monto) {
        <span class="text-sm font-semibold tabular-nums">{{ fila().monto }}</span>
      }
      @if (fila().cuando) {
        <span class="shrink-0 text-xs text-tinta-suave tabular-nums">{{ fila().cuando }}</span>
      }
      @if (fila().chip; as chip) {
        <span
          class="max-w-1/2 shrink-0 truncate rounded-full px-2 py-0.5 text-xs font-semibold"
          [style.color]="chip.color"
          [style.background-color]="chip.fondo"
        >
          {{ chip.texto }}
        </span>
      }
      <ng-content select="[arriba]" />
    </span>
    @if (fila().texto) {
      <span class="mt-0.5 line-clamp-2 text-sm">{{ fila().texto }}</span>
    }
    <span class="mt-0.5 flex items-center justify-between gap-3 text-xs">
      <span
        class="line-clamp-2"
        [class]="
          fila().urgente
            ? 'font-bold text-alerta'
            : fila().grave && !fila().mensaje
              ? 'text-peligro'
              : 'text-tinta-suave'
        "
      >
        {{ fila().detalle }}
      </span>
      <ng-content select="[abajo]" />
    </span>
  `,
  host: { class: 'block w-full px-4 py-2.5 text-left' },
})
export class FilaComponent {
  readonly fila = input.required<Fila>();
}
