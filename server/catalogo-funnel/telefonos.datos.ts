import type { DatabaseSync } from 'node:sqlite';
import type { TelefonoCatalogo } from '../../src/app/storefront/data/telefono-catalogo.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { Rechazo } from '../http/rechazo.ts';

export type TelefonoGuardado = TelefonoCatalogo & Registro;

export const telefonosCatalogo = (db: DatabaseSync) =>
  new Coleccion<TelefonoGuardado>(db, 'telefonos_catalogo', ['numero']);

/** A catalogue shows only a number that its company has proved to be its own. */
export function exigirTelefonoVerificado(db: DatabaseSync, empresaId: string, id: string | null): void {
  if (id && !telefonosCatalogo(db).de(empresaId, id)?.verificado)
    throw new Rechazo(400, 'Elige un número de WhatsApp verificado.');
}
