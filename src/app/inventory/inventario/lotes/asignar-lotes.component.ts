/*
 * Lets the user divide a product's stock without a lot among new lots and sends them together. The
 * rows live in one linked signal that the form edits directly, so the buttons, the validation and
 * the remaining amount all see the same values. A valid form is sent through guardar, and the
 * state that comes back is handed to the parent, which has to pass it on to its own view.
 */
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { FormField, FormRoot, form, validate } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { Envio } from '../../../core/http/envio';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { IconoComponent } from '../../../core/ui/icono.component';
import { NumeroEntradaComponent } from '../../../core/ui/numero-entrada.component';
import { PieFormaComponent } from '../../../core/ui/pie-forma.component';
import { SeccionComponent } from '../../../core/ui/seccion.component';
import type { EstadoLotes } from '../../data/lote';
import { LotesService } from '../../data/lotes.service';
import { datosLote, filaLote, loteCompleto, sumaDe } from './lotes-reglas';
import type { FilaLote } from './lotes-reglas';

/** What a sum of decimals may be off by. */
const TOLERANCIA = 0.0001;

/** Splits the stock that belongs to no lot into lots. */
@Component({
  selector: 'app-asignar-lotes',
  imports: [
    BotonDirective,
    FormField,
    FormRoot,
    IconoComponent,
    NumeroEntradaComponent,
    PieFormaComponent,
    SeccionComponent,
    TranslatePipe,
  ],
  templateUrl: './asignar-lotes.component.html',
})
export class AsignarLotesComponent {
  readonly #api = inject(LotesService);

  readonly de = input.required<readonly [inventario: string, producto: string]>();
  readonly legado = input.required<number>();
  /** How many lots there are already. */
  readonly lotes = input.required<number>();
  readonly asignados = output<EstadoLotes>();
  readonly cancelar = output();

  protected readonly guardar = new Envio({
    // The pair is spread into inventory and product, and datosLote trims each folio and turns an
    // empty date into null.
    pide: (filas: FilaLote[], clave) => this.#api.asignar(...this.de(), filas.map(datosLote), clave),
    hecho: (estado) => this.asignados.emit(estado),
    fallo: 'INVENTARIO.LOTES.ERR_GUARDAR_ASIGNACION',
  });
  /**
   * Begins with one row that holds the whole stock. A change of either input builds this row anew
   * and drops what was typed.
   */
  protected readonly filas = linkedSignal(() => [filaLote(this.lotes(), this.legado())]);
  protected readonly forma = form(
    this.filas,
    (filas) =>
      validate(filas, ({ value }) => {
        // Quantities left empty count as 0. The excess is checked first, so it is reported even
        // while some rows are incomplete.
        const suma = sumaDe(value());
        // With a stock of 10, a sum of 10.00005 passes and 10.001 does not. A smaller sum is
        // allowed: the rest stays without a lot.
        if (suma > this.legado() + TOLERANCIA)
          return {
            kind: 'suma',
            message: 'INVENTARIO.LOTES.ERR_SUMA_EXCEDE',
            suma,
            legado: this.legado(),
          };
        return value().every(loteCompleto)
          ? null
          : { kind: 'incompleto', message: 'INVENTARIO.LOTES.ERR_FOLIO_CANTIDAD' };
      }),
    { submission: this.guardar },
  );

  /**
   * Rounded because 0.3 - 0.1 would otherwise show as 0.19999999999999998. It goes below zero when
   * too much is shared out.
   */
  protected readonly restante = computed(() => Number((this.legado() - sumaDe(this.filas())).toFixed(6)));

  protected agregar(): void {
    // With 2 lots already there, the first row got count 2 and the second gets 3. Its quantity of
    // 0 keeps the form invalid until one is typed.
    this.filas.update((filas) => [...filas, filaLote(this.lotes() + filas.length)]);
  }

  protected quitar(indice: number): void {
    this.filas.update((filas) => filas.filter((_, i) => i !== indice));
  }
}
