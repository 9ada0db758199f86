/*
 * Turns a state into a coloured, translated badge: "recibida_parcial" takes the tone "alerta" and
 * the key OC.STATUS_RECIBIDA_PARCIAL.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EtiquetaComponent } from '../core/ui/etiqueta.component';
import type { Tono } from '../core/ui/etiqueta.component';

const TONOS: Record<string, Tono> = {
  borrador: 'neutro',
  enviada: 'info',
  recibida_parcial: 'alerta',
  recibida: 'exito',
  cancelada: 'peligro',
};

/** The badge that tells how far a purchase order got. */
@Component({
  selector: 'app-estado-orden',
  imports: [EtiquetaComponent, TranslatePipe],
  template: `
    <app-etiqueta punto [tono]="tonos[estado()] ?? 'neutro'">
      {{ 'OC.STATUS_' + estado().toUpperCase() | translate }}
    </app-etiqueta>
  `,
})
export class EstadoOrdenComponent {
  /**
   * Any text is accepted, such as the plain `estado` of an ArticuloProveedor; one that TONOS lacks
   * is shown as "neutro".
   */
  readonly estado = input.required<string>();
  protected readonly tonos = TONOS;
}
