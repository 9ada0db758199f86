import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { ruta } from '../http/ruta';
import { exigirToken } from '../sesion/exigir-token';

/** What buyers of the online catalogue write to the shop. */
@Injectable({ providedIn: 'root' })
export class CatalogoMensajesService {
  readonly #http = inject(HttpClient);
  readonly #exigirToken = exigirToken();

  marcarLeido(id: string): Observable<unknown> {
    this.#exigirToken();
    return this.#http.post(ruta`catalogo-mensajes/${id}/leido`, {});
  }
}
