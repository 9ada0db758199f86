import type { DatabaseSync } from 'node:sqlite';
import type { Giro } from '../../src/app/core/empresa/empresa.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

/** Business types belong to the platform. */
export const giros = (db: DatabaseSync) => new Coleccion<Giro & Registro>(db, 'giros', ['orden', 'estado']);
