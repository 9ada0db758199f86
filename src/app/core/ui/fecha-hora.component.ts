import { Component, booleanAttribute, input, model, output, viewChild } from '@angular/core';
import { transformedValue } from '@angular/forms/signals';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { FechaPickerComponent } from './fecha-picker.component';

/**
 * A day and an hour of the local clock, "yyyy-MM-ddTHH:mm":
 *
 *     <app-campo etiqueta="Inicio"><app-fecha-hora [formField]="forma.inicio" /></app-campo>
 *
 * An hour alone is a plain `<input type="time" class="entrada">`.
 */
@Component({
  selector: 'app-fecha-hora',
  imports: [FechaPickerComponent, TranslatePipe],
  host: { class: 'flex gap-2' },
  template: `
    <app-fecha-picker
      class="min-w-0 grow"
      [value]="partes().dia"
      [desde]="desde()?.slice(0, 10)"
      [disabled]="disabled()"
      [etiqueta]="etiqueta()"
      (valueChange)="partes.set({ dia: $event, hora: partes().hora })"
      (touch)="partes().hora && touch.emit()"
    />
    <input
      #hora
      class="entrada w-28! shrink-0"
      type="time"
      [attr.aria-label]="'APP.UI.HORA' | translate"
      [disabled]="disabled()"
      [value]="partes().hora"
      (input)="partes.set({ dia: partes().dia, hora: hora.value })"
      (blur)="touch.emit()"
    />
  `,
})
export class FechaHoraComponent implements FormValueControl<string> {
  readonly value = model('');
  readonly desde = input<string>();
  /** Names the field where no `app-campo` stands around it. */
  readonly etiqueta = input('');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly touch = output();
  private readonly dia = viewChild.required(FechaPickerComponent);

  protected readonly partes = transformedValue(this.value, {
    parse: ({ dia, hora }: { dia: string; hora: string }) =>
      !dia === !hora
        ? { value: dia && `${dia}T${hora}` }
        : { value: '', error: { kind: 'parse', message: 'APP.UI.REGLA.fechaHora' } },
    format: (valor) => ({ dia: valor.slice(0, 10), hora: valor.slice(11, 16) }),
  });

  focus(opciones?: FocusOptions): void {
    this.dia().focus(opciones);
  }
}
