import { Component, input } from '@angular/core';

/**
 * The choice of a key out of one of the tax authority's catalogues:
 *
 *     <select class="entrada" [formField]="forma.regimen_fiscal" [appClavesSat]="regimenes()" ninguna="Sin régimen"></select>
 */
@Component({
  selector: 'select[appClavesSat]',
  template: `
    @if (ninguna()) {
      <option value="">{{ ninguna() }}</option>
    }
    @for (una of appClavesSat(); track una.clave) {
      <option [value]="una.clave">{{ una.clave }} – {{ una.descripcion }}</option>
    }
  `,
})
export class ClavesSatComponent {
  readonly appClavesSat = input.required<readonly { clave: string; descripcion: string }[]>();
  /** What choosing none means; without it one must be chosen. */
  readonly ninguna = input('');
}
