import { HttpErrorResponse } from '@angular/common/http';
import type { FieldTree } from '@angular/forms/signals';

/** The status of a refused request; 0 when no answer came. */
export const estadoDe = (error: unknown): number => (error instanceof HttpErrorResponse ? error.status : 0);

/** The server's own `message`, or the caller's sentence when it sent none or could not be reached. */
export function mensajeDe(error: unknown, porDefecto: string): string {
  const cuerpo: unknown = error instanceof HttpErrorResponse && error.status > 0 ? error.error : null;
  const message = cuerpo && typeof cuerpo === 'object' && 'message' in cuerpo ? cuerpo.message : null;
  return typeof message === 'string' && message !== '' ? message : porDefecto;
}

/** The field on the screen that a refusal names by its `campo`: "rfc", or "body/direcciones/0/calle". */
export function campoDe(error: unknown, forma: FieldTree<unknown>): FieldTree<unknown> | undefined {
  const cuerpo: unknown = error instanceof HttpErrorResponse ? error.error : null;
  if (!cuerpo || typeof cuerpo !== 'object' || !('campo' in cuerpo)) return undefined;
  const partes = String(cuerpo.campo)
    .replace(/^body\//, '')
    .split('/');
  const campo = partes.reduce<unknown>(
    (arbol, parte) => (arbol as Record<string, unknown> | undefined)?.[parte],
    forma,
  ) as FieldTree<unknown> | undefined;
  return campo?.().formFieldBindings().length ? campo : undefined;
}
