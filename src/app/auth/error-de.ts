import type { FieldState, FieldTree } from '@angular/forms/signals';
import { estadoDe, mensajeDe } from '../core/http/error';

/** The message of a field's first failing check, once the user has been there. */
export const errorDe = (campo: FieldTree<string>): string =>
  campo().touched() ? (campo().errors()[0]?.message ?? '') : '';

/** Shows every fault of a form that was to be sent and leads to the first one. Whether there is none. */
export function revisar(
  grupo: Pick<FieldState<unknown>, 'markAsTouched' | 'errorSummary' | 'valid'>,
): boolean {
  grupo.markAsTouched();
  grupo.errorSummary()[0]?.fieldTree().focusBoundControl();
  return grupo.valid();
}

/** Ends a sentence that says what failed. */
export const causaDe = (error: unknown): string =>
  estadoDe(error) === 0 ? 'Revisa tu conexión e inténtalo de nuevo.' : mensajeDe(error, 'Error desconocido.');
