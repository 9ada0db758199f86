import { Injectable, inject, signal } from '@angular/core';
import { map } from 'rxjs';
import { lectura } from '../../../core/http/lectura';
import type { Factura } from '../../data/factura';
import { FacturacionService } from '../../data/facturacion.service';
import { VentasStore } from '../ventas.store';

/** The invoice of the open sale. */
@Injectable()
export class FacturaVentaStore {
  readonly #api = inject(FacturacionService);
  readonly #ventas = inject(VentasStore);

  readonly #factura = lectura<string, Factura | null>({
    de: () => this.#ventas.ventaDetalle()?.id,
    pide: (id) => this.#api.getFacturaPorVenta(id).pipe(map((r) => r.factura)),
    inicial: null,
  });
  readonly factura = this.#factura.valor;
  readonly cargando = this.#factura.cargando;

  readonly showCancelarFactura = signal(false);

  conPdf(factura: Factura): void {
    if (factura.id === this.factura()?.id) this.factura.set(factura);
  }

  cancelada(factura: Factura): void {
    const venta = this.#ventas.ventaDetalle();
    this.factura.set(factura);
    if (venta) this.#ventas.actualizarDetalle({ id: venta.id, facturada: false });
    this.showCancelarFactura.set(false);
    this.#ventas.showSuccess('VENTAS.INVOICE_CANCELED_OK');
  }
}
