/*
 * Keeps the draft of a new inventory through both steps and sends it. The first step fills datos
 * through the form, and goToStep2 lets the user on once a name and a branch are there. The fields
 * are the base ones plus those of a template, until a change turns the latter into a list of the
 * user's own. Which fields are public is kept apart, as a set of ids, and submitForm joins the
 * two.
 */
import { Injectable, computed, effect, inject, signal } from '@angular/core';
import { form, required } from '@angular/forms/signals';
import { map } from 'rxjs';
import { Envio } from '../../../core/http/envio';
import { lectura } from '../../../core/http/lectura';
import { CatalogosService } from '../../../core/referencias/catalogos.service';
import type { PlantillaInventario } from '../../../core/referencias/catalogos';
import { pasajero } from '../../../core/ui/pasajero';
import { CAMPOS_BASE_INVENTARIO, PLANTILLAS_INVENTARIO } from '../../data/campos-inventario';
import type { NuevoInventario } from '../../data/inventario';
import { InventarioService } from '../../data/inventario.service';
import { InventarioStore } from '../inventario.store';
import { camposDe, esquemaDe, plantillaInicial } from './esquema-nuevo';
import type { CampoBorrador } from './esquema-nuevo';

/** What an inventory is going to be: who and where it is, then which fields its products have. */
@Injectable()
export class NuevoInventarioStore {
  readonly #api = inject(InventarioService);
  readonly #catalogos = inject(CatalogosService);
  readonly inventarios = inject(InventarioStore);

  readonly wizardStep = signal<1 | 2>(1);
  readonly datos = signal({
    nombre: '',
    descripcion: '',
    direccion: '',
    sucursal_id: '',
    moneda: 'MXN',
    publicar_internet: false,
  });
  readonly forma = form(this.datos, (campos) => {
    required(campos.nombre, { message: 'INVENTARIO.WIZARD_FIELD_REQUIRED' });
  });

  /**
   * The built-in templates serve until the server answers, and also when it answers with none.
   */
  readonly #plantillas = lectura<true, readonly PlantillaInventario[]>({
    de: () => true,
    pide: () =>
      this.#catalogos
        .getPlantillas()
        .pipe(map(({ plantillas }) => (plantillas.length ? plantillas : PLANTILLAS_INVENTARIO))),
    inicial: PLANTILLAS_INVENTARIO,
  }).valor;
  readonly origen = signal<'plantilla' | 'vacio'>('plantilla');
  /**
   * Null means nothing was changed yet, so camposCustom follows the template even when the
   * server's arrives late. An empty array is a choice: no fields besides the base ones.
   */
  readonly #propios = signal<CampoBorrador[] | null>(null);
  /** The fields besides the base ones. */
  readonly camposCustom = computed(() => this.#propios() ?? camposDe(plantillaInicial(this.#plantillas())));
  /**
   * Base fields come first, and esquemaDe numbers the fields by this order.
   */
  readonly allCampos = computed((): CampoBorrador[] => [...CAMPOS_BASE_INVENTARIO, ...this.camposCustom()]);
  readonly camposEnLinea = signal<ReadonlySet<string>>(new Set());
  readonly lastCampoId = pasajero<string>(2000);

  readonly crear = new Envio({
    pide: (datos: NuevoInventario, clave) => this.#api.createInventario(datos, clave),
    // The answer carries the fields beside the inventory, so they are put together before the
    // outer store gets it.
    hecho: ({ inventario, campos }) => this.inventarios.creado({ ...inventario, campos }),
    fallo: 'INVENTARIO.ERROR_CREATE_INVENTORY',
  });

  constructor() {
    // The branches may be known only after one began.
    effect(() => {
      const activa = this.inventarios.activaId();
      // Fills in only a missing branch, so one already chosen stays. This also ends the rerun that
      // the change to datos sets off.
      if (activa && !this.datos().sucursal_id) this.elegirSucursal(activa);
    });
  }

  /** An inventory stands where its branch does, and sells in its currency, until told otherwise. */
  elegirSucursal(id: string): void {
    const sucursal = this.inventarios.sucursales().find((una) => una.id === id);
    // The default covers an undefined address, the ?? below a null one. An address typed earlier
    // is replaced, and a branch without a currency gives 'MXN'.
    const { direccion = '', moneda } = sucursal ?? {};
    this.datos.update((datos) => ({
      ...datos,
      sucursal_id: id,
      direccion: direccion ?? '',
      moneda: moneda || 'MXN',
    }));
  }

  goToStep2(): void {
    const { nombre, sucursal_id } = this.datos();
    // The form has a rule for the name only, so the branch is checked here. Focus goes to the name
    // just when that is what's missing.
    if (!nombre.trim() || !sucursal_id) {
      this.forma().markAsTouched();
      this.forma.nombre().markAsTouched();
      if (!nombre.trim()) this.forma.nombre().focusBoundControl();
      return;
    }
    // Starts with every field public. The set is filled only while empty, so going back and forth
    // keeps a selection that has at least one field.
    if (!this.camposEnLinea().size) this.camposEnLinea.set(new Set(this.allCampos().map(({ id }) => id)));
    this.wizardStep.set(2);
  }

  selectOrigen(origen: 'plantilla' | 'vacio'): void {
    this.origen.set(origen);
    // Replaces the whole list, so fields added by hand are dropped.
    this.#propios.set(origen === 'vacio' ? [] : camposDe(this.#plantillas()[0]));
    if (origen === 'plantilla') this.#mostrarEnLinea(this.camposCustom());
  }

  agregarCampo(campo: Omit<CampoBorrador, 'id' | 'requerido'>): void {
    // The 'c-' prefix keeps these ids apart from the 'pc-' ones that camposDe gives to template
    // fields.
    const nuevo = { ...campo, id: `c-${Date.now()}`, requerido: false };
    this.#propios.set([...this.camposCustom(), nuevo]);
    this.#mostrarEnLinea([nuevo]);
    this.lastCampoId.mostrar(nuevo.id);
  }

  removeCampo(id: string): void {
    // Looks only through the custom fields, so a base field can't be removed. The id may stay in
    // camposEnLinea, but esquemaDe goes by the fields and doesn't send it.
    this.#propios.set(this.camposCustom().filter((campo) => campo.id !== id));
  }

  submitForm(): void {
    // The three texts are taken out to be trimmed; a blank description or address becomes
    // undefined. The rest goes as it is.
    const { nombre, descripcion, direccion, ...datos } = this.datos();
    this.crear.enviar({
      ...datos,
      nombre: nombre.trim(),
      descripcion: descripcion.trim() || undefined,
      direccion: direccion.trim() || undefined,
      campos: esquemaDe(this.allCampos(), this.camposEnLinea()),
    });
  }

  #mostrarEnLinea(campos: readonly CampoBorrador[]): void {
    // Builds a new Set, because a signal compares by reference and wouldn't notice an id added to
    // the old one.
    this.camposEnLinea.update((ids) => new Set([...ids, ...campos.map(({ id }) => id)]));
  }
}
