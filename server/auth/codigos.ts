import { randomInt } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { cifrar, coincide } from './password.ts';

interface CodigoGuardado extends Registro {
  hash: string;
  expira: string;
  intentos: number;
}

export const MINUTOS_DE_CODIGO = 10;
const INTENTOS = 5;

const codigos = (db: DatabaseSync) => new Coleccion<CodigoGuardado>(db, 'codigos', ['expira']);

/** Issues a code of six digits, or of `cifras`, for `clave`, which names its purpose and whom it was made for; an older one dies. */
export async function crearCodigo(db: DatabaseSync, clave: string, cifras = 6): Promise<string> {
  const codigo = String(randomInt(10 ** cifras)).padStart(cifras, '0');
  const hash = await cifrar(codigo);
  const ahora = Date.now();
  const tabla = codigos(db);
  tabla.podar('expira', new Date(ahora).toISOString());
  const expira = new Date(ahora + MINUTOS_DE_CODIGO * 60_000).toISOString();
  tabla.guardar({ id: clave, empresa_id: '', hash, expira, intentos: 0 });
  return codigo;
}

export interface Comprobacion {
  valido: boolean;
  /** Tries left; 0 when the code is used up, expired or was never made. */
  quedan: number;
  /** Too many wrong tries killed the code. */
  bloqueado: boolean;
}

/** A code works once. Each try is counted before it is looked at, so that many at once gain nothing. */
export async function comprobarCodigo(
  db: DatabaseSync,
  clave: string,
  codigo: string,
): Promise<Comprobacion> {
  const tabla = codigos(db);
  const guardado = tabla.porId(clave);
  const vigente = guardado && guardado.expira > new Date().toISOString() ? guardado : undefined;
  const quedan = vigente ? INTENTOS - vigente.intentos - 1 : 0;
  const bloqueado = vigente !== undefined && quedan < 0;
  if (vigente && !bloqueado) tabla.guardar({ ...vigente, intentos: vigente.intentos + 1 });

  const igual = await coincide(codigo, bloqueado ? undefined : vigente?.hash);
  if (igual && tabla.porId(clave)?.hash === vigente?.hash)
    return { valido: tabla.borrar('', clave), quedan: 0, bloqueado: false };
  return { valido: false, quedan: Math.max(quedan, 0), bloqueado: vigente !== undefined && quedan <= 0 };
}
