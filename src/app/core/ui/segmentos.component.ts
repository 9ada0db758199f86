import { Component, booleanAttribute, input, model } from '@angular/core';
import { IconoComponent } from './icono.component';

export interface Segmento<T extends string = string> {
  id: T;
  texto: string;
  icono?: string;
  deshabilitado?: boolean;
  /** Why it cannot be chosen. */
  ayuda?: string;
  /** Colour of the dot before a state. */
  color?: string;
}

/**
 * One of a few, chosen with one press: views of a screen, or as `pildoras` the states that a list may be narrowed to.
 *
 *     <app-segmentos etiqueta="Estado" pildoras [opciones]="estados" [(value)]="estado" />
 */
@Component({
  selector: 'app-segmentos',
  imports: [IconoComponent],
  styleUrl: './segmentos.component.css',
  template: `
    <div role="group" [class.pildoras]="pildoras()" [attr.aria-label]="etiqueta()">
      @for (opcion of opciones(); track opcion.id) {
        <button
          type="button"
          [attr.aria-pressed]="opcion.id === value()"
          [disabled]="opcion.deshabilitado ?? false"
          [title]="opcion.ayuda ?? ''"
          [style.--punto]="opcion.color"
          (click)="value.set(opcion.id)"
        >
          @if (opcion.icono; as nombre) {
            <app-icono [nombre]="nombre" />
          } @else if (opcion.color) {
            <span class="punto"></span>
          }
          {{ opcion.texto }}
        </button>
      }
    </div>
  `,
})
export class SegmentosComponent<T extends string = string> {
  readonly opciones = input.required<readonly Segmento<T>[]>();
  readonly value = model.required<T>();
  readonly etiqueta = input.required<string>();
  readonly pildoras = input(false, { transform: booleanAttribute });
}
