import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { consulta } from '../../core/http/consulta';
import { conClave } from '../../core/http/intento';
import { conNumeros } from '../../core/http/numeros';
import { ruta } from '../../core/http/ruta';
import type {
  Cotizacion,
  CotizacionConLineas,
  CotizacionPublica,
  FiltrosCotizaciones,
  NuevaCotizacion,
} from './cotizacion';
import { ProductosVendibles } from './productos-vendibles';

type RespuestaCotizacion = Observable<{ cotizacion: CotizacionConLineas }>;

const importes = <T>() =>
  conNumeros<T>(
    'subtotal',
    'descuento_total',
    'iva_total',
    'total',
    'tasa_cambio',
    'cantidad',
    'precio_unitario',
    'descuento_pct',
    'iva_pct',
    'total_linea',
  );

@Injectable({ providedIn: 'root' })
export class CotizacionesService extends ProductosVendibles {
  protected override readonly recurso = 'cotizaciones';

  getCotizaciones(filtros: FiltrosCotizaciones = {}): Observable<{ cotizaciones: Cotizacion[] }> {
    const { sucursal_id, estado, cliente_id, fecha_inicio, fecha_fin } = filtros;
    return this.http
      .get<{ cotizaciones: Cotizacion[] }>(ruta`cotizaciones`, {
        params: consulta({ sucursal_id, estado, cliente_id, fecha_inicio, fecha_fin }),
      })
      .pipe(importes());
  }

  getOne(id: string): RespuestaCotizacion {
    return this.http.get<{ cotizacion: CotizacionConLineas }>(ruta`cotizaciones/${id}`).pipe(importes());
  }

  create(cotizacion: NuevaCotizacion, clave?: string): RespuestaCotizacion {
    return this.#enviar('POST', ruta`cotizaciones`, cotizacion, clave);
  }

  update(id: string, cotizacion: NuevaCotizacion, clave?: string): RespuestaCotizacion {
    return this.#enviar('PATCH', ruta`cotizaciones/${id}`, cotizacion, clave);
  }

  enviar(id: string, enviarEmail = true, clave?: string): RespuestaCotizacion {
    return this.#enviar('POST', ruta`cotizaciones/${id}/enviar`, { enviar_email: enviarEmail }, clave);
  }

  descargarPDF(id: string): Observable<Blob> {
    return this.http.get(ruta`cotizaciones/${id}/pdf`, { responseType: 'blob' });
  }

  cancelar(id: string, clave?: string): RespuestaCotizacion {
    return this.#enviar('POST', ruta`cotizaciones/${id}/cancelar`, {}, clave);
  }

  vincularDisenoPdf(id: string, token: string): RespuestaCotizacion {
    return this.#enviar('PATCH', ruta`cotizaciones/${id}/diseno-pdf`, { token_publico: token });
  }

  subirArchivoDisenoPdf(id: string, pdf: Blob): Observable<unknown> {
    const datos = new FormData();
    datos.append('archivo', pdf, 'diseno.pdf');
    return this.http.put(ruta`cotizaciones/${id}/diseno-pdf/archivo`, datos);
  }

  /** Makes a draft of a sale from an accepted quote, on credit as the quote was unless told otherwise. */
  convertirAVenta(
    id: string,
    opciones: { esCredito?: boolean; turnoCajaId?: string | null; clave?: string } = {},
  ): RespuestaCotizacion {
    const { esCredito, turnoCajaId = null, clave } = opciones;
    const cuerpo = { es_credito: esCredito, turno_caja_id: turnoCajaId };
    return this.#enviar('POST', ruta`cotizaciones/${id}/convertir`, cuerpo, clave);
  }

  getPublic(token: string): Observable<{ cotizacion: CotizacionPublica }> {
    return this.http
      .get<{ cotizacion: CotizacionPublica }>(ruta`public/cotizacion/${token}`)
      .pipe(importes());
  }

  aceptarPublic(token: string): Observable<unknown> {
    return this.http.post(ruta`public/cotizacion/${token}/aceptar`, {});
  }

  rechazarPublic(token: string, motivo?: string): Observable<unknown> {
    return this.http.post(ruta`public/cotizacion/${token}/rechazar`, { motivo });
  }

  #enviar(metodo: 'POST' | 'PATCH', direccion: string, body: object, clave?: string): RespuestaCotizacion {
    return this.http
      .request<{ cotizacion: CotizacionConLineas }>(metodo, direccion, { body, ...conClave(clave) })
      .pipe(importes());
  }
}
