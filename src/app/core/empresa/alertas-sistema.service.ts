import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { ruta } from '../http/ruta';
import { exigirToken } from '../sesion/exigir-token';

/** Something the system noticed by itself, such as a lot about to expire. */
export interface AlertaSistema {
  id: string;
  titulo: string;
  updated_at: string;
  /** Why its notice could not be sent. */
  motivo?: string;
}

@Injectable({ providedIn: 'root' })
export class AlertasSistemaService {
  readonly #http = inject(HttpClient);
  readonly #exigirToken = exigirToken();

  sinResolver() {
    this.#exigirToken();
    return this.#http.get<{ alertas: AlertaSistema[] }>(ruta`alertas/sin-resolver`);
  }

  fallidas() {
    this.#exigirToken();
    return this.#http.get<{ alertas: AlertaSistema[] }>(ruta`alertas/fallidas`);
  }

  resolver(id: string): Observable<unknown> {
    this.#exigirToken();
    return this.#http.post(ruta`alertas/${id}/resolver`, {});
  }

  getConfigBloqueo() {
    this.#exigirToken();
    return this.#http.get<{ alertas_bloqueadas: boolean }>(ruta`alertas/config-bloqueo`);
  }

  setConfigBloqueo(alertas_bloqueadas: boolean) {
    this.#exigirToken();
    return this.#http.put<{ alertas_bloqueadas: boolean }>(ruta`alertas/config-bloqueo`, {
      alertas_bloqueadas,
    });
  }
}
