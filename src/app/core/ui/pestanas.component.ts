import { Component, ElementRef, afterRenderEffect, inject, input, output } from '@angular/core';
import { IconoComponent } from './icono.component';

export interface Pestana {
  id: string;
  titulo: string;
  icono?: string;
  cuenta?: number;
  deshabilitada?: boolean;
}

/** A row of tabs; the host shows what belongs to `activa`, and decides whether a press changes it. */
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
          [disabled]="pestana.deshabilitada ?? false"
          (click)="activaChange.emit(pestana.id)"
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
  readonly activa = input.required<string>();
  readonly activaChange = output<string>();
  readonly etiqueta = input('');
  readonly #raiz = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    // On a narrow screen the row is longer than what is seen of it.
    afterRenderEffect(() => {
      const lugar = this.pestanas().findIndex(({ id }) => id === this.activa());
      this.#raiz
        .querySelectorAll('[role=tab]')
        [lugar]?.scrollIntoView({ block: 'nearest', inline: 'center' });
    });
  }

  protected tecla(evento: KeyboardEvent): void {
    const pestanas = this.pestanas().filter(({ deshabilitada }) => !deshabilitada);
    const actual = pestanas.findIndex(({ id }) => id === this.activa());
    const destino = { ArrowRight: actual + 1, ArrowLeft: actual - 1, Home: 0, End: -1 }[evento.key];
    if (destino === undefined) return;
    evento.preventDefault();
    const lugar = (destino + pestanas.length) % pestanas.length;
    this.activaChange.emit(pestanas[lugar].id);
    this.#raiz.querySelectorAll<HTMLElement>('[role=tab]:enabled')[lugar].focus();
  }
}
