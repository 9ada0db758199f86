import { Component, booleanAttribute, input, output } from '@angular/core';
import { BotonDirective } from '../../core/ui/boton.directive';
import { IconoComponent } from '../../core/ui/icono.component';
import { TotalesDocumentoComponent } from './totales-documento.component';
import type { FilaTotales } from './totales-documento.component';

/** Under the lines of a quote or an order: what they come to, the way back and the way on. */
@Component({
  selector: 'app-pie-documento',
  imports: [BotonDirective, IconoComponent, TotalesDocumentoComponent],
  template: `
    <app-totales-documento
      [compacto]="barra()"
      [filas]="barra() ? [] : filas()"
      [rotulo]="rotulo()"
      [total]="total()"
      [moneda]="moneda()"
    />
    <div class="flex gap-2">
      @if (!barra()) {
        <button type="button" appBoton="secundario" class="min-h-12" (click)="volver.emit()">
          {{ textoVolver() }}
        </button>
      }
      <button
        type="button"
        appBoton="primario"
        class="min-h-12 grow text-base"
        [disabled]="disabled()"
        (click)="seguir.emit()"
      >
        {{ textoSeguir() }}
        <app-icono nombre="arrow_forward" />
      </button>
    </div>
  `,
  styles: `
    :host(.barra) {
      display: flex;
      align-items: center;
      justify-content: space-between;
      padding: 0.625rem 1rem;
      background: var(--color-papel);
    }
  `,
  host: { class: 'grid gap-3 border-t border-borde p-4', '[class.barra]': 'barra()' },
})
export class PieDocumentoComponent {
  /** In one row, without what leads to the total: on a phone it stands above the menu. */
  readonly barra = input(false, { transform: booleanAttribute });
  readonly filas = input.required<readonly FilaTotales[]>();
  readonly rotulo = input.required<string>();
  readonly total = input.required<string>();
  readonly moneda = input.required<string>();
  readonly textoVolver = input.required<string>();
  readonly textoSeguir = input.required<string>();
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly volver = output();
  readonly seguir = output();
}
