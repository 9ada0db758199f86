import { Component, input, model } from '@angular/core';
import type { Sucursal } from './sucursal';

/**
 * The choice of a branch, or of none where `ninguna` says what that means:
 *
 *     <select class="entrada" [appSucursales]="store.sucursales()" ninguna="Todas" [(elegida)]="sucursal"></select>
 */
@Component({
  selector: 'select[appSucursales]',
  template: `
    @if (ninguna()) {
      <option value="" [selected]="!elegida()">{{ ninguna() }}</option>
    }
    @for (una of appSucursales(); track una.id) {
      <option [value]="una.id" [selected]="una.id === elegida()">{{ una.nombre }}</option>
    }
  `,
  host: { '(change)': 'elegida.set($any($event.target).value)' },
})
export class SucursalesComponent {
  readonly appSucursales = input.required<readonly Pick<Sucursal, 'id' | 'nombre'>[]>();
  readonly ninguna = input('');
  readonly elegida = model.required<string>();
}
