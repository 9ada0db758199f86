/*
 * Fetches a company, its staff and the free times of one of them, and books an appointment, all
 * under the public agenda path. The calls build on each other: the company id leads to the people,
 * a person and a day lead to the slots, and a slot's two ends go into the booking.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { consulta } from '../../core/http/consulta';
import { ruta } from '../../core/http/ruta';
import type { CitaPublica, ColaboradorAgenda, EmpresaAgenda, SlotAgenda } from './agenda-publica';

/** What a visitor of the booking page asks for; nobody is signed in. */
@Injectable({ providedIn: 'root' })
export class AgendaPublicaService {
  readonly #http = inject(HttpClient);

  getEmpresa(empresaId: string): Observable<{ empresa: EmpresaAgenda }> {
    return this.#http.get<{ empresa: EmpresaAgenda }>(ruta`public/agenda/${empresaId}`);
  }

  getColaboradores(empresaId: string): Observable<{ colaboradores: ColaboradorAgenda[] }> {
    return this.#http.get<{ colaboradores: ColaboradorAgenda[] }>(
      ruta`public/agenda/${empresaId}/colaboradores`,
    );
  }

  getDisponibilidad(
    empresaId: string,
    idUsuario: string,
    fecha: string,
  ): Observable<{ slots: SlotAgenda[] }> {
    // The day travels as a query parameter, while company and person are part of the path.
    return this.#http.get<{ slots: SlotAgenda[] }>(
      ruta`public/agenda/${empresaId}/colaboradores/${idUsuario}/disponibilidad`,
      { params: consulta({ fecha }) },
    );
  }

  /**
   * The answer is left untyped, so callers can rely on success or failure only.
   */
  crearCita(empresaId: string, idUsuario: string, cita: CitaPublica): Observable<unknown> {
    return this.#http.post(ruta`public/agenda/${empresaId}/colaboradores/${idUsuario}/citas`, cita);
  }
}
