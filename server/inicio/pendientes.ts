import type { DatabaseSync } from 'node:sqlite';
import type { BloqueResumen, ResumenInicio } from '../../src/app/core/inicio/resumen.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { visible } from '../sucursal/sucursal.rules.ts';

type Clave = keyof ResumenInicio;
export type Fila<C extends Clave> =
  NonNullable<ResumenInicio[C]> extends BloqueResumen<infer F extends object> ? F : never;

/** How many rows a block shows; its total counts them all. */
export const FILAS = 5;

/** Pending work whose own subsystem does not keep it yet, as the start screen shows it. */
export interface Pendiente extends Registro {
  bloque: Clave;
  fila: object;
  /** Set when it concerns one branch. */
  sucursal_id?: string;
}

export const pendientes = (db: DatabaseSync) => new Coleccion<Pendiente>(db, 'pendientes', ['bloque']);

/** Reads a block from these records, for the user's own branches. */
export const pendientesDe =
  <C extends Clave>(bloque: C) =>
  (db: DatabaseSync, usuario: UsuarioGuardado) => {
    const suyos = pendientes(db)
      .lista(usuario.empresa_id, { donde: { bloque } })
      .filter((uno) => visible(usuario, uno));
    const registros = suyos.slice(0, FILAS).map(({ fila }) => fila as Fila<C>);
    return { total: suyos.length, registros } as NonNullable<ResumenInicio[C]>;
  };
