import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { ruta } from '../http/ruta';
import type { FormaPagoSat, RegimenFiscal, UsoCfdi } from './catalogos-sat';

@Injectable({ providedIn: 'root' })
export class CatalogosSatService {
  readonly #http = inject(HttpClient);

  getRegimenes(): Observable<{ regimenes: RegimenFiscal[] }> {
    return this.#http.get<{ regimenes: RegimenFiscal[] }>(ruta`catalogos-sat/regimenes`);
  }

  getUsosCfdi(): Observable<{ usos: UsoCfdi[] }> {
    return this.#http.get<{ usos: UsoCfdi[] }>(ruta`catalogos-sat/usos-cfdi`);
  }

  getFormasPago(): Observable<{ formas: FormaPagoSat[] }> {
    return this.#http.get<{ formas: FormaPagoSat[] }>(ruta`catalogos-sat/formas-pago`);
  }
}
