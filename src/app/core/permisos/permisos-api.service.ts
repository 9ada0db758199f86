import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { ruta } from '../http/ruta';
import type { RolUsuario } from '../sesion/usuario';

export interface MisPermisos {
  role: RolUsuario;
  permisos?: string[];
}

/** A named set of permissions that can be given to users. */
export interface GrupoPermisos {
  id: string;
  nombre: string;
  descripcion: string;
  permisos: string[];
}

@Injectable({ providedIn: 'root' })
export class PermisosApiService {
  readonly #http = inject(HttpClient);

  getMisPermisos(): Observable<MisPermisos> {
    return this.#http.get<MisPermisos>(ruta`permisos/mios`);
  }

  /** Every permission the server knows: its id and the translation key that describes it. */
  getAll() {
    return this.#http.get<{ permisos: { nombre: string; descripcion: string }[] }>(ruta`permisos/all`);
  }

  getAllCatalogos() {
    return this.#http.get<{ catalogos: GrupoPermisos[] }>(ruta`permisos/catalogos/all`);
  }

  createCatalogo(nombre: string, permisos: string[] = [], descripcion?: string) {
    return this.#http.post<{ catalogo: GrupoPermisos }>(ruta`permisos/catalogos/create`, {
      nombre,
      descripcion,
      permisos,
    });
  }

  updateCatalogo(id: string, nombre: string, permisos: string[], descripcion?: string) {
    return this.#http.put<{ catalogo: GrupoPermisos }>(ruta`permisos/catalogos/update/${id}`, {
      nombre,
      descripcion,
      permisos,
    });
  }

  deleteCatalogo(id: string): Observable<unknown> {
    return this.#http.delete(ruta`permisos/catalogos/delete/${id}`);
  }

  setUserPermisos(id: string, permisos: string[]): Observable<unknown> {
    return this.#http.put(ruta`permisos/usuario/${id}`, { permisos });
  }

  getUserSucursales(id: string) {
    return this.#http.get<{ sucursales: string[] }>(ruta`permisos/usuario/${id}/sucursales`);
  }

  setUserSucursales(id: string, sucursales: string[]): Observable<unknown> {
    return this.#http.put(ruta`permisos/usuario/${id}/sucursales`, { sucursales });
  }
}
