/*
 * Draws one row of the column mapping for an Excel import: the column, a sample value and the
 * choice of what becomes of it. The row comes in as an input and is not changed here; choices go
 * to ImportarExcelStore, and the view follows once an updated row comes back. The action decides
 * which controls appear: a list of base fields for 'base', a name, a type and a required tick for
 * 'nueva', and none for 'omitir'.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { CAMPOS_BASE_DISPONIBLES, TIPOS_NUEVA_COLUMNA } from '../../data/importacion-excel';
import type { AccionColumna, TipoNuevaColumna } from '../../data/importacion-excel';
import { ImportarExcelStore } from './importar-excel.store';
import type { FilaMapeo } from './mapeo-reglas';

/** One column of the workbook, and where its values go. */
@Component({
  selector: 'app-columna-mapeo',
  imports: [EtiquetaComponent, IconoComponent, TranslatePipe],
  host: {
    class:
      'grid items-center gap-x-3 gap-y-2 py-3 @medio:grid-cols-[minmax(0,1fr)_auto_minmax(0,12rem)_minmax(0,1.2fr)]',
  },
  template: `
    <div class="min-w-0">
      <p class="flex flex-wrap items-center gap-x-2 text-sm font-semibold">
        {{ fila().columna }}
        @if ((fila().confianza ?? 1) < 1) {
          <app-etiqueta [tono]="fila().confianza! >= 0.7 ? 'exito' : 'alerta'">
            {{ 'INVENTARIO.IMPORTAR_EXCEL.SUGERIDO_IA' | translate: { pct: porcentaje() } }}
          </app-etiqueta>
        }
      </p>
      @if (fila().ejemplo; as ejemplo) {
        <p class="truncate text-[0.8125rem] text-tinta-suave" [title]="ejemplo">
          {{ 'INVENTARIO.IMPORTAR_EXCEL.EJEMPLO_PREFIJO' | translate }} "{{ ejemplo }}"
        </p>
      }
    </div>
    <app-icono nombre="arrow_forward" class="hidden text-tinta-suave @medio:block" />
    <select
      #accion
      class="entrada"
      [attr.aria-label]="fila().columna"
      (change)="store.actualizarAccion(fila(), valor(accion))"
    >
      @for (una of acciones; track una) {
        <option [value]="una" [selected]="una === fila().accion">
          {{ 'INVENTARIO.IMPORTAR_EXCEL.ACCION_' + una.toUpperCase() | translate }}
        </option>
      }
    </select>
    @switch (fila().accion) {
      @case ('base') {
        <select
          #campo
          class="entrada"
          [attr.aria-label]="fila().columna + ': ' + ('INVENTARIO.IMPORTAR_EXCEL.ACCION_BASE' | translate)"
          (change)="store.actualizar(fila(), { campoEtiquetaFinal: campo.value })"
        >
          @for (base of campos; track base) {
            @let propio = base === fila().campoEtiquetaFinal;
            <option
              [value]="base"
              [selected]="propio"
              [disabled]="!propio && store.camposBaseUsados().has(base)"
            >
              {{ base }}
            </option>
          }
        </select>
      }
      @case ('nueva') {
        <div class="grid grid-cols-[minmax(0,1fr)_7rem] gap-2">
          <input
            #nombre
            class="entrada"
            autocomplete="off"
            [placeholder]="'INVENTARIO.IMPORTAR_EXCEL.PLACEHOLDER_NOMBRE_CAMPO' | translate"
            [attr.aria-label]="'INVENTARIO.IMPORTAR_EXCEL.PLACEHOLDER_NOMBRE_CAMPO' | translate"
            [value]="fila().campoEtiquetaFinal"
            (input)="store.actualizar(fila(), { campoEtiquetaFinal: nombre.value })"
          />
          <select
            #tipo
            class="entrada"
            [attr.aria-label]="'INVENTARIO.IMPORTAR_EXCEL.TIPO' | translate"
            (change)="store.actualizar(fila(), { tipoFinal: tipoDe(tipo) })"
          >
            @for (uno of tipos; track uno) {
              <option [value]="uno" [selected]="uno === fila().tipoFinal">{{ uno }}</option>
            }
          </select>
          <label class="col-span-2 flex items-center gap-2 text-sm">
            <input
              #requerido
              type="checkbox"
              class="casilla"
              [checked]="fila().requeridoFinal"
              (change)="store.actualizar(fila(), { requeridoFinal: requerido.checked })"
            />
            {{ 'INVENTARIO.IMPORTAR_EXCEL.OBLIGATORIO' | translate }}
          </label>
        </div>
      }
    }
  `,
})
export class ColumnaMapeoComponent {
  /**
   * Its camposBaseUsados tells which base fields to disable in the list. The field that this row
   * itself holds is exempt, so that its current choice stays selectable.
   */
  protected readonly store = inject(ImportarExcelStore);
  /**
   * Handed to the store with each change to say which row is meant. A row without confianza counts
   * as 1 and shows no suggestion label; below 1 the label appears, in the success tone from 0.7 up
   * and in the alert tone under that.
   */
  readonly fila = input.required<FilaMapeo>();

  /**
   * The order of the options. Each also needs a translation: 'omitir' is looked up as
   * 'INVENTARIO.IMPORTAR_EXCEL.ACCION_OMITIR'.
   */
  protected readonly acciones: readonly AccionColumna[] = ['base', 'nueva', 'omitir'];
  /**
   * Each entry is at once the label, shown untranslated, and the value stored as
   * campoEtiquetaFinal, so rewording one changes what gets stored.
   */
  protected readonly campos = CAMPOS_BASE_DISPONIBLES;
  protected readonly tipos = TIPOS_NUEVA_COLUMNA;

  /**
   * Rounded for the label alone, while the tone is chosen from the exact figure: 0.696 reads 70
   * and still gets the alert tone.
   */
  protected porcentaje(): number {
    return Math.round((this.fila().confianza ?? 1) * 100);
  }

  /**
   * A select yields a plain string; the cast holds because its options are made from acciones.
   */
  protected valor({ value }: HTMLSelectElement): AccionColumna {
    return value as AccionColumna;
  }

  /**
   * The same for the types, whose options come from tipos. The cast checks nothing at run time, so
   * an option written by hand into the template would pass as it is.
   */
  protected tipoDe({ value }: HTMLSelectElement): TipoNuevaColumna {
    return value as TipoNuevaColumna;
  }
}
