import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { ruta } from '../http/ruta';
import { exigirToken } from '../sesion/exigir-token';
import type { ResumenInicio } from './resumen';

@Injectable({ providedIn: 'root' })
export class InicioService {
  readonly #http = inject(HttpClient);
  readonly #exigirToken = exigirToken();

  resumen() {
    this.#exigirToken();
    return this.#http.get<ResumenInicio>(ruta`inicio/resumen`);
  }
}
