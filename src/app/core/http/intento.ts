import { defer, tap } from 'rxjs';
import type { Observable } from 'rxjs';
import { conPaciencia } from './paciencia';

const nombreNuevo = () =>
  [...crypto.getRandomValues(new Uint32Array(4))].map((n) => n.toString(36)).join('-');

/**
 * Names a change, so that the server knows it again when its answer was lost and the user presses once more: the
 * same data keep their name until they have arrived. So one that hangs can be given up.
 */
export class Intento {
  #datos: string | undefined;
  #clave = '';

  enviar<T>(datos: unknown, pide: (clave: string) => Observable<T>): Observable<T> {
    return defer(() => {
      const texto = JSON.stringify(datos);
      if (texto !== this.#datos) this.#clave = nombreNuevo();
      this.#datos = texto;
      return pide(this.#clave).pipe(
        conPaciencia(),
        tap(() => (this.#datos = undefined)),
      );
    });
  }
}

/** The header that carries the name. */
export const conClave = (clave?: string): { headers?: Record<string, string> } =>
  clave ? { headers: { 'Idempotency-Key': clave } } : {};
