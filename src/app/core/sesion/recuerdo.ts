import { sesionGuardada } from './sesion-guardada';

/**
 * What the server last told this session about itself, for the moment after a reload until it says so again: the menu
 * and the buttons stand where they stood. A new session has a new token, and remembers nothing.
 */
export class Recuerdo<T> {
  readonly #clave: string;

  constructor(clave: string) {
    this.#clave = clave;
  }

  get valor(): T | null {
    const { token, valor } = JSON.parse(sessionStorage.getItem(this.#clave) ?? '{}') as {
      token?: string;
      valor?: T;
    };
    return token && token === sesionGuardada()?.token ? (valor ?? null) : null;
  }

  set valor(valor: T | null) {
    sessionStorage.setItem(this.#clave, JSON.stringify({ token: sesionGuardada()?.token, valor }));
  }
}
