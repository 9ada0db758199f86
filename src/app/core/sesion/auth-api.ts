import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { conClave } from '../http/clave';
import { ruta } from '../http/ruta';
import type { PasoOnboarding } from '../../auth/data/pasos';
import type { EstadoSesion, RespuestaLogin, RespuestaVerificar2fa, Usuario } from './usuario';

/** The requests of the server's `auth/` resource. */
export abstract class AuthApi {
  readonly #http = inject(HttpClient);

  login(credenciales: { nombre_usuario: string; password: string }): Observable<RespuestaLogin> {
    return this.#http.post<RespuestaLogin>(ruta`auth/login`, credenciales);
  }

  verificar2fa(id_usuario: string, code: string): Observable<RespuestaVerificar2fa> {
    return this.#http.post<RespuestaVerificar2fa>(ruta`auth/verificar-2fa`, { id_usuario, code });
  }

  olvidePassword(nombre_usuario: string): Observable<unknown> {
    return this.#http.post(ruta`auth/olvide-password`, { nombre_usuario });
  }

  confirmarResetPassword(nombre_usuario: string, code: string, nueva_password: string) {
    return this.#http.post<{ verified: boolean; message?: string }>(ruta`auth/confirmar-reset-password`, {
      nombre_usuario,
      code,
      nueva_password,
    });
  }

  logout(): Observable<unknown> {
    return this.#http.post(ruta`auth/logout`, {});
  }

  invitacionEmpleado(id: string) {
    return this.#http.get<{ valido: boolean; message?: string; empresaNombre?: string; correo?: string }>(
      ruta`auth/invitacion-empleado/${id}`,
    );
  }

  confirmarEmpleado(id: string) {
    return this.#http.post<{ message: string }>(ruta`auth/confirmar-empleado/${id}`, {});
  }

  registerPrimaryUser(
    username: string,
    correo: string,
    password: string,
    telefono: string,
    zona_horaria: string,
    lada_code = 52,
    acepta_terminos = false,
  ): Observable<unknown> {
    return this.#http.post(ruta`auth/registerPrimaryUser`, {
      username,
      correo,
      password,
      telefono,
      zona_horaria,
      lada_code,
      acepta_terminos,
    });
  }

  registerSecondaryUser(
    username: string,
    zona_horaria: string,
    password: string,
    primaryUser: string,
    correo?: string,
    telefono?: string,
    clave?: string,
  ): Observable<unknown> {
    const datos = { username, correo, password, telefono, primaryUser, zona_horaria };
    return this.#http.post(ruta`auth/registerSecondaryUser`, datos, conClave(clave));
  }

  /** An empty password keeps the old one. */
  updateUser(
    username: string,
    zona_horaria: string,
    correo: string,
    password: string,
    telefono: string,
    id: string,
    lada_code?: number,
  ) {
    return this.#http.put<{ pendiente?: boolean; message?: string }>(ruta`auth/updateUser/${id}`, {
      username,
      zona_horaria,
      correo,
      password,
      telefono,
      lada_code,
    });
  }

  updateContactInfo(
    id: string,
    cambios: { correo?: string; telefono?: string; lada_code?: number },
  ): Observable<unknown> {
    return this.#http.patch(ruta`auth/updateContactInfo/${id}`, cambios);
  }

  changeEnabledUser(id: string, enabled: boolean): Observable<unknown> {
    return this.#http.patch(ruta`auth/changeEnabledUser/${id}`, { enabled });
  }

  getOneUser(id: string) {
    return this.#http.get<{ user: Usuario }>(ruta`auth/getOneUser/${id}`);
  }

  getUsers() {
    return this.#http.get<{ users: Usuario[] }>(ruta`auth/getUsers`);
  }

  validateAuth(): Observable<EstadoSesion> {
    return this.#http.get<EstadoSesion>(ruta`auth/validateAuth`);
  }

  updateOnboardingStep(step: PasoOnboarding): Observable<unknown> {
    return this.#http.post(ruta`auth/onboardingStep`, { step });
  }

  marcarTutorialVisto(): Observable<unknown> {
    return this.#http.post(ruta`auth/tutorialInicioVisto`, {});
  }

  getGoogleCalendarEstado() {
    return this.#http.get<{ conectado: boolean; google_email: string | null }>(ruta`auth/google/estado`);
  }

  /** Marks the way to Google's page as this user's, so that the account found there is linked to him. */
  vincularGoogle() {
    return this.#http.post<{ vinculo: string }>(ruta`auth/google/vincular`, {});
  }

  desconectarGoogleCalendar(): Observable<unknown> {
    return this.#http.post(ruta`auth/google/desconectar`, {});
  }
}
