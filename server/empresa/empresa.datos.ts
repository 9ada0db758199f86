import type { DatabaseSync } from 'node:sqlite';
import type { Empresa } from '../../src/app/core/empresa/empresa.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

/** A company belongs to itself: its `empresa_id` is its own id. */
export type EmpresaGuardada = Empresa & Registro & { creada: string; activa: boolean };

export const empresas = (db: DatabaseSync) =>
  new Coleccion<EmpresaGuardada>(db, 'empresas', ['nombre', 'rfc']);
