import type { DatabaseSync } from 'node:sqlite';
import type { DisenoPdf } from '../../src/app/public-site/data/diseno-pdf.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

/** A design belongs to whoever has its token, which is its id. */
export interface DisenoGuardado extends Omit<DisenoPdf, 'token_publico'>, Registro {
  creado: string;
  /** How much its pages take. */
  mb?: number;
}

export const disenos = (db: DatabaseSync) => new Coleccion<DisenoGuardado>(db, 'disenos_pdf', ['creado']);
