import { Injectable, computed, inject, signal } from '@angular/core';
import { map } from 'rxjs';
import { descargar } from '../../../core/archivos/descargar';
import { enlaceWeb } from '../../../core/http/enlace';
import { Envio } from '../../../core/http/envio';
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
  readonly pdfUrl = computed(() => enlaceWeb(this.factura()?.pdf_url));

  readonly showCancelarFactura = signal(false);
  readonly xml = new Envio({
    pide: ({ id }: Factura) => this.#api.descargarXml(id),
    hecho: (xml, { folio }) => descargar(xml, `${folio}.xml`),
    fallo: 'No se pudo descargar el XML.',
    alerta: true,
  });
  readonly pdf = new Envio({
    pide: ({ id }: Factura) => this.#api.reintentarPdf(id),
    hecho: ({ pdf_url }, factura) => this.factura.set({ ...factura, pdf_url }),
    fallo: 'No se pudo regenerar el PDF.',
    alerta: true,
  });

  cancelada(factura: Factura): void {
    const venta = this.#ventas.ventaDetalle();
    this.factura.set(factura);
    if (venta) this.#ventas.actualizarDetalle({ id: venta.id, facturada: false });
    this.showCancelarFactura.set(false);
    this.#ventas.showSuccess('VENTAS.INVOICE_CANCELED_OK');
  }
}
