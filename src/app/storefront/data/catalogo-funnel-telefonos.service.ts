import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { ruta } from '../../core/http/ruta';
import type { TelefonoCatalogo } from './telefono-catalogo';

/** The company's numbers, for all its catalogues. */
@Injectable({ providedIn: 'root' })
export class CatalogoFunnelTelefonosService {
  readonly #http = inject(HttpClient);

  listar(): Observable<{ telefonos: TelefonoCatalogo[] }> {
    return this.#http.get<{ telefonos: TelefonoCatalogo[] }>(ruta`catalogo-funnel/telefonos`);
  }

  /** The server sends a code to the number. */
  agregar(numero: string, etiqueta: string): Observable<TelefonoCatalogo> {
    return this.#http.post<TelefonoCatalogo>(ruta`catalogo-funnel/telefonos`, {
      numero,
      etiqueta: etiqueta || undefined,
    });
  }

  verificar(id: string, code: string): Observable<{ verificado: boolean; message?: string }> {
    return this.#http.post<{ verificado: boolean; message?: string }>(
      ruta`catalogo-funnel/telefonos/${id}/verificar`,
      { code },
    );
  }

  eliminar(id: string): Observable<unknown> {
    return this.#http.delete(ruta`catalogo-funnel/telefonos/${id}`);
  }
}
