/*
 * Reads and changes the weekly hours, the closed times, the bookable people and the length of an
 * appointment. Nothing is kept here: each method makes one request, and callers update or reload
 * their own state.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ruta } from '../../core/http/ruta';
import { ClienteConSesion } from '../../core/sesion/cliente-con-sesion';
import type { BloqueoAgenda, ColaboradorReservable, FranjaHorario } from './disponibilidad';

/** When and with whom customers can book. */
@Injectable({ providedIn: 'root' })
export class DisponibilidadService extends ClienteConSesion {
  getHorario() {
    return this.http.get<{ horario: FranjaHorario[] }>(ruta`calendario/disponibilidad/horario`);
  }

  /** Replaces the whole week. */
  guardarHorario(franjas: readonly FranjaHorario[]) {
    // The slots go out under `franjas` but come back under `horario`.
    return this.http.put<{ horario: FranjaHorario[] }>(ruta`calendario/disponibilidad/horario`, { franjas });
  }

  getBloqueos() {
    return this.http.get<{ bloqueos: BloqueoAgenda[] }>(ruta`calendario/disponibilidad/bloqueos`);
  }

  /**
   * Takes no id and gives no typed answer, so BloqueosComponent reads the list again to show the
   * new entry with its id.
   */
  crearBloqueo(bloqueo: Omit<BloqueoAgenda, 'id'>): Observable<unknown> {
    return this.http.post(ruta`calendario/disponibilidad/bloqueos`, bloqueo);
  }

  eliminarBloqueo(id: string): Observable<unknown> {
    return this.http.delete(ruta`calendario/disponibilidad/bloqueos/${id}`);
  }

  /**
   * A null is sent as it is, not left out of the body.
   */
  actualizarDuracionCita(minutos: number | null): Observable<unknown> {
    return this.http.put(ruta`calendario/disponibilidad/duracion-cita`, { minutos });
  }

  getColaboradores() {
    return this.http.get<{ colaboradores: ColaboradorReservable[] }>(
      ruta`calendario/disponibilidad/colaboradores`,
    );
  }

  setColaboradorReservable(id: string, disponible_reserva_publica: boolean): Observable<unknown> {
    return this.http.put(ruta`calendario/disponibilidad/colaboradores/${id}`, { disponible_reserva_publica });
  }
}
