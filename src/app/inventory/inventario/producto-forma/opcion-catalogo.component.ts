/*
 * Draws a select whose options come from the catalogue that `campo` names, with a panel under it
 * for the chosen record. The parent form owns the chosen id through `value`: a choice writes it
 * there, and `otras` uses it to look the record up in the same catalogue reading that feeds
 * `opciones`. One reading thus serves both the list and the panel. An error of that reading takes
 * the place of the hint about an empty catalogue, and the hint waits until loading has ended.
 */
import { Component, computed, inject, input, model, output } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { mensajeDe } from '../../../core/http/error';
import { lectura } from '../../../core/http/lectura';
import type { CampoInventario } from '../../data/inventario';
import { OpcionesCatalogoService, otrasColumnas } from './opciones-catalogo.service';

/** Chooses a record of the catalogue that a field is linked to; resting on the field shows what else is known of it. */
@Component({
  selector: 'app-opcion-catalogo',
  imports: [TranslatePipe],
  host: { class: 'group relative block' },
  template: `
    <select
      #lista
      class="entrada"
      [value]="value()"
      [disabled]="disabled()"
      (change)="value.set(lista.value)"
      (blur)="touch.emit()"
    >
      <option value="">{{ 'INVENTARIO.SELECT_OPTION_PLACEHOLDER' | translate }}</option>
      @for (opcion of opciones(); track opcion.id) {
        <option [value]="opcion.id" [selected]="opcion.id === value()">{{ opcion.texto }}</option>
      }
    </select>
    @if (otras().length) {
      <dl
        class="absolute inset-x-0 top-full z-10 mt-1 hidden gap-1 rounded-md border border-borde bg-papel p-3 text-sm shadow-lg group-hover:grid"
      >
        @for (columna of otras(); track columna.label) {
          <div class="flex justify-between gap-4">
            <dt class="text-tinta-suave">{{ columna.label }}</dt>
            <dd class="text-right font-medium">{{ columna.valor }}</dd>
          </div>
        }
      </dl>
    }
    @if (catalogo.error(); as error) {
      <p role="alert" class="mt-1.5 text-nota text-peligro">{{ fallo(error) | translate }}</p>
    } @else if (!opciones().length && !catalogo.cargando()) {
      <p class="mt-1.5 text-nota text-tinta-suave">{{ 'INVENTARIO.CATALOG_EMPTY_HINT' | translate }}</p>
    }
  `,
})
export class OpcionCatalogoComponent implements FormValueControl<string> {
  readonly value = model('');
  readonly campo = input.required<CampoInventario>();
  /** Text of the option that is stored, which a long list may not hold. */
  readonly guardada = input<{ id: string; texto: string } | null>(null);
  readonly disabled = input(false);
  readonly touch = output();
  readonly #catalogos = inject(OpcionesCatalogoService);

  protected readonly catalogo = lectura({
    de: () => this.campo().catalogo_codigo ?? undefined,
    pide: (codigo) => this.#catalogos.de(codigo),
    inicial: { opciones: [], campos: [], registros: new Map() },
  });
  /**
   * Puts the stored option first when the reading lacks it. With options 1, 2 and 3 and a stored
   * 9, the list is 9, 1, 2, 3; without this no option would match `value` and the select couldn't
   * show what is saved. When the id is already there the list is passed on unchanged, so no option
   * stands twice.
   */
  protected readonly opciones = computed(() => {
    const { opciones } = this.catalogo.valor();
    const guardada = this.guardada();
    return guardada && !opciones.some(({ id }) => id === guardada.id) ? [guardada, ...opciones] : opciones;
  });
  /**
   * An id without a record in the reading gives an empty list, and the panel is then not drawn.
   */
  protected readonly otras = computed(() =>
    otrasColumnas(this.catalogo.valor(), this.value(), this.campo().catalogo_relacionado_campo_texto),
  );

  protected fallo(error: unknown): string {
    return mensajeDe(error, 'INVENTARIO.ERROR_LOAD_CATALOG_OPTIONS');
  }
}
