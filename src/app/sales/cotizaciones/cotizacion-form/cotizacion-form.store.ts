import { Injectable, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { form, max, required } from '@angular/forms/signals';
import { map } from 'rxjs';
import { EmpresaContextService } from '../../../core/empresa/empresa-context.service';
import { lectura } from '../../../core/http/lectura';
import { factorConversion, monedasConTasa } from '../../../core/referencias/tipo-cambio';
import { SucursalContextService } from '../../../core/sucursal/sucursal-context.service';
import { redondearCentavos } from '../../../core/ui/monto';
import type { NuevaCotizacion } from '../../data/cotizacion';
import { CotizacionesService } from '../../data/cotizaciones.service';
import type { Entidad, ProyectoElegible } from '../../line-editor/cliente-proyecto-facturacion.component';
import { ConsultaDocumento } from '../../line-editor/consulta-documento';
import { creditoCliente } from '../../line-editor/credito-cliente';
import { LectorCodigosService } from '../../line-editor/lector-codigos.service';
import { calcularLinea, cambiarMoneda, esLegible, totalesVenta } from '../../line-editor/line-totals';
import { lineaParaEnviar, nuevaLineaServicio } from '../../line-editor/linea-documento';
import type { LineaDocumento } from '../../line-editor/linea-documento';
import { lineaGuardada } from '../../line-editor/linea-guardada';
import { CotizacionesStore } from '../cotizaciones.store';

const SIN_FORMA_SAT = '99';

/** The quote being written: a new one, or the draft that is selected. */
@Injectable()
export class CotizacionFormStore {
  readonly #api = inject(CotizacionesService);
  readonly #store = inject(CotizacionesStore);
  readonly #consulta = inject(ConsultaDocumento);
  readonly #lector = inject(LectorCodigosService);
  readonly #fija = inject(SucursalContextService).sucursalFija;
  readonly #esMexico = inject(EmpresaContextService).esMexico;
  /** What is written over; null for a new quote. */
  readonly #borrador = this.#store.selected();

  readonly saving = this.#store.guardar.ocupado;
  readonly wizardStep = signal<1 | 2>(1);
  readonly editando = this.#borrador !== null;

  readonly sucursalId = signal(this.#borrador?.sucursal_id ?? '');
  readonly #sucursal = computed(() => this.#store.sucursales().find(({ id }) => id === this.sucursalId()));
  readonly nombreSucursal = computed(() => this.#sucursal()?.nombre ?? this.#borrador?.nombre_sucursal ?? '');
  readonly monedaBase = computed(() => this.#sucursal()?.moneda || 'MXN');
  readonly inventarios = lectura({
    de: () => this.sucursalId() || undefined,
    pide: (id) => this.#api.getInventariosSucursal(id).pipe(map((r) => r.inventarios)),
    inicial: [],
  }).valor;

  readonly moneda = signal(this.#borrador?.moneda ?? 'MXN');
  readonly monedasDisponibles = computed(() => {
    const base = this.monedaBase();
    const todas = [base, ...monedasConTasa(this.#consulta.tasasCambio(), base)];
    return todas.includes(this.moneda()) ? todas : [...todas, this.moneda()];
  });
  /** What one unit of the quote's currency is worth in the branch's; null without a rate. */
  readonly tasaActual = computed(() =>
    factorConversion(this.#consulta.tasasCambio(), this.moneda(), this.monedaBase()),
  );

  readonly datos = form(
    signal<{ iva_pct: number | null; fecha_vencimiento: string }>({
      iva_pct: this.#borrador?.iva_pct ?? 16,
      fecha_vencimiento: this.#borrador?.fecha_vencimiento?.slice(0, 10) ?? '',
    }),
    (campos) => {
      required(campos.iva_pct);
      max(campos.iva_pct, 100);
      required(campos.fecha_vencimiento);
    },
  );
  readonly lineas = signal<LineaDocumento[]>(
    (this.#borrador?.lineas ?? []).map((linea) => lineaGuardada(linea, this.moneda(), true)),
  );
  /** Its subtotal is net of the discounts. */
  readonly totales = computed(() => {
    const { subtotal, descuento, iva } = totalesVenta(this.lineas());
    const neto = redondearCentavos(subtotal - descuento);
    return { subtotal: neto, iva, total: redondearCentavos(neto + iva) };
  });

  readonly clienteId = signal(this.#borrador?.cliente_id ?? '');
  readonly clienteNombre = signal(this.#borrador?.nombre_cliente ?? '');
  readonly proyectoId = signal(this.#borrador?.proyecto_id ?? '');
  readonly proyectoNombre = computed(
    () => this.#consulta.proyectos().find(({ id }) => id === this.proyectoId())?.nombre ?? '',
  );
  readonly credito = creditoCliente(this.clienteId, this.moneda);
  readonly formaPagoSat = linkedSignal(
    () => this.#borrador?.forma_pago_sat ?? (this.#esMexico() ? '' : SIN_FORMA_SAT),
  );
  readonly notas = signal(this.#borrador?.notas ?? '');

  readonly #legible = computed(() => this.lineas().every(esLegible));
  readonly puedeAvanzarPaso1 = computed(
    () => !!this.sucursalId() && this.datos().valid() && this.lineas().length > 0 && this.#legible(),
  );
  /** What "Guardar borrador" still waits for. */
  readonly camposFaltantes = computed(() => {
    const nombre = (clave: string) => this.#store.texto(`COTIZACIONES.${clave}`).replace(/\s*\*\s*$/, '');
    return [
      !this.sucursalId() && nombre('FORM_SUCURSAL'),
      !this.clienteId() && nombre('FORM_CLIENTE'),
      !this.datos.fecha_vencimiento().value() && nombre('FORM_VENCIMIENTO'),
      !this.lineas().length && nombre('LINEAS'),
      !this.formaPagoSat() && this.#store.texto('COTIZACIONES.FORMA_PAGO'),
    ].filter((falta): falta is string => !!falta);
  });
  readonly formValid = computed(() => this.puedeAvanzarPaso1() && !this.camposFaltantes().length);

  constructor() {
    if (this.#borrador?.es_credito) this.credito.elegido.set(true);
    // The branches may arrive after the editor has opened.
    const preseleccion = computed(
      () =>
        (this.#store.sucursales().find(({ id }) => id === this.#fija()) ?? this.#store.sucursales()[0])?.id,
    );
    effect(() => {
      const id = preseleccion();
      if (id && !untracked(this.sucursalId)) untracked(() => this.onSucursalChange(id));
    });
  }

  /** Another branch sells in its own currency. */
  onSucursalChange(id: string): void {
    this.sucursalId.set(id);
    this.onMonedaChange(this.monedaBase());
  }

  /** Products take their own price in the new currency; services keep theirs. */
  onMonedaChange(moneda: string): void {
    this.moneda.set(moneda);
    const tasas = this.#consulta.tasasCambio();
    this.lineas.update((lineas) => lineas.map((linea) => cambiarMoneda(linea, tasas, moneda)));
  }

  agregarServicio(): void {
    const servicio = nuevaLineaServicio(this.datos.iva_pct().value() ?? 16, this.moneda());
    this.lineas.update((lineas) => [...lineas, calcularLinea(servicio, true)]);
  }

  pickCliente({ id, nombre }: Pick<Entidad, 'id' | 'nombre'>): void {
    this.clienteId.set(id);
    this.clienteNombre.set(nombre);
  }

  pickProyecto({ id }: Pick<ProyectoElegible, 'id'>): void {
    this.proyectoId.set(id);
  }

  guardar(): void {
    if (this.wizardStep() === 1) {
      void this.#avanzar();
      return;
    }
    if (!this.formValid()) return;
    this.#store.guardar.enviar({
      id: this.#borrador?.id ?? null,
      cuerpo: this.#cuerpo(),
      sesion: this.#store.sesion(),
    });
  }

  /** Products leave the screen with the first step: the codes just read come in before. */
  async #avanzar(): Promise<void> {
    if (!(await this.#lector.todosDentro())) return this.#store.avisar('LINEAS.SCAN_MISSING', 'falla');
    if (this.puedeAvanzarPaso1()) this.wizardStep.set(2);
  }

  #cuerpo(): NuevaCotizacion {
    const { iva_pct, fecha_vencimiento } = this.datos().value();
    return {
      sucursal_id: this.sucursalId(),
      cliente_id: this.clienteId(),
      proyecto_id: this.proyectoId() || null,
      moneda: this.moneda(),
      es_credito: this.credito.elegido(),
      forma_pago_sat: this.formaPagoSat(),
      iva_pct: iva_pct ?? 0,
      notas: this.notas() || null,
      fecha_vencimiento,
      lineas: this.lineas().map((linea) => ({
        ...lineaParaEnviar(linea),
        descripcion: linea.descripcion || null,
        unidad: linea.unidad || null,
        clave_prod_serv: linea.clave_prod_serv || null,
        clave_unidad: linea.clave_unidad || null,
      })),
    };
  }
}
