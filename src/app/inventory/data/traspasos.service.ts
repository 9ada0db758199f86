import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { consulta } from '../../core/http/consulta';
import { conClave } from '../../core/http/intento';
import { ruta } from '../../core/http/ruta';
import { ClienteConSesion } from '../../core/sesion/cliente-con-sesion';
import type {
  AccionResolverLinea,
  EstadoTraspaso,
  LineaTraspaso,
  NuevoTraspaso,
  Traspaso,
  TraspasoConLineas,
} from './traspaso';

export interface FiltrosTraspasos {
  estado?: EstadoTraspaso | '';
  /** As origin or as destination. */
  inventario_id?: string;
  limit?: number;
  offset?: number;
}

@Injectable({ providedIn: 'root' })
export class TraspasosService extends ClienteConSesion {
  /** Newest first. */
  listarTraspasos(filtros: FiltrosTraspasos = {}): Observable<{ rows: Traspaso[] }> {
    const { estado, inventario_id, limit, offset } = filtros;
    const params = consulta({ estado, inventario_id, limit, offset });
    return this.http.get<{ rows: Traspaso[] }>(ruta`traspasos`, { params });
  }

  getTraspaso(id: string): Observable<TraspasoConLineas> {
    return this.http.get<TraspasoConLineas>(ruta`traspasos/${id}`);
  }

  /** Makes a draft whose lines are matched with the destination's products. */
  crearTraspaso(datos: NuevoTraspaso, clave?: string): Observable<TraspasoConLineas> {
    return this.http.post<TraspasoConLineas>(ruta`traspasos`, datos, conClave(clave));
  }

  resolverLinea(
    id: string,
    lineaId: string,
    accion: AccionResolverLinea,
  ): Observable<{ linea: LineaTraspaso }> {
    return this.http.post<{ linea: LineaTraspaso }>(ruta`traspasos/${id}/lineas/${lineaId}/resolver`, {
      accion,
    });
  }

  /** Moves the stock of the lines that are ready. Confirming again moves nothing more. */
  confirmarTraspaso(id: string): Observable<unknown> {
    return this.http.post(ruta`traspasos/${id}/confirmar`, {});
  }

  cancelarTraspaso(id: string): Observable<unknown> {
    return this.http.post(ruta`traspasos/${id}/cancelar`, {});
  }
}
