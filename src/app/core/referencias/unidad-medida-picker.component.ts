import { Component, inject, input, output } from '@angular/core';
import { map } from 'rxjs';
import { CatalogosService } from './catalogos.service';
import { SugerenciasComponent } from './sugerencias.component';
import type { Sugerencia } from './sugerencias.component';

/** Types or picks a unit of measure. Only a pick gives the unit's SAT key, after its name. */
@Component({
  selector: 'app-unidad-medida-picker',
  imports: [SugerenciasComponent],
  template: `
    <app-sugerencias
      [value]="value()"
      [disabled]="disabled()"
      [placeholder]="placeholder()"
      [placeholderSinCatalogo]="placeholderSinCatalogo()"
      [inputClass]="inputClass()"
      [buscar]="buscar"
      [espera]="250"
      [anchoMinimo]="220"
      (valueChange)="valueChange.emit($event)"
      (elegida)="elegir($event)"
    />
  `,
})
export class UnidadMedidaPickerComponent {
  readonly value = input('');
  readonly disabled = input(false);
  readonly placeholder = input('Buscar unidad… (ej. Pieza)');
  readonly placeholderSinCatalogo = input('Unidad');
  readonly inputClass = input('');
  readonly valueChange = output<string>();
  readonly codigoChange = output<string>();

  readonly #catalogos = inject(CatalogosService);

  protected readonly buscar = (texto: string) =>
    this.#catalogos
      .getUnidadesMedida({ q: texto })
      .pipe(map(({ unidades }) => unidades.map(({ codigo, nombre }) => ({ clave: codigo, texto: nombre }))));

  protected elegir({ clave, texto }: Sugerencia): void {
    this.valueChange.emit(texto);
    this.codigoChange.emit(clave);
  }
}
