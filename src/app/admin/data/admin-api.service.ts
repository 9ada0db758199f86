import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { ruta } from '../../core/http/ruta';

/** A company as the platform's operator sees it. */
export interface EmpresaAdmin {
  id: string;
  nombre: string;
  nombre_comercial?: string;
  activo: boolean;
  pais: string;
  usuarios_count: number;
  sucursales_count: number;
}

/** The requests of the operator's resource `admin/`; anyone else is refused. */
@Injectable({ providedIn: 'root' })
export class AdminApiService {
  readonly #http = inject(HttpClient);

  empresas() {
    return this.#http.get<{ empresas: EmpresaAdmin[] }>(ruta`admin/empresas`);
  }
}
