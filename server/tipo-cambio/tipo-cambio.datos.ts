import type { DatabaseSync } from 'node:sqlite';
import type { TipoCambio } from '../../src/app/core/referencias/tipo-cambio.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { diaLocal } from '../fechas.ts';

/** The rate of one ordered pair of currencies on one calendar date. */
export type TipoCambioGuardado = TipoCambio & Registro & { fecha: string };

export const tiposCambio = (db: DatabaseSync) =>
  new Coleccion<TipoCambioGuardado>(db, 'tipos_cambio', ['fecha']);

/** Rates are dated by the UTC day, which in Mexico changes in the evening. */
export const fechaActual = () => new Date().toISOString().slice(0, 10);

/**
 * The rates that hold now. In the evening the UTC day is already tomorrow, so the rates of the local day still
 * count, unless their pair has a newer one.
 */
export function tasasActuales(db: DatabaseSync, empresaId: string, zona: string): TipoCambioGuardado[] {
  const fechas = [...new Set([fechaActual(), diaLocal(new Date(), zona)])].sort();
  const vigentes = new Map<string, TipoCambioGuardado>();
  for (const tasa of tiposCambio(db).lista(empresaId, { donde: { fecha: fechas }, orden: ['fecha'] })) {
    vigentes.set(`${tasa.moneda_orig}>${tasa.moneda_dest}`, tasa);
  }
  return [...vigentes.values()];
}
