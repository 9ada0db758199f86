import { Injectable, computed, inject, linkedSignal, signal } from '@angular/core';
import { Subject, map } from 'rxjs';
import { EmpresaContextService } from '../../core/empresa/empresa-context.service';
import { lectura } from '../../core/http/lectura';
import { EFECTIVO, FORMA_POR_DEFINIR } from '../../core/referencias/catalogos-sat';
import { factorConversion, monedasConTasa } from '../../core/referencias/tipo-cambio';
import { redondearCentavos } from '../../core/ui/monto';
import type { NuevaVenta } from '../data/venta';
import { VentasService } from '../data/ventas.service';
import type { Entidad, ProyectoElegible } from '../line-editor/cliente-proyecto-facturacion.component';
import { creditoCliente } from '../line-editor/credito-cliente';
import { LectorCodigosService } from '../line-editor/lector-codigos.service';
import { lineaParaEnviar, nuevaLineaServicio } from '../line-editor/linea-documento';
import type { LineaDocumento } from '../line-editor/linea-documento';
import { calcularLinea, cambiarMoneda, esLegible, totalesVenta } from '../line-editor/line-totals';
import { ConsultaStore } from './consulta.store';
import { TurnoStore } from './turno.store';
import { VentasStore } from './ventas.store';

/** The sale being captured: its fields, its totals and what it still lacks. */
@Injectable()
export class VentaFormStore {
  readonly #api = inject(VentasService);
  readonly #ventas = inject(VentasStore);
  readonly #turno = inject(TurnoStore);
  readonly #consulta = inject(ConsultaStore);
  readonly #lector = inject(LectorCodigosService);
  readonly #formaInicial = ((empresa) => () => (empresa.esMexico() ? EFECTIVO : FORMA_POR_DEFINIR))(
    inject(EmpresaContextService),
  );

  readonly wizardStep = signal<1 | 2>(1);
  /** From the first request of a sale until its last answer: nothing in the form changes meanwhile. */
  readonly saving = signal(false);
  /** The form is empty again for the next sale. */
  readonly limpiada = new Subject<void>();

  readonly formSucursalId = this.#ventas.formSucursalId;
  readonly #sucursal = computed(() =>
    this.#ventas.sucursales().find(({ id }) => id === this.formSucursalId()),
  );
  readonly nombreSucursalActual = computed(() => this.#sucursal()?.nombre ?? '');
  readonly sucursalMonedaBase = computed(() => this.#sucursal()?.moneda || 'MXN');
  readonly inventariosSucursal = lectura({
    de: () => this.formSucursalId() || undefined,
    pide: (id) => this.#api.getInventariosSucursal(id).pipe(map((r) => r.inventarios)),
    inicial: [],
  }).valor;

  /** Another branch: its own currency, and no line of the former one. */
  readonly formMoneda = linkedSignal({
    source: () => ({ sucursal: this.formSucursalId(), base: this.sucursalMonedaBase() }),
    computation: ({ base }) => base,
  });
  readonly lineas = linkedSignal<string, LineaDocumento[]>({
    source: this.formSucursalId,
    computation: () => [],
  });
  readonly monedasDisponibles = computed(() => {
    const base = this.sucursalMonedaBase();
    return [base, ...monedasConTasa(this.#consulta.tasasCambio(), base)];
  });
  readonly sinTasa = computed(
    () =>
      factorConversion(this.#consulta.tasasCambio(), this.formMoneda(), this.sucursalMonedaBase()) === null,
  );

  readonly formClienteId = signal('');
  readonly formClienteNombre = signal('');
  readonly formProyectoId = signal('');
  readonly formProyectoNombre = signal('');
  readonly formFormaPagoSat = linkedSignal<string>(this.#formaInicial);
  readonly formIvaPct = 16;
  readonly formNotas = signal('');
  readonly formRequiereFactura = signal(false);
  readonly formVentaRapida = signal(true);
  readonly formMontoRecibido = linkedSignal<string, number | null>({
    source: this.formSucursalId,
    computation: () => null,
  });

  readonly #credito = creditoCliente(this.formClienteId, this.formMoneda);
  readonly creditoCliente = this.#credito.saldos;
  readonly creditoNoDisponible = this.#credito.noDisponible;
  readonly formEsCredito = this.#credito.elegido;

  /** A code just read counts: its product is on the way. */
  readonly hayLineas = computed(() => this.lineas().length > 0 || this.#lector.hayAbiertos());
  readonly totales = computed(() => totalesVenta(this.lineas()));
  readonly enEfectivo = computed(() => this.formFormaPagoSat() === EFECTIVO);
  /** What goes back to the customer, or is still missing; null when nothing was typed or nothing is paid in cash. */
  readonly cambioCalculado = computed(() => {
    const recibido = this.formMontoRecibido();
    const cambio = redondearCentavos((recibido ?? NaN) - this.totales().total);
    if (!this.enEfectivo() || Number.isNaN(cambio)) return null;
    return { falta: cambio < 0, monto: Math.abs(cambio) };
  });

  /** No amount stands for another one than was meant. */
  readonly #legible = computed(
    () => this.lineas().every(esLegible) && !(this.enEfectivo() && Number.isNaN(this.formMontoRecibido())),
  );

  readonly puedeGuardar = computed(
    () =>
      !this.saving() &&
      !!this.formSucursalId() &&
      !!this.#turno.turnoActivo() &&
      this.hayLineas() &&
      !!this.formFormaPagoSat() &&
      this.#legible(),
  );
  /** Why the sale cannot be saved yet; a missing shift has its own place in the header. */
  readonly motivoGuardarDeshabilitado = computed(() => {
    if (this.saving()) return null;
    if (!this.formSucursalId()) return 'Elige una sucursal para continuar.';
    if (!this.#turno.turnoActivo()) return null;
    if (!this.hayLineas()) return 'Agrega al menos un producto o servicio a la venta.';
    if (!this.formFormaPagoSat()) return 'Elige la forma de pago para poder guardar.';
    if (!this.#legible()) return 'Corrige el importe marcado en rojo.';
    return null;
  });

  /** Opens an empty form, or says that no branch has an open shift. A sale still being saved comes back as it is. */
  openCreate(): void {
    if (this.saving()) return this.#ventas.mostrar('form');
    if (this.#ventas.cargandoSucursalesConCaja()) return;
    if (!this.#ventas.sucursalesParaVenta().length) {
      return this.#ventas.blockedMsg.mostrar('VENTAS.SHIFT_NONE_BLOCK');
    }
    this.resetForm();
    this.#ventas.mostrar('form');
  }

  irANuevaVentaEnSucursal(sucursalId: string): void {
    this.resetForm();
    this.#ventas.mostrar('form');
    this.formSucursalId.set(sucursalId);
  }

  onSucursalChange(sucursalId: string): void {
    this.formSucursalId.set(sucursalId);
    this.#turno.apertura.olvidar();
    this.#ventas.errorMsg.set('');
  }

  /** Products take their own price in the new currency; the rates are asked again for the next change. */
  onMonedaChange(moneda: string): void {
    this.formMoneda.set(moneda);
    this.lineas.update((lineas) =>
      lineas.map((linea) => cambiarMoneda(linea, this.#consulta.tasasCambio(), moneda)),
    );
    this.#consulta.loadTasas();
  }

  agregarServicio(): void {
    if (this.saving()) return;
    const servicio = nuevaLineaServicio(this.formIvaPct, this.formMoneda());
    this.lineas.update((lineas) => [...lineas, calcularLinea(servicio, true)]);
  }

  pickCliente({ id, nombre }: Entidad): void {
    this.formClienteId.set(id);
    this.formClienteNombre.set(nombre);
  }

  clearCliente(): void {
    this.pickCliente({ id: '', nombre: '' });
  }

  pickProyecto({ id, nombre }: Pick<ProyectoElegible, 'id' | 'nombre'>): void {
    this.formProyectoId.set(id);
    this.formProyectoNombre.set(nombre);
  }

  clearProyecto(): void {
    this.pickProyecto({ id: '', nombre: '' });
  }

  resetForm(): void {
    this.resetFormRapida();
    this.formSucursalId.set('');
    this.formFormaPagoSat.set(this.#formaInicial());
    this.formVentaRapida.set(true);
    this.#turno.apertura.olvidar();
    this.#ventas.successMsg.quitar();
  }

  /** Ready for the next customer: branch, currency and payment form stay. */
  resetFormRapida(): void {
    this.clearCliente();
    this.clearProyecto();
    this.formNotas.set('');
    this.formRequiereFactura.set(false);
    this.formMontoRecibido.set(null);
    this.lineas.set([]);
    this.wizardStep.set(1);
    this.#ventas.errorMsg.set('');
    this.limpiada.next();
  }

  ventaParaEnviar(): NuevaVenta {
    return {
      sucursal_id: this.formSucursalId(),
      cliente_id: this.formClienteId() || undefined,
      proyecto_id: this.formProyectoId() || undefined,
      es_credito: this.formEsCredito(),
      forma_pago_sat: this.formFormaPagoSat(),
      moneda: this.formMoneda(),
      iva_pct: this.formIvaPct,
      notas: this.formNotas() || undefined,
      requiere_factura: this.formRequiereFactura(),
      monto_recibido: this.enEfectivo() ? this.formMontoRecibido() : undefined,
      lineas: this.lineas().map(lineaParaEnviar),
    };
  }
}
