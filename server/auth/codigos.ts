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

/** Issues a code of six digits for `clave`, which names its purpose and whom it was made for; an older one dies. */
export async function crearCodigo(db: DatabaseSync, clave: string): Promise<string> {
  const codigo = String(randomInt(1_000_000)).padStart(6, '0');
  const hash = await cifrar(codigo);
  const ahora = Date.now();
  const tabla = codigos(db);
  for (const viejo of tabla.todas({ orden: ['expira'], limite: 20 })) {
    if (viejo.expira < new Date(ahora).toISOString()) tabla.borrar('', viejo.id);
  }
  const expira = new Date(ahora + MINUTOS_DE_CODIGO * 60_000).toISOString();
  tabla.guardar({ id: clave, empresa_id: '', hash, expira, intentos: 0 });
  return codigo;
}

export interface Comprobacion {
  valido: boolean;
  /** Tries left; 0 when the code is used up, expired or was never made. */
  quedan: number;
}

/** A code works once. Each try is counted before it is looked at, so that many at once gain nothing. */
export async function comprobarCodigo(
  db: DatabaseSync,
  clave: string,
  codigo: string,
): Promise<Comprobacion> {
  const tabla = codigos(db);
  const guardado = tabla.porId(clave);
  const vivo = guardado && guardado.expira > new Date().toISOString() && guardado.intentos < INTENTOS;
  if (vivo) tabla.guardar({ ...guardado, intentos: guardado.intentos + 1 });

  const igual = await coincide(codigo, vivo ? guardado.hash : undefined);
  if (!vivo) return { valido: false, quedan: 0 };
  const sigue = tabla.porId(clave)?.hash === guardado.hash;
  if (igual && sigue) return { valido: tabla.borrar('', clave), quedan: 0 };
  return { valido: false, quedan: INTENTOS - guardado.intentos - 1 };
}
