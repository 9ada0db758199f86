import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { conClave } from '../../core/http/intento';
import { ruta } from '../../core/http/ruta';
import { ClienteConSesion } from '../../core/sesion/cliente-con-sesion';
import type { DatosLote, EstadoLotes } from './lote';

@Injectable({ providedIn: 'root' })
export class LotesService extends ClienteConSesion {
  getLotes(inventarioId: string, productoId: string): Observable<EstadoLotes> {
    return this.http.get<EstadoLotes>(ruta`lotes/${inventarioId}/producto/${productoId}`);
  }

  activar(inventarioId: string, productoId: string): Observable<EstadoLotes> {
    return this.http.post<EstadoLotes>(ruta`lotes/${inventarioId}/producto/${productoId}/activar`, {});
  }

  /** Puts stock that belongs to no lot into new lots. */
  asignar(
    inventarioId: string,
    productoId: string,
    lotes: DatosLote[],
    clave?: string,
  ): Observable<EstadoLotes> {
    return this.http.post<EstadoLotes>(
      ruta`lotes/${inventarioId}/producto/${productoId}/asignar`,
      { lotes },
      conClave(clave),
    );
  }

  actualizar(
    inventarioId: string,
    productoId: string,
    loteId: string,
    datos: DatosLote,
  ): Observable<EstadoLotes> {
    return this.http.put<EstadoLotes>(
      ruta`lotes/${inventarioId}/producto/${productoId}/lote/${loteId}`,
      datos,
    );
  }
}
