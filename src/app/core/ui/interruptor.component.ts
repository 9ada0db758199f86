import type { ElementRef } from '@angular/core';
import { Component, booleanAttribute, input, model, output, viewChild } from '@angular/core';
import type { FormCheckboxControl } from '@angular/forms/signals';

/**
 * Yes or no. It brings its own label; `compacto` is the small one of lists, whose label may be only read out:
 *
 *     <app-interruptor etiqueta="Usuario activo" ayuda="Puede iniciar sesión" [formField]="forma.activo" />
 *     <app-interruptor compacto oculta etiqueta="Ver ventas" [checked]="tiene" (checkedChange)="poner($event)" />
 */
@Component({
  selector: 'app-interruptor',
  styleUrl: './interruptor.component.css',
  host: { '[class.compacto]': 'compacto()', '[class.al-final]': 'alFinal()' },
  template: `
    <label>
      <input
        #entrada
        type="checkbox"
        role="switch"
        [checked]="checked()"
        [disabled]="disabled()"
        (change)="checked.set(entrada.checked)"
        (blur)="touch.emit()"
      />
      <span [class.sr-only]="oculta()">
        {{ etiqueta() }}
        @if (ayuda()) {
          <small>{{ ayuda() }}</small>
        }
      </span>
    </label>
  `,
})
export class InterruptorComponent implements FormCheckboxControl {
  readonly checked = model(false);
  readonly etiqueta = input.required<string>();
  readonly ayuda = input<string>();
  readonly compacto = input(false, { transform: booleanAttribute });
  /** The label is only read out. */
  readonly oculta = input(false, { transform: booleanAttribute });
  /** The switch stands at the end of the row, after its text. */
  readonly alFinal = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly touch = output();
  private readonly entrada = viewChild.required<ElementRef<HTMLInputElement>>('entrada');

  focus(opciones?: FocusOptions): void {
    this.entrada().nativeElement.focus(opciones);
  }
}
