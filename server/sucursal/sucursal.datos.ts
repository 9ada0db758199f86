import type { DatabaseSync } from 'node:sqlite';
import type { Sucursal } from '../../src/app/core/sucursal/sucursal.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

export type SucursalGuardada = Sucursal & Registro;

export const sucursales = (db: DatabaseSync) => new Coleccion<SucursalGuardada>(db, 'sucursales', ['nombre']);
