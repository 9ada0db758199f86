import {
  Directive,
  booleanAttribute,
  computed,
  inject,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { Signal, ElementRef } from '@angular/core';
import { FORM_FIELD, transformedValue } from '@angular/forms/signals';
import type { FormValueControl, ParseResult } from '@angular/forms/signals';
import { leerMonto } from './monto';

/**
 * A number typed as text, so that a turn of the mouse wheel never changes it. Its value is null or a number within its
 * limits: what cannot be read is never kept. In a form it hands its error to the field; elsewhere it shows it itself,
 * and its value is NaN, so that nobody takes it for an empty field.
 */
@Directive()
export abstract class EntradaNumerica implements FormValueControl<number | null> {
  readonly value = model<number | null>(null);
  readonly min = input<number | undefined>(0);
  readonly max = input<number>();
  readonly placeholder = input('');
  readonly autocomplete = input<AutoFill>('off');
  /** Names the field where no `app-campo` stands around it. */
  readonly etiqueta = input('');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly touch = output();

  protected abstract readonly decimales: Signal<number>;
  protected abstract readonly ilegible: string;
  protected abstract readonly antes: Signal<string>;
  protected abstract readonly despues: Signal<string>;
  /** How a number stands in the field, and in the sentence about a limit. */
  protected abstract escrito(valor: number): string;
  protected limite(valor: number): string {
    return this.escrito(valor);
  }

  protected readonly texto = transformedValue<number | null, string>(this.value, {
    parse: (texto) => this.#leer(texto),
    format: (valor) => this.#escrito(valor),
  });
  readonly #enFormulario = !!inject(FORM_FIELD, { self: true, optional: true });
  protected readonly visitado = signal(false);
  protected readonly propio = computed(() => {
    if (this.#enFormulario || !Number.isNaN(this.value())) return undefined;
    return this.texto.parseErrors()[0] ?? { kind: 'required', message: 'APP.UI.REGLA.required' };
  });
  private readonly entrada = viewChild.required<ElementRef<HTMLInputElement>>('entrada');

  focus(opciones?: FocusOptions): void {
    this.entrada().nativeElement.focus(opciones);
  }

  protected terminar(): void {
    const valor = this.value();
    const escrito = this.#escrito(valor);
    // Passing through must not round a value that has more decimals than the field shows.
    if (!this.texto.parseErrors().length && this.texto() !== escrito) this.texto.set(escrito);
    this.visitado.set(true);
    this.touch.emit();
  }

  #escrito(valor: number | null): string {
    return valor == null || Number.isNaN(valor) ? '' : this.escrito(valor);
  }

  #leer(texto: string): ParseResult<number | null> {
    const valor = leerMonto(texto, this.decimales());
    const [min, max] = [this.min(), this.max()];
    const falla = (message: string, limites: object = {}) => ({
      value: this.#enFormulario ? null : NaN,
      error: { kind: 'parse', message, ...limites },
    });
    if (valor === undefined) return falla(this.ilegible);
    if (valor !== null && min !== undefined && valor < min)
      return falla('APP.UI.REGLA.min', { min: this.limite(min) });
    if (valor !== null && max !== undefined && valor > max)
      return falla('APP.UI.REGLA.max', { max: this.limite(max) });
    return { value: valor };
  }
}
