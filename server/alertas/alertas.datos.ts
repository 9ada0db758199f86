import type { DatabaseSync } from 'node:sqlite';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

/** Something the system noticed by itself, such as a lot about to expire. */
export interface AlertaGuardada extends Registro {
  titulo: string;
  updated_at: string;
  resuelta: boolean;
  /** Why its notice by e-mail or SMS could not be sent. */
  motivo?: string;
}

export const alertas = (db: DatabaseSync) =>
  new Coleccion<AlertaGuardada>(db, 'alertas', ['resuelta', 'updated_at']);
