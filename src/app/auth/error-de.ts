import type { FieldState } from '@angular/forms/signals';
import { estadoDe, mensajeDe } from '../core/http/error';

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
