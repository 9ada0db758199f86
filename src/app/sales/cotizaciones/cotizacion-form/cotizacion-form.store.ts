import { Injectable, computed, inject, signal } from '@angular/core';
import { form, max, required } from '@angular/forms/signals';
import { factorConversion } from '../../../core/referencias/tipo-cambio';
import { redondearCentavos } from '../../../core/ui/monto';
import type { NuevaCotizacion } from '../../data/cotizacion';
import { CotizacionesService } from '../../data/cotizaciones.service';
import type { Entidad } from '../../line-editor/cliente-proyecto-facturacion.component';
import { creditoCliente } from '../../line-editor/credito-cliente';
import { DocumentoFormStore } from '../../line-editor/documento-form.store';
import { LectorCodigosService } from '../../line-editor/lector-codigos.service';
import { cambiarMoneda, totalesVenta } from '../../line-editor/line-totals';
import { lineaParaEnviar } from '../../line-editor/linea-documento';
import { CotizacionesStore } from '../cotizaciones.store';

/** The quote being written: a new one, or the draft that is selected. */
@Injectable()
export class CotizacionFormStore extends DocumentoFormStore {
  readonly #store = inject(CotizacionesStore);
  readonly #lector = inject(LectorCodigosService);
  protected override readonly api = inject(CotizacionesService);
  protected override readonly borrador = this.#store.selected();
  protected override readonly sucursales = this.#store.sucursales;
  protected override readonly conDescuento = true;

  readonly saving = this.#store.guardar.ocupado;
  readonly editando = this.borrador !== null;
  readonly nombreSucursal = computed(() => this.sucursal()?.nombre ?? this.borrador?.nombre_sucursal ?? '');
  /** What one unit of the quote's currency is worth in the branch's; null without a rate. */
  readonly tasaActual = computed(() =>
    factorConversion(this.consulta.tasasCambio(), this.moneda(), this.sucursalMonedaBase()),
  );

  override readonly datos = form(
    signal<{ iva_pct: number | null; fecha_vencimiento: string }>({
      iva_pct: this.borrador?.iva_pct ?? 16,
      fecha_vencimiento: this.borrador?.fecha_vencimiento?.slice(0, 10) ?? '',
    }),
    (campos) => {
      required(campos.iva_pct);
      max(campos.iva_pct, 100);
      required(campos.fecha_vencimiento);
    },
  );
  /** Its subtotal is net of the discounts. */
  readonly totales = computed(() => {
    const { subtotal, descuento, iva } = totalesVenta(this.lineas());
    const neto = redondearCentavos(subtotal - descuento);
    return { subtotal: neto, iva, total: redondearCentavos(neto + iva) };
  });

  readonly clienteId = signal(this.borrador?.cliente_id ?? '');
  readonly clienteNombre = signal(this.borrador?.nombre_cliente ?? '');
  readonly credito = creditoCliente(this.clienteId, this.moneda);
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
    super();
    if (this.borrador?.es_credito) this.credito.elegido.set(true);
  }

  /** Products take their own price in the new currency; services keep theirs. */
  override onMonedaChange(moneda: string): void {
    super.onMonedaChange(moneda);
    const tasas = this.consulta.tasasCambio();
    this.lineas.update((lineas) => lineas.map((linea) => cambiarMoneda(linea, tasas, moneda)));
  }

  pickCliente({ id, nombre }: Pick<Entidad, 'id' | 'nombre'>): void {
    this.clienteId.set(id);
    this.clienteNombre.set(nombre);
  }

  guardar(): void {
    if (this.wizardStep() === 1) {
      void this.#avanzar();
      return;
    }
    if (!this.formValid()) return;
    this.#store.guardar.enviar({
      id: this.borrador?.id ?? null,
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
