import { Component, input, model } from '@angular/core';
import { IconoComponent } from './icono.component';

export interface Pestana {
  id: string;
  titulo: string;
  icono?: string;
  cuenta?: number;
}

/** A row of tabs; the host shows what belongs to `activa`. */
@Component({
  selector: 'app-pestanas',
  styleUrl: './pestanas.component.css',
  imports: [IconoComponent],
  template: `
    <div role="tablist" [attr.aria-label]="etiqueta() || null">
      @for (pestana of pestanas(); track pestana.id) {
        <button
          type="button"
          role="tab"
          [attr.aria-selected]="pestana.id === activa()"
          [tabindex]="pestana.id === activa() ? 0 : -1"
          (click)="activa.set(pestana.id)"
          (keydown)="tecla($event)"
        >
          @if (pestana.icono) {
            <app-icono [nombre]="pestana.icono" />
          }
          {{ pestana.titulo }}
          @if (pestana.cuenta !== undefined) {
            <span>{{ pestana.cuenta }}</span>
          }
        </button>
      }
    </div>
  `,
})
export class PestanasComponent {
  readonly pestanas = input.required<readonly Pestana[]>();
  readonly activa = model.required<string>();
  readonly etiqueta = input('');

  protected tecla(evento: KeyboardEvent): void {
    const pestanas = this.pestanas();
    const actual = pestanas.findIndex(({ id }) => id === this.activa());
    const destino = { ArrowRight: actual + 1, ArrowLeft: actual - 1, Home: 0, End: -1 }[evento.key];
    if (destino === undefined) return;
    evento.preventDefault();
    const lugar = (destino + pestanas.length) % pestanas.length;
    this.activa.set(pestanas[lugar].id);
    (evento.currentTarget as Element)
      .parentElement!.querySelectorAll<HTMLElement>('[role=tab]')
      [lugar].focus();
  }
}
