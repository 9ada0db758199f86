import type { DatabaseSync } from 'node:sqlite';
import type { Lote } from '../../src/app/inventory/data/lote.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

export type LoteGuardado = Lote & Registro & { producto_id: string };

export const lotes = (db: DatabaseSync) => new Coleccion<LoteGuardado>(db, 'lotes', ['producto_id']);

const SIN_FECHA = '9999';

/** The lots of a product in the order in which they leave: what expires first goes first. */
export const lotesDe = (
  db: DatabaseSync,
  { id, empresa_id }: { id: string; empresa_id: string },
): LoteGuardado[] =>
  lotes(db)
    .lista(empresa_id, { donde: { producto_id: id } })
    .sort((a, b) => (a.fecha_caducidad ?? SIN_FECHA).localeCompare(b.fecha_caducidad ?? SIN_FECHA));
