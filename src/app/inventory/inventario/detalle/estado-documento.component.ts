/*
 * Turns the status code of a document into a coloured label, taking the tone from a table and the
 * words from the code itself.
 */
import { Component, computed, input } from '@angular/core';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import type { Tono } from '../../../core/ui/etiqueta.component';

const TONOS: Partial<Record<string, Tono>> = {
  pagada: 'exito',
  confirmada: 'info',
  cancelada: 'peligro',
  devuelta: 'alerta',
  parcialmente_devuelta: 'alerta',
  recibida: 'exito',
  enviada: 'info',
  recibida_parcial: 'alerta',
};

/** How far a sale or a purchase order got. */
@Component({
  selector: 'app-estado-documento',
  imports: [EtiquetaComponent],
  template: `<app-etiqueta [tono]="tono()">{{ texto() }}</app-etiqueta>`,
})
export class EstadoDocumentoComponent {
  readonly estado = input.required<string>();
  /**
   * A status that the table lacks still gets its label, in the neutral tone.
   */
  protected readonly tono = computed(() => TONOS[this.estado()] ?? 'neutro');
  /**
   * The words are not translated: 'parcialmente_devuelta' reads 'Parcialmente devuelta', and an
   * empty status gives an empty text.
   */
  protected readonly texto = computed(() => {
    const texto = this.estado().replaceAll('_', ' ');
    return texto.charAt(0).toUpperCase() + texto.slice(1);
  });
}
