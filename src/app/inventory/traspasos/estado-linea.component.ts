/*
 * Two small labels that turn the state of a transfer line, or of a whole transfer, into a
 * translated text with a tone. Each looks its state up in a table and falls back to a default
 * pair, so a state missing there still gets a label.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import type { Tono } from '../../core/ui/etiqueta.component';
import { IconoComponent } from '../../core/ui/icono.component';
import type { EstadoLineaTraspaso, EstadoTraspaso } from '../data/traspaso';

/**
 * Pairs of translation key and tone, read by position in the template. States left out are shown
 * as pending.
 */
const LINEAS: Partial<Record<EstadoLineaTraspaso, [clave: string, tono: Tono]>> = {
  nueva: ['TRASPASOS.STATE_NEW', 'info'],
  lista: ['TRASPASOS.STATE_READY', 'exito'],
  con_diferencias: ['TRASPASOS.STATE_DIFFERENCES', 'alerta'],
  cancelada: ['TRASPASOS.STATE_CANCELLED', 'neutro'],
  confirmada: ['TRASPASOS.STATE_CONFIRMED', 'exito'],
};
/**
 * A cancelled transfer is marked as danger, a cancelled line as neutral, though both use the same
 * text.
 */
const TRASPASOS: Partial<Record<EstadoTraspaso, [clave: string, tono: Tono]>> = {
  confirmado: ['TRASPASOS.STATUS_CONFIRMED', 'exito'],
  cancelado: ['TRASPASOS.STATE_CANCELLED', 'peligro'],
};

@Component({
  selector: 'app-estado-linea',
  imports: [EtiquetaComponent, IconoComponent, TranslatePipe],
  template: `
    <app-etiqueta [tono]="vista()[1]">
      @if (estado() === 'lista') {
        <app-icono nombre="check" />
      }
      {{ vista()[0] | translate }}
    </app-etiqueta>
  `,
})
export class EstadoLineaComponent {
  readonly estado = input.required<EstadoLineaTraspaso>();
  protected readonly vista = computed(
    () => LINEAS[this.estado()] ?? (['TRASPASOS.STATE_PENDING', 'neutro'] as const),
  );
}

@Component({
  selector: 'app-estado-traspaso',
  imports: [EtiquetaComponent, TranslatePipe],
  template: `<app-etiqueta [tono]="vista()[1]">{{ vista()[0] | translate }}</app-etiqueta>`,
})
export class EstadoTraspasoComponent {
  readonly estado = input.required<EstadoTraspaso>();
  /**
   * A state not in the table reads as a draft. The const assertion keeps the fallback a pair; as a
   * plain array its tone would be just a string.
   */
  protected readonly vista = computed(
    () => TRASPASOS[this.estado()] ?? (['TRASPASOS.STATUS_DRAFT', 'alerta'] as const),
  );
}
