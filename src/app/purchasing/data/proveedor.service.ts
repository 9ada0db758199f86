/*
 * Reads and writes suppliers, one HTTP request per method, sent when the caller subscribes. It
 * keeps no list or cache, so callers must take the new state from the answer. The three writes
 * accept a clave, to be passed again when the same write is repeated.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { conClave } from '../../core/http/intento';
import { ruta } from '../../core/http/ruta';
import type { ArticuloProveedor, DatosProveedor, Proveedor } from './proveedor';

type RespuestaProveedor = Observable<{ proveedor: Proveedor }>;

@Injectable({ providedIn: 'root' })
export class ProveedorService {
  readonly #http = inject(HttpClient);

  /** Every supplier of the company, active or not. */
  getProveedores(): Observable<{ proveedores: Proveedor[] }> {
    return this.#http.get<{ proveedores: Proveedor[] }>(ruta`proveedor`);
  }

  getOneProveedor(id: string): RespuestaProveedor {
    return this.#http.get<{ proveedor: Proveedor }>(ruta`proveedor/${id}`);
  }

  createProveedor(datos: DatosProveedor, clave?: string): RespuestaProveedor {
    return this.#http.post<{ proveedor: Proveedor }>(ruta`proveedor`, datos, conClave(clave));
  }

  updateProveedor(id: string, datos: DatosProveedor, clave?: string): RespuestaProveedor {
    return this.#http.put<{ proveedor: Proveedor }>(ruta`proveedor/${id}`, datos, conClave(clave));
  }

  /**
   * The empty body does not say which state is wanted, so the `activo` of the answer tells the
   * outcome. A repeat under another clave could switch the supplier back.
   */
  toggleActivo(id: string, clave?: string): RespuestaProveedor {
    return this.#http.patch<{ proveedor: Proveedor }>(ruta`proveedor/${id}/toggle`, {}, conClave(clave));
  }

  getArticulosProveedor(id: string): Observable<{ articulos: ArticuloProveedor[] }> {
    return this.#http.get<{ articulos: ArticuloProveedor[] }>(ruta`proveedor/${id}/articulos`);
  }
}
