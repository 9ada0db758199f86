import { Injectable } from '@angular/core';
import { olvidarRecordado } from './remember-me.storage';

const RECORDADOS = ['token', 'idUser', 'onboarding_step', 'sucursal_actual_id'];
/** Choices of the browser, not of the user who signs out. */
const SE_QUEDAN = ['lang', 'abc_criterios'];

/** The one end of a session: every way out passes here, so that nothing of one user is left for the next. */
@Injectable({ providedIn: 'root' })
export class FinSesionService {
  readonly #vaciadores: (() => void)[] = [];

  /** For app-wide stores: `vaciar` runs whenever a session ends or is replaced. */
  alTerminar(vaciar: () => void): void {
    this.#vaciadores.push(vaciar);
  }

  vaciarMemoria(): void {
    for (const vaciar of this.#vaciadores) vaciar();
  }

  /** The session no longer holds: it expired or could not be restored. */
  caducar(): void {
    RECORDADOS.forEach(olvidarRecordado);
    sessionStorage.clear();
    this.vaciarMemoria();
  }

  /** The user signs out: the browser forgets what it knew of them. */
  salir(): void {
    const guardados = SE_QUEDAN.map((clave) => [clave, localStorage.getItem(clave)] as const);
    localStorage.clear();
    for (const [clave, valor] of guardados) if (valor !== null) localStorage.setItem(clave, valor);
    sessionStorage.clear();
    this.vaciarMemoria();
  }
}
