/*
 * Collects the name and type of a new field, and for type 'lista' also a catalogue and the column
 * shown as its text. Choosing 'lista' leads to the reading of the catalogues, choosing a catalogue
 * to the reading of its columns, and those preset the text column. confirmAddField then hands the
 * field to the shared store, which gives it an id, and emits listo.
 */
import { Component, computed, inject, linkedSignal, output, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';
import { lectura } from '../../../core/http/lectura';
import type { CampoCatalogo, CatalogoDinamico } from '../../../core/referencias/catalogo-dinamico';
import { MetaCatalogosService } from '../../../core/referencias/meta-catalogos.service';
import { BotonDirective } from '../../../core/ui/boton.directive';
import { CampoComponent } from '../../../core/ui/campo.component';
import { SegmentosComponent } from '../../../core/ui/segmentos.component';
import { TIPOS_CAMPO_INVENTARIO } from '../../data/campos-inventario';
import type { TipoCampoInventario } from '../../data/inventario';
import { nombreRepetido } from './esquema-nuevo';
import { NuevoInventarioStore } from './nuevo-inventario.store';

/** A field of one's own: its name, its type and, for a list, the catalogue with its options. */
@Component({
  selector: 'app-agregar-campo',
  imports: [BotonDirective, CampoComponent, SegmentosComponent, TranslatePipe],
  templateUrl: './agregar-campo.component.html',
  host: { class: 'grid gap-3 rounded-md border border-borde bg-fondo p-3' },
})
export class AgregarCampoComponent {
  readonly listo = output();
  readonly #store = inject(NuevoInventarioStore);
  readonly #catalogos = inject(MetaCatalogosService);
  readonly #textos = inject(TranslateService);

  protected readonly nuevoNombre = signal('');
  protected readonly nuevoTipo = signal<TipoCampoInventario>('texto');
  /**
   * The label's key is built from the id: 'texto' looks up INVENTARIO.FIELD_TYPE_TEXTO. A new type
   * therefore needs a translation under that pattern.
   */
  protected readonly tipos = TIPOS_CAMPO_INVENTARIO.map(({ id, icon: icono }) => ({
    id,
    icono,
    texto: this.#textos.instant(`INVENTARIO.FIELD_TYPE_${id.toUpperCase()}`) as string,
  }));
  /**
   * Compares with the base fields as well as the added ones, ignoring case and outer spaces: '
   * Color ' clashes with 'color'.
   */
  protected readonly repetido = computed(() => nombreRepetido(this.#store.allCampos(), this.nuevoNombre()));

  readonly #todos = lectura<true, CatalogoDinamico[]>({
    // Yields true or undefined, never false, so the other types give the reading nothing to ask
    // for.
    de: () => this.nuevoTipo() === 'lista' || undefined,
    pide: () => this.#catalogos.listar().pipe(map((r) => r.catalogos)),
    inicial: [],
  }).valor;
  protected readonly catalogosDisponibles = computed(() =>
    this.#todos().filter(({ estado }) => estado === 'publicado'),
  );
  /**
   * Tells why a catalogue of the tenant's own is absent from the choices. At most three names are
   * listed but all are counted: five unpublished ones give three names, a count of 5 and the
   * plural text.
   */
  protected readonly avisoSinPublicar = computed(() => {
    const sin = this.#todos().filter(({ estado, alcance }) => alcance === 'tenant' && estado !== 'publicado');
    if (!sin.length) return '';
    const names = sin
      .slice(0, 3)
      .map(({ nombre }) => nombre)
      .join(', ');
    const clave = `INVENTARIO.CATALOG_UNPUBLISHED_WARNING_${sin.length === 1 ? 'SINGULAR' : 'PLURAL'}`;
    return this.#textos.instant(clave, { names, count: sin.length }) as string;
  });

  protected readonly nuevoCatalogoId = signal('');
  protected readonly columnas = lectura<string, CampoCatalogo[]>({
    de: () => this.nuevoCatalogoId() || undefined,
    // Keeps just the columns marked visible_grid; a catalogue without campos counts as having
    // none.
    pide: (id) =>
      this.#catalogos
        .detalle(id)
        .pipe(map(({ catalogo }) => (catalogo.campos ?? []).filter(({ visible_grid }) => visible_grid))),
    inicial: [],
  }).valor;
  /**
   * Can be changed by the user, but is preset again whenever the columns change. Columns 'codigo'
   * and 'nombre' give 'nombre'; 'codigo' and 'color' give 'codigo'; none at all gives 'nombre'.
   */
  protected readonly nuevoCampoTexto = linkedSignal(() => {
    const columnas = this.columnas();
    return (
      (columnas.find(({ nombre_fisico }) => nombre_fisico === 'nombre') ?? columnas[0])?.nombre_fisico ??
      'nombre'
    );
  });

  protected confirmAddField(): void {
    const [nombre, tipo] = [this.nuevoNombre().trim(), this.nuevoTipo()];
    // A blank or repeated name ends here without adding anything or emitting listo.
    if (!nombre || this.repetido()) return;
    // Tied to the type because a catalogue picked earlier stays in its signal: after a switch from
    // 'lista' to 'texto' it must not go along with the field.
    const id = tipo === 'lista' && this.nuevoCatalogoId();
    this.#store.agregarCampo({
      nombre,
      tipo,
      catalogo: id ? { id, columna: this.nuevoCampoTexto() } : undefined,
    });
    this.listo.emit();
  }
}
