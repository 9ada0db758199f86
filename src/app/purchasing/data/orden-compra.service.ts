/*
 * Carries purchase orders to and from the server, on top of the product calls inherited from
 * ProductosVendibles. Answers that hold orders pass through importes before a caller sees them,
 * and issuing, cancelling and linking a design share one PATCH helper. Callers that may repeat a
 * write pass a clave, which conClave turns into request options.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { consulta } from '../../core/http/consulta';
import { conClave } from '../../core/http/intento';
import { conNumeros } from '../../core/http/numeros';
import { ruta } from '../../core/http/ruta';
import { ProductosVendibles } from '../../sales/data/productos-vendibles';
import type {
  EstadoOrdenCompra,
  NuevaOrdenCompra,
  OrdenCompra,
  OrdenConLineas,
  Recepcion,
} from './orden-compra';

type RespuestaOrden = Observable<{ oc: OrdenConLineas }>;

/**
 * The names cover the number fields of an order and of its lines, so one list serves both. A new
 * amount has to be added here to be treated like the others. It is a function so that each call
 * can take the type of its own answer.
 */
const importes = <T>() =>
  conNumeros<T>(
    'subtotal',
    'iva_total',
    'total',
    'tasa_cambio',
    'iva_pct',
    'cantidad',
    'cantidad_recibida',
    'precio_unitario',
    'iva_linea',
    'total_linea',
  );

@Injectable({ providedIn: 'root' })
export class OrdenCompraService extends ProductosVendibles {
  protected override readonly recurso = 'orden-compra';

  getOCs(
    filtros: { estado?: EstadoOrdenCompra; sucursal_id?: string } = {},
  ): Observable<{ ocs: OrdenCompra[] }> {
    // Only these two filters are picked, so other properties of the object passed in never reach
    // the query.
    const { estado, sucursal_id } = filtros;
    return this.http
      .get<{ ocs: OrdenCompra[] }>(ruta`orden-compra`, { params: consulta({ estado, sucursal_id }) })
      .pipe(importes());
  }

  getOneOC(id: string): RespuestaOrden {
    return this.http.get<{ oc: OrdenConLineas }>(ruta`orden-compra/${id}`).pipe(importes());
  }

  createOC(orden: NuevaOrdenCompra, clave?: string): RespuestaOrden {
    return this.http
      .post<{ oc: OrdenConLineas }>(ruta`orden-compra`, orden, conClave(clave))
      .pipe(importes());
  }

  /**
   * The order goes whole, lines included, and not just what changed.
   */
  updateOC(id: string, orden: NuevaOrdenCompra, clave?: string): RespuestaOrden {
    return this.http
      .put<{ oc: OrdenConLineas }>(ruta`orden-compra/${id}`, orden, conClave(clave))
      .pipe(importes());
  }

  /**
   * Mail is sent unless the caller passes false.
   */
  emitirOC(id: string, enviarEmail = true, clave?: string): RespuestaOrden {
    return this.#cambiar(ruta`orden-compra/${id}/emitir`, { enviar_email: enviarEmail }, clave);
  }

  /**
   * Without the blob type HttpClient would try to parse the PDF as JSON and fail.
   */
  descargarPDF(id: string): Observable<Blob> {
    return this.http.get(ruta`orden-compra/${id}/pdf`, { responseType: 'blob' });
  }

  vincularDisenoPdf(id: string, token: string): RespuestaOrden {
    return this.#cambiar(ruta`orden-compra/${id}/diseno-pdf`, { token_publico: token });
  }

  /**
   * The browser writes the multipart header with its boundary, so no Content-Type may be set by
   * hand.
   */
  subirArchivoDisenoPdf(id: string, pdf: Blob): Observable<unknown> {
    const datos = new FormData();
    datos.append('archivo', pdf, 'diseno.pdf');
    return this.http.put(ruta`orden-compra/${id}/diseno-pdf/archivo`, datos);
  }

  /** Sent again under the same `clave`, because its answer was lost, it raises the stock only once. */
  recibirOC(id: string, recepciones: Recepcion[], clave?: string): RespuestaOrden {
    return this.http
      .post<{ oc: OrdenConLineas }>(ruta`orden-compra/${id}/recibir`, { recepciones }, conClave(clave))
      .pipe(importes());
  }

  cancelarOC(id: string, clave?: string): RespuestaOrden {
    return this.#cambiar(ruta`orden-compra/${id}/cancelar`, {}, clave);
  }

  #cambiar(direccion: string, cuerpo: object, clave?: string): RespuestaOrden {
    return this.http.patch<{ oc: OrdenConLineas }>(direccion, cuerpo, conClave(clave)).pipe(importes());
  }
}
