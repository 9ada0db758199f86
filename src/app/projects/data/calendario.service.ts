/*
 * Wraps the calendar's HTTP routes, with reading shared by all kinds of event and writing split
 * into tasks, meetings, appointments and holidays. Each method only describes a request: nothing
 * is sent until the result is subscribed to, and each further subscription sends it again. Nothing
 * is stored here either, so after a change the caller has to read the events anew. Errors reach
 * the subscriber as they come.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { consulta } from '../../core/http/consulta';
import { conClave } from '../../core/http/intento';
import { ruta } from '../../core/http/ruta';
import type {
  DatosCita,
  DatosReunion,
  DatosTarea,
  DatosVacacion,
  EventoCalendario,
  SaldoVacaciones,
  TipoEventoCalendario,
  UsuarioDisponible,
} from './evento';

@Injectable({ providedIn: 'root' })
export class CalendarioService {
  readonly #http = inject(HttpClient);

  /** Whom events can be assigned to. */
  getUsuariosDisponibles(): Observable<{ usuarios: UsuarioDisponible[] }> {
    return this.#http.get<{ usuarios: UsuarioDisponible[] }>(ruta`calendario/usuarios-disponibles`);
  }

  /** What touches the days from one to the other, both included. */
  getEventos(
    desde: string,
    hasta: string,
    tipo?: TipoEventoCalendario,
    usuario_id?: string,
    cliente_id?: string,
  ): Observable<{ eventos: EventoCalendario[] }> {
    // One route serves every filter; those not given are handed to consulta as undefined.
    return this.#http.get<{ eventos: EventoCalendario[] }>(ruta`calendario/eventos`, {
      params: consulta({ desde, hasta, tipo, usuario_id, cliente_id }),
    });
  }

  getOneEvento(id: string): Observable<{ evento: EventoCalendario }> {
    // The answer wraps the event in an object, so callers have to unwrap it, as they do for the
    // lists.
    return this.#http.get<{ evento: EventoCalendario }>(ruta`calendario/eventos/${id}`);
  }

  /**
   * Creation is the only kind of write that takes a key, here and for the other kinds of event.
   * Updates and deletions name an existing id instead.
   */
  createTarea(datos: DatosTarea, clave?: string): Observable<unknown> {
    return this.#http.post(ruta`calendario/tareas`, datos, conClave(clave));
  }

  updateTarea(id: string, datos: DatosTarea): Observable<unknown> {
    return this.#http.put(ruta`calendario/tareas/${id}`, datos);
  }

  /**
   * Works in both directions: false sends a finished task back to being open.
   */
  completarTarea(id: string, completada: boolean): Observable<unknown> {
    return this.#http.patch(ruta`calendario/tareas/${id}/completar`, { completada });
  }

  deleteTarea(id: string): Observable<unknown> {
    return this.#http.delete(ruta`calendario/tareas/${id}`);
  }

  createReunion(datos: DatosReunion, clave?: string): Observable<unknown> {
    return this.#http.post(ruta`calendario/reuniones`, datos, conClave(clave));
  }

  updateReunion(id: string, datos: DatosReunion): Observable<unknown> {
    return this.#http.put(ruta`calendario/reuniones/${id}`, datos);
  }

  /**
   * Cancelling is sent as a DELETE on the meeting, just as a task is deleted, and takes no reason
   * or body.
   */
  cancelarReunion(id: string): Observable<unknown> {
    return this.#http.delete(ruta`calendario/reuniones/${id}`);
  }

  createCita(datos: DatosCita, clave?: string): Observable<unknown> {
    return this.#http.post(ruta`calendario/citas`, datos, conClave(clave));
  }

  updateCita(id: string, datos: DatosCita): Observable<unknown> {
    return this.#http.put(ruta`calendario/citas/${id}`, datos);
  }

  /**
   * Sent as a DELETE too, on the route for appointments.
   */
  cancelarCita(id: string): Observable<unknown> {
    return this.#http.delete(ruta`calendario/citas/${id}`);
  }

  /** How many days of holiday a country's law gives. */
  getReglasVacaciones(pais?: string): Observable<unknown> {
    // Typed as unknown, so a caller must check the shape before reading it.
    return this.#http.get(ruta`calendario/vacaciones/reglas`, { params: consulta({ pais }) });
  }

  /**
   * The balance belongs to a user and not to a holiday, so the id here is a user's.
   */
  getSaldoVacaciones(idUsuario: string): Observable<{ saldo: SaldoVacaciones }> {
    return this.#http.get<{ saldo: SaldoVacaciones }>(ruta`calendario/vacaciones/saldo/${idUsuario}`);
  }

  crearVacacion(datos: DatosVacacion, clave?: string): Observable<unknown> {
    return this.#http.post(ruta`calendario/vacaciones`, datos, conClave(clave));
  }

  /**
   * The id is that of the holiday; the user it belongs to is named in the body.
   */
  updateVacacion(id: string, datos: DatosVacacion): Observable<unknown> {
    return this.#http.put(ruta`calendario/vacaciones/${id}`, datos);
  }

  deleteVacacion(id: string): Observable<unknown> {
    return this.#http.delete(ruta`calendario/vacaciones/${id}`);
  }
}
