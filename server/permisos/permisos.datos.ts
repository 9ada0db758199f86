import type { DatabaseSync } from 'node:sqlite';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

/** A named set of permissions to copy from; users keep what they were given when it changes. */
export interface GrupoGuardado extends Registro {
  nombre: string;
  descripcion: string;
  permisos: string[];
}

export const gruposPermisos = (db: DatabaseSync) => new Coleccion<GrupoGuardado>(db, 'grupos_permisos');
