import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { ruta } from '../../core/http/ruta';

export interface CodigoEnviado {
  /** How many more sends the server allows. */
  attemptsLeft?: number;
}

@Injectable({ providedIn: 'root' })
export class EmailCodigoService {
  readonly #http = inject(HttpClient);

  sendCode(email: string): Observable<CodigoEnviado> {
    return this.#http.post<CodigoEnviado>(ruta`email/sendCodeEmail`, { email });
  }

  verifyCode(email: string, code: string): Observable<unknown> {
    return this.#http.post(ruta`email/verifyCodeEmail`, { email, code });
  }
}
