import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ruta } from '../http/ruta';
import { ClienteConSesion } from '../sesion/cliente-con-sesion';

/** What buyers of the online catalogue write to the shop. */
@Injectable({ providedIn: 'root' })
export class CatalogoMensajesService extends ClienteConSesion {
  marcarLeido(id: string): Observable<unknown> {
    return this.http.post(ruta`catalogo-mensajes/${id}/leido`, {});
  }
}
