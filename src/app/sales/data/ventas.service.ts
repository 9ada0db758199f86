import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { consulta } from '../../core/http/consulta';
import { conClave } from '../../core/http/intento';
import { conNumeros } from '../../core/http/numeros';
import { ruta } from '../../core/http/ruta';
import { ProductosVendibles } from './productos-vendibles';
import type {
  DatosFacturacionVenta,
  Devolucion,
  FiltrosVentas,
  NuevaVenta,
  Venta,
  VentaConLineas,
} from './venta';

type RespuestaVenta = Observable<{ venta: VentaConLineas }>;

const importes = <T>() =>
  conNumeros<T>(
    'subtotal',
    'descuento_total',
    'iva_total',
    'total',
    'monto_recibido',
    'cantidad',
    'cantidad_devuelta',
    'precio_unitario',
    'descuento_pct',
    'iva_pct',
    'total_linea',
  );

@Injectable({ providedIn: 'root' })
export class VentasService extends ProductosVendibles {
  protected override readonly recurso = 'ventas';

  getVentas(filtros: FiltrosVentas = {}): Observable<{ ventas: Venta[] }> {
    const { sucursal_id, estado, cliente_id, fecha_inicio, fecha_fin } = filtros;
    return this.http
      .get<{ ventas: Venta[] }>(ruta`ventas`, {
        params: consulta({ sucursal_id, estado, cliente_id, fecha_inicio, fecha_fin }),
      })
      .pipe(importes());
  }

  getOneVenta(id: string): RespuestaVenta {
    return this.http.get<{ venta: VentaConLineas }>(ruta`ventas/${id}`).pipe(importes());
  }

  /** Stores a draft. Sent again under the same `clave`, because its answer was lost, it gives the same draft. */
  createVenta(venta: NuevaVenta, clave?: string): RespuestaVenta {
    return this.http.post<{ venta: VentaConLineas }>(ruta`ventas`, venta, conClave(clave)).pipe(importes());
  }

  /** `turnoCajaId` is the branch's open shift for a cash sale, else null. */
  confirmarVenta(id: string, turnoCajaId: string | null): RespuestaVenta {
    return this.#cambiar(ruta`ventas/${id}/confirmar`, { turno_caja_id: turnoCajaId });
  }

  pagarVenta(id: string): RespuestaVenta {
    return this.#cambiar(ruta`ventas/${id}/pagar`, {});
  }

  cancelarVenta(id: string): RespuestaVenta {
    return this.#cambiar(ruta`ventas/${id}/cancelar`, {});
  }

  /** Refused with status 404 when the sale is gone, 409 when its state allows no return. */
  devolverVenta(id: string, devolucion: Devolucion, clave?: string): RespuestaVenta {
    return this.#cambiar(ruta`ventas/${id}/devolver`, devolucion, clave);
  }

  marcarFacturada(id: string, facturada: boolean): RespuestaVenta {
    return this.#cambiar(ruta`ventas/${id}/facturada`, { facturada });
  }

  guardarFacturacion(
    id: string,
    datos: DatosFacturacionVenta,
  ): Observable<{ facturacion: DatosFacturacionVenta }> {
    return this.http.post<{ facturacion: DatosFacturacionVenta }>(ruta`ventas/${id}/facturacion`, datos);
  }

  /** Without an address the receipt goes to the sale's customer. */
  enviarTicket(id: string, email?: string): Observable<unknown> {
    return this.http.post(ruta`ventas/${id}/enviar-ticket`, { email });
  }

  #cambiar(direccion: string, cuerpo: object, clave?: string): RespuestaVenta {
    return this.http.patch<{ venta: VentaConLineas }>(direccion, cuerpo, conClave(clave)).pipe(importes());
  }
}
