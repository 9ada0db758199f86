/*
 * Shows the state of a product's stock as a translated word with a dot, looked up in one table by
 * state.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import type { EstadoStock } from '../../data/campos-producto';

/**
 * Text key first, tone second: the template reads them by position. Only the badge uses the tone,
 * so that of `ok` isn't read.
 */
const LOOK = {
  ok: ['INVENTARIO.STOCK_STATUS_OK', 'exito'],
  bajo: ['INVENTARIO.STOCK_STATUS_LOW', 'alerta'],
  sin: ['INVENTARIO.STAT_LABEL_NO_STOCK', 'peligro'],
} as const;

/** Only what needs attention is a badge: a normal stock is a quiet dot. */
@Component({
  selector: 'app-estado-stock',
  imports: [EtiquetaComponent, TranslatePipe],
  template: `
    @let look = LOOK[estado()];
    @if (estado() === 'ok') {
      <span class="inline-flex items-center gap-1.5 text-nota">
        <span class="size-2 rounded-full bg-exito"></span>{{ look[0] | translate }}
      </span>
    } @else {
      <app-etiqueta [tono]="look[1]">
        <span class="size-2 rounded-full bg-current"></span>{{ look[0] | translate }}
      </app-etiqueta>
    }
  `,
})
export class EstadoStockComponent {
  readonly estado = input.required<EstadoStock>();
  /**
   * A template sees only members of its class, so the table is handed on here.
   */
  protected readonly LOOK = LOOK;
}
