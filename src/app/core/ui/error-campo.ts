import type { Signal } from '@angular/core';
import type { FormField, ValidationError } from '@angular/forms/signals';

/** What the server held against a field. It stands until the field changes or the form is sent again. */
export interface ErrorServidor extends ValidationError.WithOptionalFieldTree {
  vigente: Signal<boolean>;
}

/** A form keeps an old refusal among its errors; one that no longer stands neither shows nor blocks. */
export const sigueEnPie = (error: ValidationError): boolean =>
  !('vigente' in error) || (error as ErrorServidor).vigente();

/** The field's first error, once the user has been there. */
export const errorVisible = ({ state, errors }: FormField<unknown>): ValidationError | undefined =>
  state().touched() ? errors().find(sigueEnPie) : undefined;

/** The sentence for an error: its own text or translation key, else the one for its kind. The error gives the figures. */
export const textoDe = ({ message, kind }: ValidationError): string => message || `APP.UI.REGLA.${kind}`;
