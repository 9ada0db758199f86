import { Component, booleanAttribute, computed, inject, input, model, output } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { map } from 'rxjs';
import { EmpresaContextService } from '../empresa/empresa-context.service';
import { MetaCatalogosService } from './meta-catalogos.service';
import { SugerenciasComponent } from './sugerencias.component';

/**
 * Types or picks the key of a SAT catalogue. A pick gives the key and its text, "31211500 — Pinturas". Outside Mexico,
 * where those catalogues mean nothing, it is a plain field.
 */
@Component({
  selector: 'app-sat-catalogo-picker',
  imports: [SugerenciasComponent],
  template: `
    <app-sugerencias
      invitacion="Escribe para buscar…"
      [(value)]="value"
      [disabled]="disabled()"
      [placeholder]="esMexico() ? placeholder() : placeholderSinCatalogo()"
      [inputClass]="inputClass()"
      [opciones]="buscar()"
      (elegida)="value.set($event.clave + ' — ' + $event.texto)"
      (touch)="touch.emit()"
    />
  `,
})
export class SatCatalogoPickerComponent implements FormValueControl<string> {
  /** Code of the catalogue, such as "clave_prod_serv". */
  readonly codigo = input.required<string>();
  readonly value = model('');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly placeholder = input('Buscar clave SAT…');
  readonly placeholderSinCatalogo = input('Clave SAT');
  readonly inputClass = input('');
  readonly touch = output();

  readonly #catalogos = inject(MetaCatalogosService);
  protected readonly esMexico = inject(EmpresaContextService).esMexico;
  protected readonly buscar = computed(() =>
    this.esMexico()
      ? (texto: string) =>
          this.#catalogos
            .opciones(this.codigo(), texto)
            .pipe(map(({ opciones }) => opciones.map(({ id, texto }) => ({ clave: id, texto }))))
      : null,
  );
}
