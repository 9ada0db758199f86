/*
 * Reads, sets and disconnects the account for the prospect search, each with a single request to
 * the server.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ruta } from '../../core/http/ruta';
import { ClienteConSesion } from '../../core/sesion/cliente-con-sesion';

/** Through which account the prospect search runs. */
export interface EstadoApify {
  /** The company's own account is connected. */
  conectado: boolean;
  conectado_at: string | null;
  usando_default: boolean;
}

@Injectable({ providedIn: 'root' })
export class ApifyService extends ClienteConSesion {
  getEstado() {
    return this.http.get<EstadoApify>(ruta`apify/estado`);
  }

  guardarToken(api_token: string) {
    return this.http.put<EstadoApify>(ruta`apify/token`, { api_token });
  }

  /**
   * Unlike the other two calls this one gives no EstadoApify, so whoever needs the new state has
   * to ask getEstado for it.
   */
  desconectar(): Observable<unknown> {
    return this.http.post(ruta`apify/desconectar`, {});
  }
}
