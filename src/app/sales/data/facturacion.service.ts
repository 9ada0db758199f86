import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { consulta } from '../../core/http/consulta';
import { ruta } from '../../core/http/ruta';
import { MOTIVOS_CANCELACION } from './factura';
import type { EstadoFactura, Factura, MotivoCancelacion } from './factura';

@Injectable({ providedIn: 'root' })
export class FacturacionService {
  readonly #http = inject(HttpClient);

  getFacturas(estado?: EstadoFactura): Observable<{ facturas: Factura[] }> {
    return this.#http.get<{ facturas: Factura[] }>(ruta`facturacion`, { params: consulta({ estado }) });
  }

  getFacturaPorId(id: string): Observable<{ factura: Factura }> {
    return this.#http.get<{ factura: Factura }>(ruta`facturacion/${id}`);
  }

  getFacturaPorVenta(ventaId: string): Observable<{ factura: Factura | null }> {
    return this.#http.get<{ factura: Factura | null }>(ruta`facturacion/venta/${ventaId}`);
  }

  /** The replacing invoice's UUID goes out only with the reason that needs it, whatever the form still holds. */
  cancelarFactura(
    id: string,
    motivo: MotivoCancelacion,
    uuidSustitucion?: string,
  ): Observable<{ factura: Factura }> {
    const requiere = MOTIVOS_CANCELACION.some((uno) => uno.clave === motivo && uno.requiereSustitucion);
    return this.#http.post<{ factura: Factura }>(ruta`facturacion/${id}/cancelar`, {
      motivo,
      uuid_sustitucion: requiere ? uuidSustitucion : undefined,
    });
  }

  descargarXml(id: string): Observable<Blob> {
    return this.#http.get(ruta`facturacion/${id}/xml`, { responseType: 'blob' });
  }

  reintentarPdf(id: string): Observable<{ pdf_url: string }> {
    return this.#http.post<{ pdf_url: string }>(ruta`facturacion/${id}/pdf/reintentar`, {});
  }
}
