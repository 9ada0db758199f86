import { Component, booleanAttribute, input } from '@angular/core';

export type Tono = 'exito' | 'alerta' | 'peligro' | 'info' | 'neutro';

/**
 * `<app-etiqueta tono="exito" punto>Pagada</app-etiqueta>`: a small badge for a state. `discreta` leaves only dot and
 * word, for the state that most rows have.
 */
@Component({
  selector: 'app-etiqueta',
  styleUrl: './etiqueta.component.css',
  template: '<ng-content />',
  host: {
    '[attr.data-tono]': 'tono()',
    '[class.punto]': 'punto() || discreta()',
    '[class.discreta]': 'discreta()',
  },
})
export class EtiquetaComponent {
  readonly tono = input<Tono | 'violeta' | 'naranja' | 'turquesa'>('neutro');
  readonly punto = input(false, { transform: booleanAttribute });
  readonly discreta = input(false, { transform: booleanAttribute });
}
