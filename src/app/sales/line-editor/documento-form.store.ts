import { computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import type { Signal } from '@angular/core';
import { map } from 'rxjs';
import { EmpresaContextService } from '../../core/empresa/empresa-context.service';
import { lectura } from '../../core/http/lectura';
import { FORMA_POR_DEFINIR } from '../../core/referencias/catalogos-sat';
import { monedasConTasa } from '../../core/referencias/tipo-cambio';
import type { Sucursal } from '../../core/sucursal/sucursal';
import { SucursalContextService } from '../../core/sucursal/sucursal-context.service';
import type { ProductosVendibles } from '../data/productos-vendibles';
import type { ProyectoElegible } from './cliente-proyecto-facturacion.component';
import { ConsultaDocumento } from './consulta-documento';
import { calcularLinea, esLegible } from './line-totals';
import { nuevaLineaServicio } from './linea-documento';
import type { LineaDocumento } from './linea-documento';
import { lineaGuardada } from './linea-guardada';
import type { LineaDeDocumento } from './linea-guardada';

const IVA_PCT = 16;

interface Borrador {
  sucursal_id: string;
  moneda: string;
  proyecto_id?: string | null;
  forma_pago_sat?: string;
  notas?: string | null;
  lineas: readonly LineaDeDocumento[];
}

/**
 * A quote or an order being written: a new one, or a draft written over. What a subclass declares is read only once
 * the form shows, so that the fields here can begin with it.
 */
export abstract class DocumentoFormStore {
  protected readonly consulta = inject(ConsultaDocumento);
  readonly #fija = inject(SucursalContextService).sucursalFija;
  readonly #esMexico = inject(EmpresaContextService).esMexico;

  /** Null for a new document. */
  protected abstract readonly borrador: Borrador | null;
  protected abstract readonly api: ProductosVendibles;
  protected abstract readonly sucursales: Signal<readonly Sucursal[]>;
  /** Whether its lines can have a discount. */
  protected abstract readonly conDescuento: boolean;
  /** What is typed beside the lines. */
  abstract readonly datos: (() => { valid(): boolean }) & {
    readonly iva_pct: () => { value(): number | null };
  };

  readonly wizardStep = signal<1 | 2>(1);

  readonly sucursalId = linkedSignal(() => this.borrador?.sucursal_id ?? '');
  readonly sucursal = computed(() => this.sucursales().find(({ id }) => id === this.sucursalId()));
  readonly sucursalMonedaBase = computed(() => this.sucursal()?.moneda || 'MXN');
  readonly inventariosSucursal = lectura({
    de: () => this.sucursalId() || undefined,
    pide: (id) => this.api.getInventariosSucursal(id).pipe(map((r) => r.inventarios)),
    inicial: [],
  }).valor;

  readonly moneda = linkedSignal(() => this.borrador?.moneda ?? 'MXN');
  readonly enMonedaBase = computed(() => this.moneda() === this.sucursalMonedaBase());
  readonly monedasDisponibles = computed(() => {
    const base = this.sucursalMonedaBase();
    const todas = [base, ...monedasConTasa(this.consulta.tasasCambio(), base)];
    return todas.includes(this.moneda()) ? todas : [...todas, this.moneda()];
  });

  readonly lineas = linkedSignal<LineaDocumento[]>(() =>
    (this.borrador?.lineas ?? []).map((linea) =>
      lineaGuardada(linea, this.borrador!.moneda, this.conDescuento),
    ),
  );
  readonly ivaPctDefault = computed(() => this.datos.iva_pct().value() ?? IVA_PCT);

  readonly proyectoId = linkedSignal(() => this.borrador?.proyecto_id ?? '');
  readonly proyectoNombre = computed(
    () => this.consulta.proyectos().find(({ id }) => id === this.proyectoId())?.nombre ?? '',
  );
  readonly formaPagoSat = linkedSignal(
    () => this.borrador?.forma_pago_sat || (this.#esMexico() ? '' : FORMA_POR_DEFINIR),
  );
  readonly notas = linkedSignal(() => this.borrador?.notas ?? '');

  readonly puedeAvanzarPaso1 = computed(
    () =>
      !!this.sucursalId() &&
      this.datos().valid() &&
      this.lineas().length > 0 &&
      this.lineas().every(esLegible),
  );

  constructor() {
    // The branches may arrive after the editor has opened.
    const preseleccion = computed(() => {
      const fija = this.#fija();
      return this.sucursales().find(({ id }) => !fija || id === fija)?.id;
    });
    effect(() => {
      const id = preseleccion();
      if (id && !untracked(this.sucursalId)) untracked(() => this.onSucursalChange(id));
    });
  }

  /** Another branch works in its own currency. */
  onSucursalChange(id: string): void {
    this.sucursalId.set(id);
    this.onMonedaChange(this.sucursalMonedaBase());
  }

  onMonedaChange(moneda: string): void {
    this.moneda.set(moneda);
  }

  agregarServicio(): void {
    const servicio = nuevaLineaServicio(this.ivaPctDefault(), this.moneda());
    this.lineas.update((lineas) => [...lineas, calcularLinea(servicio, this.conDescuento)]);
  }

  pickProyecto({ id }: Pick<ProyectoElegible, 'id'>): void {
    this.proyectoId.set(id);
  }
}
