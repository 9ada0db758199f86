/*
 * Reads, saves and tries out the notice settings, with one request for each.
 */
import { Injectable } from '@angular/core';
import { ruta } from '../../core/http/ruta';
import { ClienteConSesion } from '../../core/sesion/cliente-con-sesion';
import type { ConfigNotificaciones } from './config-notificaciones';

export interface PruebaSmtp {
  smtp_host: string;
  smtp_port: number;
  smtp_secure: boolean;
  smtp_user: string;
  smtp_pass: string;
  smtp_from_nombre?: string;
  smtp_from_email?: string;
  destination_email?: string;
}

/** The signed-in user's own notices. */
@Injectable({ providedIn: 'root' })
export class NotifConfigService extends ClienteConSesion {
  /**
   * The config can be null or lack fields, so the caller has to fill the gaps; CONFIG_INICIAL has
   * a value for each field.
   */
  get() {
    return this.http.get<{ config: Partial<ConfigNotificaciones> | null }>(ruta`notif-config`);
  }

  /** A null password keeps the stored one. */
  save(config: ConfigNotificaciones & { smtp_pass: string | null }) {
    return this.http.put<{ config: ConfigNotificaciones }>(ruta`notif-config`, config);
  }

  /**
   * The mail settings to try travel in the request, with the password as a plain string and never
   * null.
   */
  testSmtp(prueba: PruebaSmtp) {
    return this.http.post<{ message: string }>(ruta`notif-config/test`, prueba);
  }
}
