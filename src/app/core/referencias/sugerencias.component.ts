import type { ElementRef } from '@angular/core';
import { Component, booleanAttribute, input, model, output, viewChild } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { OpcionesDirective } from '../ui/opciones.directive';
import type { FuenteOpciones } from '../ui/opciones.directive';

export interface Sugerencia {
  clave: string;
  texto: string;
}

/**
 * A text field that offers matches while one types. Any text is accepted: the list only helps. What a chosen match does
 * is up to the host:
 *
 *     <app-sugerencias [(value)]="clave" [opciones]="buscarClaves" (elegida)="clave.set($event.clave)" />
 */
@Component({
  selector: 'app-sugerencias',
  imports: [OpcionesDirective],
  host: { class: 'block' },
  template: `
    <input
      #entrada
      type="text"
      libre
      alEnfocar
      [appOpciones]="opciones()"
      [etiquetaDe]="textoDe"
      [detalleDe]="claveDe"
      [invitacion]="invitacion()"
      [class]="inputClass() || 'entrada'"
      [attr.aria-label]="etiqueta() || placeholder() || null"
      [placeholder]="placeholder()"
      [disabled]="disabled()"
      [value]="value()"
      (input)="value.set(entrada.value)"
      (elige)="elegida.emit($event)"
      (blur)="touch.emit()"
    />
  `,
})
export class SugerenciasComponent implements FormValueControl<string> {
  readonly value = model('');
  /** Without them it is a plain field. */
  readonly opciones = input.required<FuenteOpciones<Sugerencia> | null>();
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly placeholder = input('');
  /** Names the field where no `app-campo` stands around it. */
  readonly etiqueta = input('');
  readonly inputClass = input('');
  /** Shown while there is nothing to search for. Without it an empty text is searched too. */
  readonly invitacion = input('');
  readonly elegida = output<Sugerencia>();
  readonly touch = output();
  private readonly entrada = viewChild.required<ElementRef<HTMLInputElement>>('entrada');

  protected readonly textoDe = ({ texto }: Sugerencia) => texto;
  protected readonly claveDe = ({ clave }: Sugerencia) => clave;

  focus(opciones?: FocusOptions): void {
    this.entrada().nativeElement.focus(opciones);
  }
}
