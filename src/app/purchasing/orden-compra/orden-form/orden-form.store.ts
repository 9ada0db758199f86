import { Injectable, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { form, max, min, required } from '@angular/forms/signals';
import { catchError, map, of } from 'rxjs';
import { EmpresaContextService } from '../../../core/empresa/empresa-context.service';
import { lectura } from '../../../core/http/lectura';
import { monedasConTasa } from '../../../core/referencias/tipo-cambio';
import { SucursalContextService } from '../../../core/sucursal/sucursal-context.service';
import { hoyLocal } from '../../../core/ui/formatos';
import type {
  Entidad,
  ProyectoElegible,
} from '../../../sales/line-editor/cliente-proyecto-facturacion.component';
import { ConsultaDocumento } from '../../../sales/line-editor/consulta-documento';
import { calcularLinea, esLegible, totalesVenta } from '../../../sales/line-editor/line-totals';
import { lineaParaEnviar, nuevaLineaServicio } from '../../../sales/line-editor/linea-documento';
import type { LineaDocumento } from '../../../sales/line-editor/linea-documento';
import { lineaGuardada } from '../../../sales/line-editor/linea-guardada';
import type { NuevaOrdenCompra } from '../../data/orden-compra';
import { OrdenCompraService } from '../../data/orden-compra.service';
import { ProveedorService } from '../../data/proveedor.service';
import { OrdenCompraStore } from '../orden-compra.store';

const SIN_FORMA_SAT = '99';

/** The order being written: a new one, or the draft that is open. */
@Injectable()
export class OrdenFormStore {
  readonly #api = inject(OrdenCompraService);
  readonly #proveedores = inject(ProveedorService);
  readonly #store = inject(OrdenCompraStore);
  readonly #consulta = inject(ConsultaDocumento);
  readonly #fija = inject(SucursalContextService).sucursalFija;
  readonly #esMexico = inject(EmpresaContextService).esMexico;
  /** What is written over; null for a new order. */
  readonly #borrador = this.#store.detalleOC();

  readonly saving = this.#store.guardar.ocupado;
  readonly wizardStep = signal<1 | 2>(1);
  readonly editando = this.#borrador !== null;

  readonly sucursalId = signal(this.#borrador?.sucursal_id ?? '');
  readonly #sucursal = computed(() => this.#store.sucursales().find(({ id }) => id === this.sucursalId()));
  readonly nombreSucursal = computed(() => this.#sucursal()?.nombre ?? this.#borrador?.sucursal_nombre ?? '');
  readonly sucursalMonedaBase = computed(
    () => this.#sucursal()?.moneda || this.#borrador?.sucursal_moneda || 'MXN',
  );
  readonly inventariosSucursal = lectura({
    de: () => this.sucursalId() || undefined,
    pide: (id) => this.#api.getInventariosSucursal(id).pipe(map((r) => r.inventarios)),
    inicial: [],
  }).valor;

  readonly moneda = signal(this.#borrador?.moneda ?? 'MXN');
  readonly monedasDisponibles = computed(() => {
    const base = this.sucursalMonedaBase();
    const todas = [base, ...monedasConTasa(this.#consulta.tasasCambio(), base)];
    return todas.includes(this.moneda()) ? todas : [...todas, this.moneda()];
  });
  readonly enMonedaBase = computed(() => this.moneda() === this.sucursalMonedaBase());

  readonly datos = form(
    signal<{ iva_pct: number | null; fecha_entrega: string; tasa_cambio: number | null }>({
      iva_pct: this.#borrador?.iva_pct ?? 16,
      fecha_entrega: this.#borrador ? (this.#borrador.fecha_entrega_est?.slice(0, 10) ?? '') : hoyLocal(),
      tasa_cambio: this.#borrador?.tasa_cambio ?? 1,
    }),
    (campos) => {
      required(campos.iva_pct);
      max(campos.iva_pct, 100);
      required(campos.fecha_entrega);
      min(campos.tasa_cambio, 0.0001);
      required(campos.tasa_cambio, { when: () => !this.enMonedaBase() });
    },
  );
  readonly lineas = signal<LineaDocumento[]>(
    (this.#borrador?.lineas ?? []).map((linea) => lineaGuardada(linea, this.moneda(), false)),
  );
  readonly totales = computed(() => totalesVenta(this.lineas()));

  readonly proveedores = lectura({
    de: () => true,
    pide: () =>
      this.#proveedores.getProveedores().pipe(
        map((r) =>
          r.proveedores
            .filter(({ activo }) => activo)
            .map(({ id, nombre_comercial, email }): Entidad => ({ id, nombre: nombre_comercial, email })),
        ),
        catchError(() => of([])),
      ),
    inicial: [],
  }).valor;
  readonly proveedor = signal<Pick<Entidad, 'id' | 'nombre'> | null>(
    this.#borrador && { id: this.#borrador.proveedor_id, nombre: this.#borrador.proveedor_nombre },
  );
  readonly proyectoId = signal(this.#borrador?.proyecto_id ?? '');
  readonly proyectoNombre = computed(
    () => this.#consulta.proyectos().find(({ id }) => id === this.proyectoId())?.nombre ?? '',
  );
  readonly esCredito = signal(this.#borrador?.es_credito ?? false);
  readonly formaPagoSat = linkedSignal(
    () => this.#borrador?.forma_pago_sat || (this.#esMexico() ? '' : SIN_FORMA_SAT),
  );
  readonly notas = signal(this.#borrador?.notas ?? '');

  readonly puedeAvanzarPaso1 = computed(
    () =>
      !!this.sucursalId() &&
      this.datos().valid() &&
      this.lineas().length > 0 &&
      this.lineas().every(esLegible),
  );
  /** Why the order can't be saved yet; "" when it can. */
  readonly falta = computed(() => {
    if (!this.sucursalId() || !this.proveedor()) return this.#store.texto('OC.FALTA_PROVEEDOR');
    if (!this.lineas().length) return this.#store.texto('OC.FALTA_LINEA');
    if (!this.formaPagoSat()) return this.#store.texto('OC.FALTA_FORMA_PAGO');
    if (!this.datos.fecha_entrega().value()) return this.#store.texto('OC.FALTA_ENTREGA');
    return '';
  });

  constructor() {
    // The branches may arrive after the editor has opened.
    const preseleccion = computed(() => {
      const sucursales = this.#store.sucursales();
      const fija = this.#fija();
      return (fija ? sucursales.find(({ id }) => id === fija) : sucursales[0])?.id;
    });
    effect(() => {
      const id = preseleccion();
      if (id && !untracked(this.sucursalId)) untracked(() => this.onSucursalChange(id));
    });
  }

  /** Another branch buys in its own currency; the prices agreed upon stay as they are. */
  onSucursalChange(id: string): void {
    this.sucursalId.set(id);
    this.moneda.set(this.sucursalMonedaBase());
  }

  agregarServicio(): void {
    const servicio = nuevaLineaServicio(this.datos.iva_pct().value() ?? 16, this.moneda());
    this.lineas.update((lineas) => [...lineas, calcularLinea(servicio, false)]);
  }

  aplicarIva(): void {
    const iva_pct = this.datos.iva_pct().value() ?? 0;
    this.lineas.update((lineas) => lineas.map((linea) => calcularLinea({ ...linea, iva_pct }, false)));
  }

  pickProyecto({ id }: Pick<ProyectoElegible, 'id'>): void {
    this.proyectoId.set(id);
  }

  save(): void {
    if (this.wizardStep() === 1) {
      if (this.puedeAvanzarPaso1()) this.wizardStep.set(2);
      return;
    }
    if (this.falta()) return this.#store.avisar(this.falta(), 'falla');
    if (!this.puedeAvanzarPaso1()) return;
    this.#store.guardar.enviar({
      id: this.#borrador?.id ?? null,
      orden: this.#orden(),
      sesion: this.#store.sesion(),
    });
  }

  #orden(): NuevaOrdenCompra {
    const { iva_pct, fecha_entrega, tasa_cambio } = this.datos().value();
    return {
      sucursal_id: this.sucursalId(),
      proveedor_id: this.proveedor()!.id,
      moneda: this.moneda(),
      es_credito: this.esCredito(),
      forma_pago_sat: this.formaPagoSat(),
      tasa_cambio: this.enMonedaBase() ? 1 : (tasa_cambio ?? 1),
      iva_pct: iva_pct ?? 0,
      notas: this.notas() || undefined,
      fecha_entrega_est: fecha_entrega,
      proyecto_id: this.proyectoId() || undefined,
      lineas: this.lineas().map((linea) => {
        const { descuento_pct: _, ...datos } = lineaParaEnviar(linea);
        return datos;
      }),
    };
  }
}
