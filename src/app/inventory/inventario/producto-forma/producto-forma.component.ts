/*
 * Holds the form for one product as a list of entries, one for each field of the inventory and in
 * the same order, so that an index means the same field in `campos`, `#antes`, `#entradas` and
 * `forma`. Two effects adjust the entries while one types: the stock is rounded where the unit
 * asks for it, and a new product gets a default unit. Submitting warns of empty required fields
 * and hands the entries to `guardar`, which sends what differs from `#antes`. Once that has
 * succeeded, replaced pictures are let go, the store takes the saved product and the form closes.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { applyEach, form, min, validateTree } from '@angular/forms/signals';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map, of } from 'rxjs';
import { ArchivosService } from '../../../core/archivos/archivos.service';
import { AlertService } from '../../../core/avisos/alert.service';
import { EmpresaContextService } from '../../../core/empresa/empresa-context.service';
import { Envio } from '../../../core/http/envio';
import { lectura } from '../../../core/http/lectura';
import { SatCatalogoPickerComponent } from '../../../core/referencias/sat-catalogo-picker.component';
import { CampoComponent } from '../../../core/ui/campo.component';
import { DialogoFormaComponent } from '../../../core/ui/dialogo-forma.component';
import type { DocumentoAdjunto } from '../../../core/referencias/documento-adjunto';
import { camposProducto } from '../../data/campos-producto';
import { InventarioService } from '../../data/inventario.service';
import { ArchivosProductoComponent } from '../archivos/archivos-producto.component';
import { InventarioStore } from '../inventario.store';
import { ProductosStore } from '../productos/productos.store';
import { CampoProductoComponent } from './campo-producto.component';
import {
  cuentaPorEntero,
  editorDe,
  entradaDe,
  esStock,
  estaVacia,
  lugarEnLinea,
  parteDe,
  stockRedondeado,
  valoresCambiados,
} from './campos-forma';
import type { Entrada } from './campos-forma';

/** Makes a product or edits one; its fields are those of the inventory. */
@Component({
  selector: 'app-producto-forma',
  imports: [
    ArchivosProductoComponent,
    CampoComponent,
    CampoProductoComponent,
    DialogoFormaComponent,
    SatCatalogoPickerComponent,
    TranslatePipe,
  ],
  templateUrl: './producto-forma.component.html',
})
export class ProductoFormaComponent {
  readonly #api = inject(InventarioService);
  readonly #archivos = inject(ArchivosService);
  readonly #alertas = inject(AlertService);
  readonly #textos = inject(TranslateService);
  protected readonly store = inject(ProductosStore);
  protected readonly esMexico = inject(EmpresaContextService).esMexico;
  readonly #unidades = inject(InventarioStore).unidadesMedida;

  /** The product as it was when the form opened; none for a new one. */
  protected readonly producto = this.store.productoEnForma();
  /**
   * Read once, when the form is made: the entries are matched to these fields by position, so the
   * list mustn't change while the form is open.
   */
  protected readonly campos = this.store.campos();
  /** Where one begins. On a touch screen the keyboard would cover what one came to change. */
  protected readonly primero =
    this.producto && matchMedia('(pointer: coarse)').matches ? null : camposProducto(this.campos).nombre;
  protected readonly lugares = lugarEnLinea(this.campos);
  /**
   * Without a stock field this is -1, and so is `trasStock`, which then matches no field. With the
   * stock at 3 and its place 'inicio', `trasStock` is 4; at any other place it stays 3.
   */
  readonly #stock = this.campos.findIndex(esStock);
  /** The field after which the note on whole quantities stands: the last of its line. */
  protected readonly trasStock = this.#stock + Number(this.lugares[this.#stock] === 'inicio');
  /**
   * The baseline for finding changed values and replaced pictures. The signal below starts with
   * this same array, so an edit has to replace entries, not alter them in place, or there would be
   * nothing to compare with.
   */
  readonly #antes = this.campos.map((campo) => entradaDe(campo, this.producto));
  readonly #entradas = signal<Entrada[]>(this.#antes);

  protected readonly claveProdServ = signal('');
  protected readonly claveUnidad = signal('');

  protected readonly guardar = new Envio({
    // Only making a product passes `clave` on; an edit is addressed by the product's own id.
    pide: (entradas: Entrada[], clave) => {
      const valores = valoresCambiados(this.campos, this.#antes, entradas);
      const { id } = this.store;
      return this.producto
        ? this.#api.updateProducto(id, this.producto.id, valores)
        : this.#api.createProducto(id, valores, clave);
    },
    // Runs after a successful save, so no picture is removed for a product whose change was
    // refused.
    hecho: ({ producto }, entradas) => {
      this.#soltarImagenes(entradas);
      this.store.guardado(producto);
      const claves = {
        clave_prod_serv: this.claveProdServ().trim(),
        clave_unidad: this.claveUnidad().trim(),
      };
      // These keys are saved apart because they need the id that the answer brings. One of the two
      // is enough; a key of blanks is trimmed to '' and doesn't count.
      if (!this.producto && (claves.clave_prod_serv || claves.clave_unidad))
        this.store.guardarClavesSat(producto.id, claves);
      this.store.enForma.set(null);
    },
    fallo: 'INVENTARIO.ERROR_SAVE_PRODUCT',
  });
  protected readonly forma = form(
    this.#entradas,
    (entradas) =>
      applyEach(entradas, (entrada) => {
        // Only what is counted can't be less than nothing.
        min(entrada.numero, -1e12);
        // The error is put on the part of the entry that the field edits, not on the whole entry,
        // so that it shows at the right control. An empty required field reports only that, as the
        // first match returns.
        validateTree(entrada, ({ value, index, fieldTree }) => {
          const campo = this.campos[index()];
          const parte = fieldTree[parteDe(campo)];
          if (campo.requerido && estaVacia(campo, value())) return { kind: 'required', fieldTree: parte };
          // An empty stock counts as 0 here and passes; -1 doesn't.
          if (esStock(campo) && (value().numero ?? 0) < 0)
            return { kind: 'min', message: 'INVENTARIO.ERROR_STOCK_NEGATIVE', fieldTree: parte };
          return undefined;
        });
      }),
    {
      submission: {
        ignoreValidators: 'all',
        // Validators don't hold the submission back, so this also runs while required fields are
        // empty. The alert names them, and the entries go on to `guardar` all the same.
        action: (forma) => {
          this.#avisarFaltantes();
          return this.guardar.action(forma);
        },
      },
    },
  );

  protected readonly stockRequiereEntero = computed(() =>
    cuentaPorEntero(this.campos, this.#entradas(), this.#unidades()),
  );
  /**
   * A new product has no id yet, so its list is empty and nothing is asked of the server.
   */
  protected readonly archivos = lectura<string, DocumentoAdjunto[]>({
    de: () => this.producto?.id,
    pide: (id) =>
      id ? this.#api.getArchivosProducto(this.store.id, id).pipe(map((r) => r.archivos)) : of([]),
    inicial: [],
  });

  constructor() {
    const unidad = this.campos.findIndex((campo) => editorDe(campo) === 'unidad');
    // Writing the stock changes `#entradas`, which this effect reads, so it runs again after each
    // correction. It comes to rest when `stockRedondeado` answers null.
    effect(() => {
      const entero = stockRedondeado(this.campos, this.#entradas(), this.#unidades());
      if (entero !== null) this.forma[this.#stock].numero().value.set(entero);
    });
    // The rounding above is for every product, the default below only for a new one whose
    // inventory has a unit field; the order of the two matters because of this return.
    if (this.producto || unidad < 0) return;
    // Most goods are counted in pieces.
    effect(() => {
      const pieza = this.#unidades().find(({ nombre }) => nombre.toLowerCase() === 'pieza');
      const { value } = this.forma[unidad].texto();
      // The effect waits for the list of units, which may arrive after the form opens. The current
      // text is read untracked: a unit chosen meanwhile is kept, and clearing the field later
      // doesn't bring the default back. The name is written as the list spells it, so "Pieza"
      // stays "Pieza".
      if (pieza && untracked(value) === '') value.set(pieza.nombre);
    });
  }

  #avisarFaltantes(): void {
    // Uses the same test as the validator, so the alert and the marked fields agree.
    const faltan = this.campos.filter((campo, i) => campo.requerido && estaVacia(campo, this.#entradas()[i]));
    if (!faltan.length) return;
    const fields = faltan.map(({ nombre }) => nombre).join(', ');
    this.#alertas.setMessageAlert(
      this.#textos.instant('INVENTARIO.ERROR_REQUIRED_FIELDS', { fields }),
      'falla',
    );
  }

  /** Pictures that the product showed before; the server keeps those that another record still names. */
  #soltarImagenes(entradas: readonly Entrada[]): void {
    this.campos.forEach((campo, i) => {
      const url = this.#antes[i].texto;
      // Going from a.png to b.png, or to no picture, lets a.png go; an unchanged picture or a
      // field that had none is skipped.
      if (editorDe(campo) !== 'imagen' || !url || url === entradas[i].texto) return;
      // By now the product is saved, so a failed removal is passed over without a message.
      this.#archivos.eliminarImagen({ url }).subscribe({ error: () => undefined });
    });
  }
}
