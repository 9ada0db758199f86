import { Injectable, inject } from '@angular/core';
import { API_BASE_URL } from '../../../settings';
import { Envio } from '../../core/http/envio';
import { lectura } from '../../core/http/lectura';
import { AuthService } from '../../core/sesion/auth.service';

interface EstadoGoogleCalendar {
  conectado: boolean;
  google_email: string | null;
}
const SIN_CONECTAR: EstadoGoogleCalendar = { conectado: false, google_email: null };

/** The user's own Google account, whose calendar follows his. */
@Injectable()
export class GoogleStore {
  readonly #auth = inject(AuthService);
  readonly estado = lectura<true, EstadoGoogleCalendar>({
    de: () => true,
    pide: () => this.#auth.getGoogleCalendarEstado(),
    inicial: SIN_CONECTAR,
  });
  readonly googleLoginUrl = `${API_BASE_URL}auth/google`;

  /** Google's page is reached without a session: a mark tells whose account it will be linked to. */
  readonly conectar = new Envio({
    pide: () => this.#auth.vincularGoogle(),
    fallo: 'CUENTA.GOOGLE_CALENDAR_CONECTAR_ERROR',
    alerta: true,
    hecho: ({ vinculo }) =>
      location.assign(`${this.googleLoginUrl}?${new URLSearchParams({ vinculo }).toString()}`),
  });
  readonly desconectar = new Envio({
    pide: () => this.#auth.desconectarGoogleCalendar(),
    fallo: 'CUENTA.GOOGLE_CALENDAR_DESCONECTAR_ERROR',
    alerta: true,
    hecho: () => this.estado.valor.set(SIN_CONECTAR),
  });
}
