import { Component, input } from '@angular/core';
import { BotonDirective } from './boton.directive';
import { IconoComponent } from './icono.component';
import type { Lista } from './lista';

/** In an `app-barra-lista`: whether records that were switched off are listed too, and a way to ask for them again. */
@Component({
  selector: 'app-solo-activos',
  imports: [BotonDirective, IconoComponent],
  template: `
    <label class="flex min-h-10 items-center gap-2 text-sm whitespace-nowrap">
      <input
        #activos
        type="checkbox"
        class="casilla"
        [checked]="lista().filtros().soloActivos"
        (change)="lista().filtros.set({ soloActivos: activos.checked })"
      />
      {{ texto() }}
    </label>
    <button
      type="button"
      appBoton="icono"
      [title]="textoRecargar()"
      [attr.aria-label]="textoRecargar()"
      [ocupado]="lista().cargando()"
      (click)="lista().recargar()"
    >
      <app-icono nombre="refresh" />
    </button>
  `,
  host: { class: 'contents' },
})
export class SoloActivosComponent {
  readonly lista = input.required<Lista<unknown, { soloActivos: boolean }>>();
  readonly texto = input.required<string>();
  readonly textoRecargar = input.required<string>();
}
