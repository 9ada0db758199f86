import { Injectable, computed, inject, signal } from '@angular/core';
import { map } from 'rxjs';
import type { Observable } from 'rxjs';
import { AlertService } from '../../../core/avisos/alert.service';
import { descargar } from '../../../core/archivos/descargar';
import { enlaceWeb } from '../../../core/http/enlace';
import { mensajeDe } from '../../../core/http/error';
import { lectura } from '../../../core/http/lectura';
import { Comando } from '../../../core/http/comando';
import type { Factura } from '../../data/factura';
import { FacturacionService } from '../../data/facturacion.service';
import { conPaciencia } from '../../../core/http/paciencia';
import { VentasStore } from '../ventas.store';

/** The invoice of the open sale. */
@Injectable()
export class FacturaVentaStore {
  readonly #api = inject(FacturacionService);
  readonly #ventas = inject(VentasStore);
  readonly #alerta = inject(AlertService);
  readonly #xml = new Comando();
  readonly #pdf = new Comando();

  readonly #factura = lectura<string, Factura | null>({
    de: () => this.#ventas.ventaDetalle()?.id,
    pide: (id) => this.#api.getFacturaPorVenta(id).pipe(map((r) => r.factura)),
    inicial: null,
  });
  readonly factura = this.#factura.valor;
  readonly cargando = this.#factura.cargando;
  readonly pdfUrl = computed(() => enlaceWeb(this.factura()?.pdf_url));

  readonly showCancelarFactura = signal(false);
  readonly descargandoXml = this.#xml.ocupado;
  readonly reintentandoPdf = this.#pdf.ocupado;

  cancelada(factura: Factura, ventaId: string): void {
    this.factura.set(factura);
    this.#ventas.actualizarDetalle({ id: ventaId, facturada: false });
    this.showCancelarFactura.set(false);
    this.#ventas.showSuccess('VENTAS.INVOICE_CANCELED_OK');
  }

  descargarXmlFactura(): void {
    this.#pedir(
      this.#xml,
      'No se pudo descargar el XML.',
      ({ id }) => this.#api.descargarXml(id),
      (xml, { folio }) => descargar(xml, `${folio}.xml`),
    );
  }

  reintentarPdfFactura(): void {
    this.#pedir(
      this.#pdf,
      'No se pudo regenerar el PDF.',
      ({ id }) => this.#api.reintentarPdf(id),
      ({ pdf_url }, factura) => this.factura.set({ ...factura, pdf_url }),
    );
  }

  #pedir<T>(
    comando: Comando,
    textoError: string,
    pide: (factura: Factura) => Observable<T>,
    hecho: (respuesta: T, factura: Factura) => void,
  ): void {
    const factura = this.factura();
    if (!factura) return;
    comando
      .correr(() => pide(factura).pipe(conPaciencia()))
      .subscribe({
        next: (respuesta) => hecho(respuesta, factura),
        error: (error) => this.#alerta.setMessageAlert(mensajeDe(error, textoError), 'falla'),
      });
  }
}
