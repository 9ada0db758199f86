import { Injectable } from '@angular/core';
import { ruta } from '../http/ruta';
import { ClienteConSesion } from '../sesion/cliente-con-sesion';
import type { ResumenInicio } from './resumen';

@Injectable({ providedIn: 'root' })
export class InicioService extends ClienteConSesion {
  resumen() {
    return this.http.get<ResumenInicio>(ruta`inicio/resumen`);
  }
}
