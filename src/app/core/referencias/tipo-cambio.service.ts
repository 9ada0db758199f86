import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { consulta } from '../http/consulta';
import { conNumeros } from '../http/numeros';
import { ruta } from '../http/ruta';
import { ClienteConSesion } from '../sesion/cliente-con-sesion';
import type { TipoCambio } from './tipo-cambio';

@Injectable({ providedIn: 'root' })
export class TipoCambioService extends ClienteConSesion {
  /** The current rates, or those of one date ("yyyy-MM-dd"). */
  getTasas(fecha?: string): Observable<{ tasas: TipoCambio[] }> {
    return this.http
      .get<{ tasas: TipoCambio[] }>(ruta`tipo-cambio`, { params: consulta({ fecha }) })
      .pipe(conNumeros('tasa'));
  }

  /** Stores the rate of a pair for a date, in place of the one it had; without a date, for today. */
  upsertTasa(datos: Omit<TipoCambio, 'id'> & { fecha?: string }): Observable<{ tasa: TipoCambio }> {
    return this.http.post<{ tasa: TipoCambio }>(ruta`tipo-cambio/upsert`, datos).pipe(conNumeros('tasa'));
  }

  deleteTasa(id: string): Observable<unknown> {
    return this.http.delete(ruta`tipo-cambio/${id}`);
  }
}
