import { Component, booleanAttribute, input, model } from '@angular/core';

@Component({
  selector: 'app-interruptor',
  styleUrl: './interruptor.component.css',
  template: `
    <label>
      <input
        type="checkbox"
        role="switch"
        [checked]="activo()"
        [disabled]="disabled()"
        (change)="activo.set($any($event.target).checked)"
      />
      <span>
        {{ etiqueta() }}
        @if (ayuda()) {
          <small>{{ ayuda() }}</small>
        }
      </span>
    </label>
  `,
})
export class InterruptorComponent {
  readonly activo = model(false);
  readonly etiqueta = input.required<string>();
  readonly ayuda = input<string>();
  readonly disabled = input(false, { transform: booleanAttribute });
}
