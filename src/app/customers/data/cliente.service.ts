import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { conClave } from '../../core/http/intento';
import { conNumeros } from '../../core/http/numeros';
import { ruta } from '../../core/http/ruta';
import type {
  Cliente,
  ComentarioCliente,
  CondicionCredito,
  ContactoCliente,
  DatosCliente,
  DireccionCliente,
  NuevaCondicionCredito,
  NuevoCliente,
} from './cliente';
import type { LibretaCliente } from './predeterminados';

type RespuestaCliente = Observable<{ cliente: Cliente }>;

@Injectable({ providedIn: 'root' })
export class ClienteService {
  readonly #http = inject(HttpClient);

  /** Every customer of the company, active or not. */
  getClientes(): Observable<{ clientes: Cliente[] }> {
    return this.#http.get<{ clientes: Cliente[] }>(ruta`cliente`);
  }

  getOneCliente(id: string): RespuestaCliente {
    return this.#http.get<{ cliente: Cliente }>(ruta`cliente/${id}`);
  }

  createCliente(datos: NuevoCliente, clave?: string): RespuestaCliente {
    return this.#http.post<{ cliente: Cliente }>(ruta`cliente`, datos, conClave(clave));
  }

  crearPublicoGeneral(): RespuestaCliente {
    return this.#http.post<{ cliente: Cliente }>(ruta`cliente/publico-general`, {});
  }

  updateCliente(id: string, datos: DatosCliente): RespuestaCliente {
    return this.#http.put<{ cliente: Cliente }>(ruta`cliente/${id}`, datos);
  }

  toggleActivo(id: string): RespuestaCliente {
    return this.#http.patch<{ cliente: Cliente }>(ruta`cliente/${id}/toggle`, {});
  }

  getCondicionesCredito(id: string): Observable<{ condiciones: CondicionCredito[] }> {
    return this.#http
      .get<{ condiciones: CondicionCredito[] }>(ruta`cliente/${id}/credito`)
      .pipe(conNumeros('limite_credito'));
  }

  agregarCondicionCredito(id: string, condicion: NuevaCondicionCredito, clave?: string): Observable<unknown> {
    return this.#http.post(ruta`cliente/${id}/credito`, condicion, conClave(clave));
  }

  actualizarCondicionCredito(
    id: string,
    condicionId: string,
    cambios: Partial<Pick<CondicionCredito, 'tipo' | 'plazo_pago'>>,
  ): Observable<unknown> {
    return this.#http.patch(ruta`cliente/${id}/credito/${condicionId}`, cambios);
  }

  establecerLimiteCondicion(
    id: string,
    condicionId: string,
    limite_credito: number | null,
  ): Observable<unknown> {
    return this.#http.patch(ruta`cliente/${id}/credito/${condicionId}/limite`, { limite_credito });
  }

  eliminarCondicionCredito(id: string, condicionId: string): Observable<unknown> {
    return this.#http.delete(ruta`cliente/${id}/credito/${condicionId}`);
  }

  habilitarPortal(id: string): RespuestaCliente {
    return this.#http.patch<{ cliente: Cliente }>(ruta`cliente/${id}/portal/habilitar`, {});
  }

  deshabilitarPortal(id: string): RespuestaCliente {
    return this.#http.patch<{ cliente: Cliente }>(ruta`cliente/${id}/portal/deshabilitar`, {});
  }

  reactivarPortal(id: string): RespuestaCliente {
    return this.#http.patch<{ cliente: Cliente }>(ruta`cliente/${id}/portal/reactivar`, {});
  }

  reenviarActivacionPortal(id: string): RespuestaCliente {
    return this.#http.post<{ cliente: Cliente }>(ruta`cliente/${id}/portal/reenviar-activacion`, {});
  }

  getComentarios(id: string): Observable<{ comentarios: ComentarioCliente[] }> {
    return this.#http.get<{ comentarios: ComentarioCliente[] }>(ruta`cliente/${id}/comentarios`);
  }

  crearComentario(id: string, texto: string, clave?: string): Observable<{ comentario: ComentarioCliente }> {
    return this.#http.post<{ comentario: ComentarioCliente }>(
      ruta`cliente/${id}/comentarios`,
      { texto },
      conClave(clave),
    );
  }

  eliminarComentario(id: string, comentarioId: string): Observable<unknown> {
    return this.#http.delete(ruta`cliente/${id}/comentarios/${comentarioId}`);
  }

  /** Two flat lists: each contact names its address in `direccion_id`. */
  getDirecciones(id: string): Observable<LibretaCliente> {
    return this.#http.get<LibretaCliente>(ruta`cliente/${id}/direcciones`);
  }

  crearDireccion(
    id: string,
    datos: Pick<DireccionCliente, 'etiqueta' | 'direccion'>,
    clave?: string,
  ): Observable<{ direccion: DireccionCliente }> {
    return this.#http.post<{ direccion: DireccionCliente }>(
      ruta`cliente/${id}/direcciones`,
      datos,
      conClave(clave),
    );
  }

  marcarDireccionPredeterminada(id: string, direccionId: string): Observable<unknown> {
    return this.#http.patch(ruta`cliente/${id}/direcciones/${direccionId}/predeterminada`, {});
  }

  eliminarDireccion(id: string, direccionId: string): Observable<unknown> {
    return this.#http.delete(ruta`cliente/${id}/direcciones/${direccionId}`);
  }

  crearContacto(
    id: string,
    direccionId: string,
    datos: Pick<ContactoCliente, 'tipo' | 'valor'>,
    clave?: string,
  ): Observable<{ contacto: ContactoCliente }> {
    return this.#http.post<{ contacto: ContactoCliente }>(
      ruta`cliente/${id}/direcciones/${direccionId}/contactos`,
      datos,
      conClave(clave),
    );
  }

  marcarContactoPredeterminado(id: string, direccionId: string, contactoId: string): Observable<unknown> {
    return this.#http.patch(
      ruta`cliente/${id}/direcciones/${direccionId}/contactos/${contactoId}/predeterminado`,
      {},
    );
  }

  eliminarContacto(id: string, direccionId: string, contactoId: string): Observable<unknown> {
    return this.#http.delete(ruta`cliente/${id}/direcciones/${direccionId}/contactos/${contactoId}`);
  }
}
