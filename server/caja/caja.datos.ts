import type { DatabaseSync } from 'node:sqlite';
import type { RetiroCaja, TurnoCaja } from '../../src/app/sales/data/turno-caja.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

export interface TurnoGuardado extends Omit<TurnoCaja, 'es_de_hoy' | 'sucursal_nombre'>, Registro {
  usuario_id: string;
  notas_cierre: string | null;
}

export type RetiroGuardado = RetiroCaja & Registro & { turno_id: string };

/** Cash that went into the drawer (or out of it, when negative) because of a sale, in the branch's currency. */
export interface MovimientoCaja extends Registro {
  turno_id: string;
  tipo: 'venta' | 'abono' | 'devolucion';
  monto: number;
  documento_id: string;
  created_at: string;
}

export const turnos = (db: DatabaseSync) =>
  new Coleccion<TurnoGuardado>(db, 'turnos_caja', [['sucursal_id', 'estado', 'fecha_apertura']]);
export const retiros = (db: DatabaseSync) => new Coleccion<RetiroGuardado>(db, 'retiros_caja', ['turno_id']);
export const movimientosCaja = (db: DatabaseSync) =>
  new Coleccion<MovimientoCaja>(db, 'movimientos_caja', ['turno_id']);
