/** A refusal with the text that the client shows: `throw new Rechazo(404, 'No encontramos esa venta')`. */
export class Rechazo extends Error {
  readonly statusCode: number;
  /** Further fields of the answer's body, beside `message`. */
  readonly datos: Record<string, unknown>;

  constructor(statusCode: number, message: string, datos: Record<string, unknown> = {}) {
    super(message);
    this.statusCode = statusCode;
    this.datos = datos;
  }
}

/** The record, or a 404: what belongs to another company does not exist for the caller. */
export function existente<T>(registro: T | undefined, message = 'No encontramos ese registro'): T {
  if (registro === undefined) throw new Rechazo(404, message);
  return registro;
}
