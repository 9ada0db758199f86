import { Injectable, computed, inject, signal } from '@angular/core';
import { form, max, min, required } from '@angular/forms/signals';
import { map } from 'rxjs';
import { lectura } from '../../../core/http/lectura';
import { hoyLocal } from '../../../core/ui/formatos';
import type { Entidad } from '../../../sales/line-editor/cliente-proyecto-facturacion.component';
import { DocumentoFormStore } from '../../../sales/line-editor/documento-form.store';
import { calcularLinea, totalesVenta } from '../../../sales/line-editor/line-totals';
import { lineaParaEnviar } from '../../../sales/line-editor/linea-documento';
import type { NuevaOrdenCompra } from '../../data/orden-compra';
import { OrdenCompraService } from '../../data/orden-compra.service';
import { ProveedorService } from '../../data/proveedor.service';
import { OrdenCompraStore } from '../orden-compra.store';

/** The order being written: a new one, or the draft that is open. */
@Injectable()
export class OrdenFormStore extends DocumentoFormStore {
  readonly #proveedores = inject(ProveedorService);
  readonly #store = inject(OrdenCompraStore);
  protected override readonly api = inject(OrdenCompraService);
  protected override readonly borrador = this.#store.detalleOC();
  protected override readonly sucursales = this.#store.sucursales;
  protected override readonly conDescuento = false;

  readonly saving = this.#store.guardar.ocupado;
  readonly editando = this.borrador !== null;
  readonly nombreSucursal = computed(() => this.sucursal()?.nombre ?? this.borrador?.sucursal_nombre ?? '');
  override readonly sucursalMonedaBase = computed(
    () => this.sucursal()?.moneda || this.borrador?.sucursal_moneda || 'MXN',
  );

  override readonly datos = form(
    signal<{ iva_pct: number | null; fecha_entrega: string; tasa_cambio: number | null }>({
      iva_pct: this.borrador?.iva_pct ?? 16,
      fecha_entrega: this.borrador ? (this.borrador.fecha_entrega_est?.slice(0, 10) ?? '') : hoyLocal(),
      tasa_cambio: this.borrador?.tasa_cambio ?? 1,
    }),
    (campos) => {
      required(campos.iva_pct);
      max(campos.iva_pct, 100);
      required(campos.fecha_entrega);
      min(campos.tasa_cambio, 0.0001);
      required(campos.tasa_cambio, { when: () => !this.enMonedaBase() });
    },
  );
  readonly totales = computed(() => totalesVenta(this.lineas()));

  readonly proveedores = lectura({
    de: () => true,
    pide: () =>
      this.#proveedores
        .getProveedores()
        .pipe(
          map((r) =>
            r.proveedores
              .filter(({ activo }) => activo)
              .map(({ id, nombre_comercial, email }): Entidad => ({ id, nombre: nombre_comercial, email })),
          ),
        ),
    inicial: [],
  }).valor;
  readonly proveedor = signal<Pick<Entidad, 'id' | 'nombre'> | null>(
    this.borrador && { id: this.borrador.proveedor_id, nombre: this.borrador.proveedor_nombre },
  );
  readonly esCredito = signal(this.borrador?.es_credito ?? false);
  /** Why the order can't be saved yet; "" when it can. */
  readonly falta = computed(() => {
    if (!this.sucursalId() || !this.proveedor()) return this.#store.texto('OC.FALTA_PROVEEDOR');
    if (!this.lineas().length) return this.#store.texto('OC.FALTA_LINEA');
    if (!this.formaPagoSat()) return this.#store.texto('OC.FALTA_FORMA_PAGO');
    if (!this.datos.fecha_entrega().value()) return this.#store.texto('OC.FALTA_ENTREGA');
    return '';
  });

  aplicarIva(): void {
    const iva_pct = this.datos.iva_pct().value() ?? 0;
    this.lineas.update((lineas) => lineas.map((linea) => calcularLinea({ ...linea, iva_pct }, false)));
  }

  save(): void {
    if (this.wizardStep() === 1) {
      if (this.puedeAvanzarPaso1()) this.wizardStep.set(2);
      return;
    }
    if (this.falta()) return this.#store.avisar(this.falta(), 'falla');
    if (!this.puedeAvanzarPaso1()) return;
    this.#store.guardar.enviar({
      id: this.borrador?.id ?? null,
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
