import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { ruta } from '../http/ruta';
import type { Empresa, Giro } from './empresa';

export interface NuevaEmpresa {
  nombre: string;
  nombre_comercial?: string;
  /** The kind of business named at sign-up. */
  giro?: string;
  pais?: string;
}

@Injectable({ providedIn: 'root' })
export class EmpresaService {
  readonly #http = inject(HttpClient);

  createEmpresa({ pais, ...datos }: NuevaEmpresa) {
    return this.#http.post<{ empresa: Empresa }>(ruta`empresa/create`, { ...datos, ...(pais && { pais }) });
  }

  getMyEmpresa() {
    return this.#http.get<{ empresa: Empresa }>(ruta`empresa/mine`);
  }

  getAllEmpresas() {
    return this.#http.get<{ empresas: Empresa[] }>(ruta`empresa/all`);
  }

  /** Fields that are not sent keep their stored values. */
  updateEmpresa(id: string, cambios: Partial<Omit<Empresa, 'id'>>): Observable<unknown> {
    return this.#http.put(ruta`empresa/update/${id}`, cambios);
  }

  getGiros() {
    return this.#http.get<{ giros: Giro[] }>(ruta`giros`);
  }
}
