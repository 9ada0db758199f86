import { join } from 'node:path';
import type { DatabaseSync } from 'node:sqlite';
import type { Ajustes } from '../ajustes.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

/** A stored file; its id is the key under which it is served. */
export interface ArchivoGuardado extends Registro {
  /** What the client filed it under ("empresa/logo"); a label, never a path. */
  carpeta: string;
  tipo: string;
  bytes: number;
  creado: string;
}

export const archivos = (db: DatabaseSync) =>
  new Coleccion<ArchivoGuardado>(db, 'archivos', ['carpeta', 'bytes']);

/** Where uploads lie, or null when all data stay in memory and there is no place for files. */
export const carpetaDeArchivos = ({ datos }: Ajustes): string | null =>
  datos === ':memory:' ? null : join(datos, 'archivos');

/** The key in an address of our own file store; null for any other address. */
export function claveDe(direccion: string, sitio: string): string | null {
  const url = URL.parse(direccion, sitio);
  if (url?.origin !== new URL(sitio).origin) return null;
  return /^\/archivos\/([\w-]+\.\w+)$/.exec(url.pathname)?.[1] ?? null;
}
