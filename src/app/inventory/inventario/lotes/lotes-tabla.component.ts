/*
 * Shows the lots of one product in a table and lets one row at a time be corrected in place. The
 * parent passes in the lots and the two ids; editar copies a row into the signal behind the form
 * and notes its id, and the form's submission goes through guardar. The state that the service
 * answers with leaves through cambiado. No copy of the lots is kept here, so the rows change only
 * when the estado input does.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { FormField, FormRoot, form, validate } from '@angular/forms/signals';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Envio } from '../../../core/http/envio';
import { PermisoDirective } from '../../../core/permisos/permiso.directive';
import { AvisoComponent } from '../../../core/ui/aviso.component';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { EtiquetaComponent } from '../../../core/ui/etiqueta.component';
import { IconoComponent } from '../../../core/ui/icono.component';
import { NumeroEntradaComponent } from '../../../core/ui/numero-entrada.component';
import { TABLA } from '../../../core/ui/tabla';
import type { Columna } from '../../../core/ui/tabla';
import type { EstadoLotes, Lote } from '../../data/lote';
import { LotesService } from '../../data/lotes.service';
import { datosLote, estadoLote, filaLote, loteCompleto } from './lotes-reglas';
import type { FilaLote } from './lotes-reglas';

/** The lots of a product, one of them being corrected. */
@Component({
  selector: 'app-lotes-tabla',
  imports: [
    TABLA,
    AvisoComponent,
    BotonDirective,
    EtiquetaComponent,
    FormField,
    FormRoot,
    IconoComponent,
    NgTemplateOutlet,
    NumeroEntradaComponent,
    PermisoDirective,
    TranslatePipe,
  ],
  templateUrl: './lotes-tabla.component.html',
})
export class LotesTablaComponent {
  readonly #api = inject(LotesService);

  /**
   * Spread as the first two arguments of actualizar, so the order of the pair matters.
   */
  readonly de = input.required<readonly [inventario: string, producto: string]>();
  readonly estado = input.required<EstadoLotes>();
  readonly cambiado = output<EstadoLotes>();

  /**
   * Stays above columnas: field initializers run in order, and the column titles are translated as
   * soon as that array is built.
   */
  readonly #textos = inject(TranslateService);
  protected readonly estadoLote = estadoLote;
  /** The lots and, last, what belongs to none of them. */
  protected readonly filas = computed((): Lote[] => {
    const { lotes, legado } = this.estado();
    // An extra row only when some stock belongs to no lot: two lots and a legado of 2 give three
    // rows, while a legado of 0 gives just the two.
    const sinLote = { id: '', folio: this.#texto('FILA_LEGADO'), cantidad: legado, fecha_caducidad: null };
    return legado > 0 ? [...lotes, sinLote] : lotes;
  });
  protected readonly columnas: Columna<Lote>[] = [
    { id: 'folio', titulo: this.#texto('TH_FOLIO'), flexible: true },
    { id: 'cantidad', titulo: this.#texto('TH_CANTIDAD'), alineacion: 'fin' },
    { id: 'fecha_caducidad', titulo: this.#texto('TH_CADUCIDAD') },
    { id: 'estado', titulo: this.#texto('TH_ESTADO') },
    { id: 'acciones', titulo: '', alineacion: 'fin' },
  ];
  protected readonly editandoId = signal<string | null>(null);

  /**
   * Declared before forma, which takes it as its submission. The id is asserted to be there
   * because a row is sent only after editar has set it; on success the row is closed before the
   * new state goes out.
   */
  protected readonly guardar = new Envio({
    pide: (fila: FilaLote) => this.#api.actualizar(...this.de(), this.editandoId()!, datosLote(fila)),
    hecho: (estado) => {
      this.editandoId.set(null);
      this.cambiado.emit(estado);
    },
    fallo: 'INVENTARIO.LOTES.ERR_GUARDAR_EDICION',
  });
  readonly #edicion = signal(filaLote(0));
  /**
   * The rule looks at the whole row, so its error belongs to the row and not to one of its inputs.
   */
  protected readonly forma = form(
    this.#edicion,
    (lote) =>
      validate(lote, ({ value }) =>
        loteCompleto(value()) ? null : { kind: 'incompleto', message: 'INVENTARIO.LOTES.ERR_FOLIO_CANTIDAD' },
      ),
    { submission: this.guardar },
  );

  protected editar({ id, folio, cantidad, fecha_caducidad }: Lote): void {
    this.guardar.olvidar();
    // A new object, so typing doesn't alter the lot shown in the table. A lot without an expiry
    // date has null there, which the form holds as an empty text.
    this.#edicion.set({ folio, cantidad, fecha_caducidad: fecha_caducidad ?? '' });
    this.editandoId.set(id);
  }

  #texto(clave: string): string {
    // instant doesn't wait: a translation that isn't loaded yet comes back as its own key.
    return this.#textos.instant(`INVENTARIO.LOTES.${clave}`) as string;
  }
}
