import { HttpErrorResponse } from '@angular/common/http';
import type { FieldTree } from '@angular/forms/signals';
import { mensajeDe } from '../core/http/error';

/** The message of a field's first failing check, once the user has been there. */
export const errorDe = (campo: FieldTree<string>): string =>
  campo().touched() ? (campo().errors()[0]?.message ?? '') : '';

/** The status of a refused request; 0 when no answer came. */
export const estadoDe = (error: unknown): number => (error instanceof HttpErrorResponse ? error.status : 0);

/** Ends a sentence that says what failed. */
export const causaDe = (error: unknown): string =>
  estadoDe(error) === 0 ? 'Revisa tu conexión e inténtalo de nuevo.' : mensajeDe(error, 'Error desconocido.');
