import type { DatabaseSync } from 'node:sqlite';
import type { LineaTraspaso, Traspaso } from '../../src/app/inventory/data/traspaso.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

export interface LineaGuardada extends LineaTraspaso {
  /** The product that receives the stock; none for one that is new there. */
  producto_destino_id: string | null;
  /** The user wants a product of its own, whatever the destination already has. */
  crear_nuevo?: boolean;
}

export interface TraspasoGuardado extends Traspaso, Registro {
  lineas: LineaGuardada[];
}

export const traspasos = (db: DatabaseSync) =>
  new Coleccion<TraspasoGuardado>(db, 'traspasos', ['created_at']);
