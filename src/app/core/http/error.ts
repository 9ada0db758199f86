import { HttpErrorResponse } from '@angular/common/http';

/** The status of a refused request; 0 when no answer came. */
export const estadoDe = (error: unknown): number => (error instanceof HttpErrorResponse ? error.status : 0);

/** The server's own `message`, or the caller's sentence when it sent none or could not be reached. */
export function mensajeDe(error: unknown, porDefecto: string): string {
  const cuerpo: unknown = error instanceof HttpErrorResponse && error.status > 0 ? error.error : null;
  const message = cuerpo && typeof cuerpo === 'object' && 'message' in cuerpo ? cuerpo.message : null;
  return typeof message === 'string' && message !== '' ? message : porDefecto;
}
