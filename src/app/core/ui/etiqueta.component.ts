import { Component, input } from '@angular/core';

export type Tono = 'exito' | 'alerta' | 'peligro' | 'info' | 'neutro';

/** A small badge for a state: "Pagada", "Pendiente". */
@Component({
  selector: 'app-etiqueta',
  styleUrl: './etiqueta.component.css',
  template: '<ng-content />',
  host: { '[attr.data-tono]': 'tono()' },
})
export class EtiquetaComponent {
  readonly tono = input<Tono>('neutro');
}
