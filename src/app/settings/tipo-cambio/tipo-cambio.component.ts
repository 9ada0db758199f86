/*
 * Shows the exchange rates of a chosen day and adds, edits and deletes them. `selectedDate` drives
 * the reading in `tasas`; saving and deleting then change that list in memory instead of reading
 * it again. One form serves both new and existing rates: openNew and openEdit fill it through
 * `#abrir`, submitting runs `guardar`, and a successful save closes it. As answers may come after
 * the day was changed, a save remembers the day it was sent for.
 */
import { Component, Injector, afterNextRender, computed, inject, signal } from '@angular/core';
import { FormField, FormRoot, form, min, required } from '@angular/forms/signals';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { sinGuardar } from '../../core/menu/sin-guardar';
import { PermisoDirective } from '../../core/permisos/permiso.directive';
import { CatalogosService } from '../../core/referencias/catalogos.service';
import type { TipoCambio } from '../../core/referencias/tipo-cambio';
import { TipoCambioService } from '../../core/referencias/tipo-cambio.service';
import { SucursalContextService } from '../../core/sucursal/sucursal-context.service';
import { AvisoComponent } from '../../core/ui/aviso.component';
import { BotonDirective } from '../../core/ui/boton.directive';
import { CampoComponent } from '../../core/ui/campo.component';
import { EtiquetaComponent } from '../../core/ui/etiqueta.component';
import { FechaPickerComponent } from '../../core/ui/fecha-picker.component';
import { FechaPipe } from '../../core/ui/formatos.pipes';
import { IconoComponent } from '../../core/ui/icono.component';
import { NumeroEntradaComponent } from '../../core/ui/numero-entrada.component';
import { PageHeaderComponent } from '../../core/ui/page-header.component';
import { TABLA } from '../../core/ui/tabla';
import type { Columna } from '../../core/ui/tabla';
import { GuardarComponent } from '../configuracion/guardar.component';
import { formatTasa, primeraMonedaDistinta } from './tasas';

const TEXTOS = 'CONFIGURACION.TIPO_CAMBIO.';

/**
 * The rate is null while its box is empty; the form's rules keep that from being submitted.
 */
type DatosTasa = Pick<TipoCambio, 'moneda_orig' | 'moneda_dest'> & { tasa: number | null };

/** Rates are dated by the UTC day, as the server dates them. */
const hoy = (): string => new Date().toISOString().slice(0, 10);

/** The exchange rates of one day, and the form that adds and edits them. */
@Component({
  selector: 'app-tipo-cambio',
  imports: [
    ...TABLA,
    AvisoComponent,
    BotonDirective,
    CampoComponent,
    EtiquetaComponent,
    FechaPickerComponent,
    FechaPipe,
    FormField,
    FormRoot,
    GuardarComponent,
    IconoComponent,
    NumeroEntradaComponent,
    PageHeaderComponent,
    PermisoDirective,
    TranslatePipe,
  ],
  templateUrl: './tipo-cambio.component.html',
  host: { class: 'grid grid-cols-1 gap-5' },
})
export class TipoCambioComponent {
  readonly #api = inject(TipoCambioService);
  readonly #catalogos = inject(CatalogosService);
  readonly #sucursales = inject(SucursalContextService);
  readonly #textos = inject(TranslateService);
  readonly #injector = inject(Injector);

  readonly selectedDate = signal(hoy());
  protected readonly isToday = computed(() => this.selectedDate() === hoy());
  readonly tasas = lectura<string, TipoCambio[]>({
    de: this.selectedDate,
    pide: (fecha) => this.#api.getTasas(fecha).pipe(map(({ tasas }) => tasas)),
    inicial: [],
  });
  protected readonly monedas = lectura({
    de: () => true,
    pide: () => this.#catalogos.getMonedas().pipe(map(({ monedas }) => monedas)),
    inicial: [],
  });

  /**
   * The titles are looked up while the fields are being set up, so `#textos` must be declared
   * above.
   */
  protected readonly columnas: readonly Columna<TipoCambio>[] = [
    { id: 'moneda_orig', titulo: this.#texto('COL_FROM') },
    { id: 'moneda_dest', titulo: this.#texto('COL_TO') },
    { id: 'tasa', titulo: this.#texto('COL_RATE'), flexible: true },
    { id: 'acciones', titulo: '', alineacion: 'fin' },
  ];
  protected readonly vacio = computed(() => ({
    icono: 'currency_exchange',
    titulo: this.#texto('EMPTY_TITLE'),
    texto: this.#texto(this.isToday() ? 'EMPTY_SUBTITLE_TODAY' : 'EMPTY_SUBTITLE_DATE'),
  }));
  protected readonly formatTasa = formatTasa;

  protected readonly showForm = signal(false);
  protected readonly editTarget = signal<TipoCambio | null>(null);
  protected readonly guardar = new Envio({
    pide: (datos: DatosTasa) => {
      // Kept from the moment of sending and passed along with the answer, for `selectedDate` may
      // have moved on when `hecho` runs.
      const fecha = this.selectedDate();
      // `tasa!` relies on the `required` rule below. The date goes along for a day other than
      // today; today's rate is sent without one.
      return this.#api
        .upsertTasa({ ...datos, tasa: datos.tasa!, ...(fecha !== hoy() && { fecha }) })
        .pipe(map(({ tasa }) => ({ tasa, fecha })));
    },
    fallo: `${TEXTOS}SAVE_ERROR`,
    hecho: ({ tasa, fecha }) => {
      this.closeForm();
      // Another day may be on the screen by now.
      if (fecha !== this.selectedDate()) return;
      // The direction counts: MXN to USD and USD to MXN are two pairs.
      const esSuPar = (una: TipoCambio) =>
        una.moneda_orig === tasa.moneda_orig && una.moneda_dest === tasa.moneda_dest;
      // The request may have created a rate or overwritten one, so the pair decides. If MXN to USD
      // is listed, its row is replaced in place; if not, the rate goes to the end.
      this.tasas.valor.update((tasas) =>
        tasas.some(esSuPar) ? tasas.map((una) => (esSuPar(una) ? tasa : una)) : [...tasas, tasa],
      );
    },
  });
  readonly valores = signal<DatosTasa>({ moneda_orig: '', moneda_dest: '', tasa: null });
  protected readonly forma = form(
    this.valores,
    (campos) => {
      required(campos.moneda_orig);
      required(campos.moneda_dest);
      required(campos.tasa);
      // Refuses zero and negative rates. The least one allowed is the smallest that formatTasa can
      // show with its six decimals.
      min(campos.tasa, 0.000001);
    },
    { submission: this.guardar },
  );
  /**
   * Also true while both are blank, as they are before the form is first opened.
   */
  protected readonly sameCurrency = computed(() => {
    const { moneda_orig, moneda_dest } = this.valores();
    return moneda_orig === moneda_dest;
  });

  protected readonly borrar = new Envio({
    pide: ({ id }: TipoCambio) => this.#api.deleteTasa(id),
    fallo: `${TEXTOS}DELETE_ERROR`,
    alerta: true,
    // Goes by the id that was sent, not by the answer. A list without that id, such as another
    // day's, keeps its rows.
    hecho: (_respuesta, { id }) => this.tasas.valor.update((tasas) => tasas.filter((tasa) => tasa.id !== id)),
  });

  constructor() {
    // Both conditions are needed: closeForm leaves the form's state as it is, so an edit given up
    // would still count as dirty after the form is gone.
    sinGuardar(() => this.showForm() && this.forma().dirty());
  }

  openNew(): void {
    // Starts from the current branch's currency, or MXN when there is no branch. Until the
    // currencies are read the codes are empty, and primeraMonedaDistinta falls back to USD, or to
    // MXN for a branch in dollars.
    const moneda_orig = this.#sucursales.sucursalActual()?.moneda ?? 'MXN';
    const codigos = this.monedas.valor().map(({ codigo }) => codigo);
    this.#abrir({ moneda_orig, moneda_dest: primeraMonedaDistinta(codigos, moneda_orig), tasa: null });
  }

  openEdit(tasa: TipoCambio): void {
    // Passed twice: first for the values to fill in, then as the rate being edited.
    this.#abrir(tasa, tasa);
  }

  closeForm(): void {
    this.showForm.set(false);
    this.editTarget.set(null);
  }

  /**
   * Takes three fields out of what may be a whole TipoCambio; `guardar` spreads the form's data
   * into the request, so an id left in would be sent too. Resetting with a value also clears the
   * dirty mark, so a form just opened has nothing unsaved.
   */
  #abrir({ moneda_orig, moneda_dest, tasa }: DatosTasa, editada: TipoCambio | null = null): void {
    this.guardar.olvidar();
    this.forma().reset({ moneda_orig, moneda_dest, tasa });
    this.editTarget.set(editada);
    this.showForm.set(true);
    // Focus waits until the form that showForm brings up has been rendered. The injector is passed
    // because this runs from an event, outside an injection context.
    afterNextRender(() => this.forma.tasa().focusBoundControl(), { injector: this.#injector });
  }

  #texto(clave: string): string {
    return this.#textos.instant(TEXTOS + clave) as string;
  }
}
