/*
 * Binds a picker and a text box to one string, so a form sees them as a single control. Input in
 * either box writes `value`, and both boxes are drawn again from it, the picker by way of `color`.
 * Leaving either one emits `touch`.
 */
import { Component, booleanAttribute, computed, input, model, output } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { colorDe } from '../../core/ui/color';

/** A colour to pick or to type; both ways edit the same text. */
@Component({
  selector: 'app-color-entrada',
  imports: [TranslatePipe],
  host: { class: 'flex items-center gap-3' },
  template: `
    <input
      #muestra
      type="color"
      class="size-11 shrink-0 cursor-pointer rounded-md border border-borde-fuerte bg-papel p-1 disabled:cursor-not-allowed"
      [attr.aria-label]="('CONFIGURACION.PERSONALIZACION.PICK_COLOR' | translate) + ': ' + etiqueta()"
      [disabled]="disabled()"
      [value]="color()"
      (input)="value.set(muestra.value)"
      (blur)="touch.emit()"
    />
    <input
      #texto
      class="entrada font-mono uppercase"
      autocomplete="off"
      spellcheck="false"
      maxlength="7"
      [disabled]="disabled()"
      [value]="value()"
      (input)="value.set(texto.value)"
      (blur)="touch.emit()"
    />
  `,
})
export class ColorEntradaComponent implements FormValueControl<string> {
  readonly value = model('');
  readonly etiqueta = input.required<string>();
  /** Shown while the text is no colour, as everywhere else. */
  readonly predeterminado = input.required<string>();
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly touch = output();

  /**
   * The picker needs a whole colour, while `value` may hold half-typed text. When colorDe finds
   * none, the default is shown instead, and `value` keeps the text as typed.
   */
  protected readonly color = computed(() => colorDe(this.value()) ?? this.predeterminado());
}
