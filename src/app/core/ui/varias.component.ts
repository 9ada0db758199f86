import type { ElementRef } from '@angular/core';
import { Component, booleanAttribute, computed, input, model, output, viewChild } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { IconoComponent } from './icono.component';
import { OpcionesDirective } from './opciones.directive';
import { sinAcentos } from './texto';

/**
 * Several names in one field, each picked from a list or, when `creable`, typed; `crea` tells of a new one:
 *
 *     <app-varias creable [formField]="forma.categorias" [opciones]="categorias()" (crea)="crear.enviar($event)" />
 */
@Component({
  selector: 'app-varias',
  styleUrl: './varias.component.css',
  imports: [IconoComponent, OpcionesDirective, TranslatePipe],
  template: `
    <div #marco class="marco" [class.apagado]="disabled()">
      @for (nombre of value(); track nombre) {
        <span class="ficha">
          {{ nombre }}
          @if (!disabled()) {
            <button
              type="button"
              [attr.aria-label]="'APP.UI.QUITAR_FICHA' | translate: { nombre }"
              (click)="quitar(nombre)"
            >
              <app-icono nombre="close" />
            </button>
          }
        </span>
      }
      <input
        #entrada
        class="entrada"
        [hidden]="cerrada()"
        type="text"
        alEnfocar
        [appOpciones]="libres()"
        [marco]="marco"
        [creable]="creable()"
        [attr.aria-label]="etiqueta() || null"
        [disabled]="disabled()"
        [placeholder]="value().length ? '' : placeholder()"
        (elige)="poner($event)"
        (crea)="poner($event); crea.emit($event)"
        (keydown.backspace)="!entrada.value && quitar(value().at(-1))"
        (blur)="entrada.value = ''; touch.emit()"
      />
    </div>
  `,
})
export class VariasComponent implements FormValueControl<readonly string[]> {
  readonly value = model<readonly string[]>([]);
  readonly opciones = input.required<readonly string[]>();
  readonly creable = input(false, { transform: booleanAttribute });
  /** Names can be taken out, but none put in. */
  readonly cerrada = input(false, { transform: booleanAttribute });
  readonly placeholder = input('');
  /** Names the field where no `app-campo` stands around it. */
  readonly etiqueta = input('');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly crea = output<string>();
  readonly touch = output();
  private readonly entrada = viewChild.required<ElementRef<HTMLInputElement>>('entrada');

  protected readonly libres = computed(() => this.opciones().filter((opcion) => !this.#tiene(opcion)));

  focus(opciones?: FocusOptions): void {
    this.entrada().nativeElement.focus(opciones);
  }

  protected poner(nombre: string): void {
    this.entrada().nativeElement.value = '';
    if (!this.#tiene(nombre)) this.value.update((nombres) => [...nombres, nombre]);
  }

  protected quitar(nombre: string | undefined): void {
    this.value.update((nombres) => nombres.filter((otro) => otro !== nombre));
    this.focus();
  }

  #tiene(nombre: string): boolean {
    return this.value().some((otro) => sinAcentos(otro) === sinAcentos(nombre));
  }
}
