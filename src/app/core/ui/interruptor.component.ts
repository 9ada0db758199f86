import type { ElementRef } from '@angular/core';
import {
  Component,
  EventEmitter,
  Output,
  booleanAttribute,
  input,
  model,
  output,
  viewChild,
} from '@angular/core';
import type { FormCheckboxControl } from '@angular/forms/signals';

/**
 * Yes or no. It brings its own label; `compacto` is the small one of lists, whose label may be only read out:
 *
 *     <app-interruptor etiqueta="Usuario activo" ayuda="Puede iniciar sesión" [formField]="forma.activo" />
 *     <app-interruptor compacto oculta etiqueta="Ver ventas" [checked]="tiene" (checkedChange)="poner($event)" />
 *
 * A host that may decide otherwise, or asks the server first, listens to `pide`: the switch then shows only what
 * `checked` says. Content stands under the text.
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
        (change)="cambiar(entrada)"
        (blur)="touch.emit()"
      />
      <span [class.sr-only]="oculta()">
        {{ etiqueta() }}
        @if (ayuda()) {
          <small>{{ ayuda() }}</small>
        }
        <ng-content />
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
  // An EventEmitter, because only it tells whether a host decides.
  @Output() readonly pide = new EventEmitter<boolean>();
  private readonly entrada = viewChild.required<ElementRef<HTMLInputElement>>('entrada');

  protected cambiar(entrada: HTMLInputElement): void {
    const quiere = entrada.checked;
    if (!this.pide.observed) return this.checked.set(quiere);
    entrada.checked = this.checked();
    this.pide.emit(quiere);
  }

  focus(opciones?: FocusOptions): void {
    this.entrada().nativeElement.focus(opciones);
  }
}
