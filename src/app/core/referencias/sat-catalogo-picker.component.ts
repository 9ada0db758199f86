import { Component, inject, input, output } from '@angular/core';
import { map } from 'rxjs';
import { MetaCatalogosService } from './meta-catalogos.service';
import { SugerenciasComponent } from './sugerencias.component';
import type { Sugerencia } from './sugerencias.component';

/** Types or picks the key of a SAT catalogue. A pick gives the key and its text, "31211500 — Pinturas". */
@Component({
  selector: 'app-sat-catalogo-picker',
  imports: [SugerenciasComponent],
  template: `
    <app-sugerencias
      invitacion="Escribe para buscar…"
      [value]="value()"
      [disabled]="disabled()"
      [placeholder]="placeholder()"
      [placeholderSinCatalogo]="placeholderSinCatalogo()"
      [inputClass]="inputClass()"
      [buscar]="buscar"
      [espera]="300"
      [anchoMinimo]="260"
      (valueChange)="valueChange.emit($event)"
      (elegida)="elegir($event)"
    />
  `,
})
export class SatCatalogoPickerComponent {
  /** Code of the catalogue, such as "clave_prod_serv". */
  readonly codigo = input.required<string>();
  readonly value = input('');
  readonly disabled = input(false);
  readonly placeholder = input('Buscar clave SAT…');
  readonly placeholderSinCatalogo = input('Clave SAT');
  readonly inputClass = input('');
  readonly valueChange = output<string>();

  readonly #catalogos = inject(MetaCatalogosService);

  protected readonly buscar = (texto: string) =>
    this.#catalogos
      .opciones(this.codigo(), texto)
      .pipe(map(({ opciones }) => opciones.map((opcion) => ({ clave: opcion.id, texto: opcion.texto }))));

  protected elegir({ clave, texto }: Sugerencia): void {
    this.valueChange.emit(`${clave} — ${texto}`);
  }
}
