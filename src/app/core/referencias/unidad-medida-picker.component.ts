import { Component, booleanAttribute, computed, inject, input, model, output } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { map } from 'rxjs';
import { EmpresaContextService } from '../empresa/empresa-context.service';
import { CatalogosService } from './catalogos.service';
import { SugerenciasComponent } from './sugerencias.component';

/** Types or picks a unit of measure. Only a pick gives the unit's SAT key, after its name. */
@Component({
  selector: 'app-unidad-medida-picker',
  imports: [SugerenciasComponent],
  template: `
    <app-sugerencias
      [(value)]="value"
      [disabled]="disabled()"
      [placeholder]="esMexico() ? placeholder() : placeholderSinCatalogo()"
      [inputClass]="inputClass()"
      [opciones]="buscar()"
      (elegida)="value.set($event.texto); codigoChange.emit($event.clave)"
      (touch)="touch.emit()"
    />
  `,
})
export class UnidadMedidaPickerComponent implements FormValueControl<string> {
  readonly value = model('');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly placeholder = input('Buscar unidad… (ej. Pieza)');
  readonly placeholderSinCatalogo = input('Unidad');
  readonly inputClass = input('');
  readonly codigoChange = output<string>();
  readonly touch = output();

  readonly #catalogos = inject(CatalogosService);
  protected readonly esMexico = inject(EmpresaContextService).esMexico;
  protected readonly buscar = computed(() =>
    this.esMexico()
      ? (texto: string) =>
          this.#catalogos
            .getUnidadesMedida({ q: texto })
            .pipe(
              map(({ unidades }) => unidades.map(({ codigo, nombre }) => ({ clave: codigo, texto: nombre }))),
            )
      : null,
  );
}
