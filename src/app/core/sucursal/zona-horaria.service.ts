import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import type { Observable } from 'rxjs';
import { ruta } from '../http/ruta';

export interface ZonaHoraria {
  id_zona_horaria: string | number;
  /** The IANA name: both what is shown and what is stored. */
  nombre: string;
}

@Injectable({ providedIn: 'root' })
export class ZonaHorariaService {
  readonly #http = inject(HttpClient);
  readonly #router = inject(Router);

  /** Answers without a session too: the sign-up asks before there is one. */
  getZonaHoraria(): Observable<ZonaHoraria[]> {
    return this.#http.get<ZonaHoraria[]>(ruta`tools/zona_horaria`);
  }

  updateZonaHoraria(zona_horaria: string): Observable<unknown> {
    const id_user = sessionStorage.getItem('idUser');
    if (!id_user && !sessionStorage.getItem('token')) void this.#router.navigate(['/login']);
    return this.#http.post(ruta`tools/update_zona_horaria`, { id_user, zona_horaria });
  }
}
