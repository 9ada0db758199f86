import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { ruta } from '../../core/http/ruta';
import type { CodigoEnviado } from './email-codigo.service';

@Injectable({ providedIn: 'root' })
export class SmsCodigoService {
  readonly #http = inject(HttpClient);

  sendCode(lada_code: number, phone: string): Observable<CodigoEnviado> {
    return this.#http.post<CodigoEnviado>(ruta`sms/sendCodePhone`, { lada_code, phone });
  }

  verifyCode(lada_code: number, phone: string, code: string): Observable<unknown> {
    return this.#http.post(ruta`sms/verifyCodePhone`, { lada_code, phone, code });
  }
}
