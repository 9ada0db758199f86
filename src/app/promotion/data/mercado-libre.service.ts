/*
 * Requests for connecting a company to Mercado Libre: the credentials of its app, the linked
 * account, and the start and end of the link. It keeps no state, so callers hold on to the answers
 * themselves.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ruta } from '../../core/http/ruta';
import { ClienteConSesion } from '../../core/sesion/cliente-con-sesion';

/** The company's own app at the marketplace. */
export interface ConfigAppMercadoLibre {
  configurado: boolean;
  client_id: string | null;
}

export interface CuentaMercadoLibre {
  /** "activo": linked and usable. */
  estado: string;
  nickname?: string;
}

@Injectable({ providedIn: 'root' })
export class MercadoLibreService extends ClienteConSesion {
  getConfigApp() {
    return this.http.get<ConfigAppMercadoLibre>(ruta`mercado_libre/credenciales-app`);
  }

  /**
   * The answer has the same type as that of `getConfigApp`, which does not list the secret.
   */
  guardarCredencialesApp(client_id: string, client_secret: string) {
    return this.http.put<ConfigAppMercadoLibre>(ruta`mercado_libre/credenciales-app`, {
      client_id,
      client_secret,
    });
  }

  getCuenta() {
    return this.http.get<{ cuenta: CuentaMercadoLibre | null }>(ruta`mercado_libre/cuenta`);
  }

  /** The address of the marketplace's consent page. */
  iniciarConexion() {
    // This only fetches the address; taking the user there is left to the caller.
    return this.http.get<{ url: string }>(ruta`mercado_libre/oauth/connect`);
  }

  desconectar(): Observable<unknown> {
    return this.http.post(ruta`mercado_libre/oauth/disconnect`, {});
  }
}
