import type { Static, TObject } from 'typebox';

/** The fields that the schema names and the body carries; whatever else a client sends is left behind. */
export function elegir<T extends TObject>(esquema: T, cuerpo: Static<T>): Static<T> {
  const claves = new Set(Object.keys(esquema.properties));
  return Object.fromEntries(Object.entries(cuerpo).filter(([clave]) => claves.has(clave))) as Static<T>;
}

/** A copy with only these fields. */
export const elegirClaves = <T extends object, C extends keyof T>(registro: T, ...claves: C[]): Pick<T, C> =>
  Object.fromEntries(claves.map((clave) => [clave, registro[clave]])) as Pick<T, C>;

/** A copy without these fields: what a stored record holds for the server alone. */
export function sin<T extends object, C extends keyof T>(registro: T, ...claves: C[]): Omit<T, C> {
  const copia = { ...registro };
  for (const clave of claves) delete copia[clave];
  return copia;
}
