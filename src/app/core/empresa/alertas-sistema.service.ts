import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ruta } from '../http/ruta';
import { ClienteConSesion } from '../sesion/cliente-con-sesion';

/** Something the system noticed by itself, such as a lot about to expire. */
export interface AlertaSistema {
  id: string;
  titulo: string;
  updated_at: string;
  /** Why its notice could not be sent. */
  motivo?: string;
}

@Injectable({ providedIn: 'root' })
export class AlertasSistemaService extends ClienteConSesion {
  sinResolver() {
    return this.http.get<{ alertas: AlertaSistema[] }>(ruta`alertas/sin-resolver`);
  }

  fallidas() {
    return this.http.get<{ alertas: AlertaSistema[] }>(ruta`alertas/fallidas`);
  }

  resolver(id: string): Observable<unknown> {
    return this.http.post(ruta`alertas/${id}/resolver`, {});
  }

  getConfigBloqueo() {
    return this.http.get<{ alertas_bloqueadas: boolean }>(ruta`alertas/config-bloqueo`);
  }

  setConfigBloqueo(alertas_bloqueadas: boolean) {
    return this.http.put<{ alertas_bloqueadas: boolean }>(ruta`alertas/config-bloqueo`, {
      alertas_bloqueadas,
    });
  }
}
