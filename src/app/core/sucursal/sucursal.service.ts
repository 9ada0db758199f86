import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { conClave } from '../http/clave';
import { ruta } from '../http/ruta';
import { ClienteConSesion } from '../sesion/cliente-con-sesion';
import type { Sucursal } from './sucursal';

export type NuevaSucursal = Partial<Omit<Sucursal, 'id' | 'activo'>> & Pick<Sucursal, 'nombre'>;
/** The currency and the parts of the address are set once, when the branch is created. */
export type CambiosSucursal = Partial<
  Pick<Sucursal, 'nombre' | 'timezone' | 'direccion' | 'codigo_postal' | 'telefono' | 'email'>
>;

@Injectable({ providedIn: 'root' })
export class SucursalService extends ClienteConSesion {
  /** Every branch of the company, switched off ones included. */
  getAllSucursales() {
    return this.http.get<{ sucursales: Sucursal[] }>(ruta`sucursal/all`);
  }

  createSucursal(datos: NuevaSucursal, clave?: string) {
    return this.http.post<{ sucursal: Sucursal }>(ruta`sucursal/create`, datos, conClave(clave));
  }

  getSucursalesByEmpresa(empresaId: string) {
    return this.http.get<{ sucursales?: Sucursal[] }>(ruta`sucursal/byEmpresa/${empresaId}`);
  }

  getOneSucursal(id: string): Observable<Sucursal> {
    return this.http.get<Sucursal>(ruta`sucursal/${id}`);
  }

  updateSucursal(id: string, cambios: CambiosSucursal) {
    return this.http.put<{ sucursal: Sucursal }>(ruta`sucursal/update/${id}`, cambios);
  }

  deleteSucursal(id: string): Observable<unknown> {
    return this.http.delete(ruta`sucursal/delete/${id}`);
  }

  toggleActivoSucursal(id: string): Observable<unknown> {
    return this.http.patch(ruta`sucursal/toggle/${id}`, {});
  }
}
