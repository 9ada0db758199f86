import type { HttpErrorResponse } from '@angular/common/http';
import { estadoDe, mensajeDe } from '../../core/http/error';
import { causaDe } from '../error-de';

/** What to tell when the server refuses an account; a refusal may name several reasons, each a translation key. */
export function errorDeRegistro(error: unknown, traducir: (clave: string) => string): string {
  const status = estadoDe(error);
  const cuerpo: unknown = (error as Partial<HttpErrorResponse>).error;
  const texto = typeof cuerpo === 'string' ? cuerpo : mensajeDe(error, '');
  if ((status === 403 || status === 409) && texto)
    return texto
      .split('|')
      .map((clave) => clave.trim())
      .filter(Boolean)
      .map(traducir)
      .join(', ');
  if (status === 429) return texto || 'Demasiados intentos de registro, intenta de nuevo más tarde.';
  return `No se pudo registrar el usuario. ${causaDe(error)}`;
}
