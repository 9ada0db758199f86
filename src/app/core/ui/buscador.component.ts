import type { ElementRef } from '@angular/core';
import {
  Component,
  booleanAttribute,
  computed,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from './icono.component';
import { OpcionesDirective } from './opciones.directive';
import type { FuenteOpciones } from './opciones.directive';

/**
 * Chooses one record of many by typing, among given ones or by asking the server:
 *
 *     <app-buscador [formField]="forma.cliente" [opciones]="clientes()" [etiquetaDe]="nombreDe" [detalleDe]="rfcDe" />
 *     <app-buscador [(value)]="producto" [opciones]="buscarProductos" [etiquetaDe]="nombreDe" />
 */
@Component({
  selector: 'app-buscador',
  styleUrl: './buscador.component.css',
  imports: [IconoComponent, OpcionesDirective, TranslatePipe],
  template: `
    <div class="marco" #marco>
      <app-icono class="lupa" [nombre]="value() === null || tecleado() !== null ? 'search' : icono()" />
      <input
        #entrada
        class="entrada"
        type="text"
        [appOpciones]="opciones()"
        [marco]="marco"
        [alEnfocar]="alEnfocar()"
        [icono]="icono() === 'search' ? '' : icono()"
        [etiquetaDe]="etiquetaDe()"
        [detalleDe]="detalleDe()"
        [elegida]="value()"
        [attr.aria-label]="etiqueta() || null"
        [disabled]="disabled()"
        [placeholder]="placeholder() || ('APP.UI.BUSCAR' | translate)"
        [value]="texto()"
        (focus)="entrada.select()"
        (input)="tecleado.set(entrada.value)"
        (elige)="elegir($event)"
        (blur)="salir()"
        (keydown.escape)="tecleado.set(null)"
      />
      @if (value() !== null && !disabled()) {
        <button
          type="button"
          class="quitar"
          [attr.aria-label]="'APP.UI.QUITAR' | translate"
          (mousedown)="$event.preventDefault()"
          (click)="elegir(null); entrada.focus()"
        >
          <app-icono nombre="close" />
        </button>
      }
    </div>
  `,
})
export class BuscadorComponent<T> implements FormValueControl<T | null> {
  readonly value = model<T | null>(null);
  readonly opciones = input.required<FuenteOpciones<T>>();
  readonly etiquetaDe = input<(opcion: T) => string>((opcion) => String(opcion));
  /** A second, quieter line: a key, a phone number, the stock. */
  readonly detalleDe = input<((opcion: T) => string) | null>(null);
  /** What kind of record it is; stands before each of them. */
  readonly icono = input('search');
  /** Opens its list as soon as one gets there. */
  readonly alEnfocar = input(false, { transform: booleanAttribute });
  readonly placeholder = input('');
  /** Names the field where no `app-campo` stands around it. */
  readonly etiqueta = input('');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly touch = output();
  private readonly entrada = viewChild.required<ElementRef<HTMLInputElement>>('entrada');

  /** What is being typed; null while the field shows the chosen option. */
  protected readonly tecleado = signal<string | null>(null);
  protected readonly texto = computed(() => {
    const valor = this.value();
    return this.tecleado() ?? (valor === null ? '' : this.etiquetaDe()(valor));
  });

  focus(opciones?: FocusOptions): void {
    this.entrada().nativeElement.focus(opciones);
  }

  protected elegir(opcion: T | null): void {
    this.value.set(opcion);
    this.tecleado.set(null);
  }

  protected salir(): void {
    // Whoever empties the field wants nothing chosen; half a name changes nothing.
    if (this.tecleado()?.trim() === '') this.value.set(null);
    this.tecleado.set(null);
    this.touch.emit();
  }
}
