import { defer, tap } from 'rxjs';
import type { Observable } from 'rxjs';
import { conPaciencia } from './paciencia';

export { conClave } from './clave';

const nombreNuevo = () =>
  [...crypto.getRandomValues(new Uint32Array(4))].map((n) => n.toString(36)).join('-');

/**
 * Names a change, so that the server knows it again when its answer was lost and the user presses once more: the
 * same data keep their name until a change has arrived, also when others were tried in between. So one that hangs can be
 * given up.
 */
export class Intento {
  /** By the data they stand for. */
  readonly #claves = new Map<string, string>();

  enviar<T>(datos: unknown, pide: (clave: string) => Observable<T>): Observable<T> {
    return defer(() => {
      const texto = JSON.stringify(datos);
      const clave = this.#claves.get(texto) ?? nombreNuevo();
      this.#claves.set(texto, clave);
      return pide(clave).pipe(
        conPaciencia(datos),
        tap(() => this.#claves.clear()),
      );
    });
  }
}
