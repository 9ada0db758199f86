import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { ruta } from '../../core/http/ruta';

@Injectable({ providedIn: 'root' })
export class CrmService {
  readonly #http = inject(HttpClient);

  /** An address that opens the CRM with the user signed in, once. */
  abrirSso(): Observable<{ url: string }> {
    return this.#http.post<{ url: string }>(ruta`crm/sso`, {});
  }
}
