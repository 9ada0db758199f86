import type { DatabaseSync } from 'node:sqlite';
import type { Ajustes } from '../ajustes.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { cifrarSecreto, descifrarSecreto } from '../secretos.ts';
import type { ArchivosDelSello, Sello } from './sello.ts';

/** A company's digital seal; the record's id is the company's. */
export interface SelloGuardado extends Sello, Registro {
  sincronizado_pac: boolean;
  /** Certificate, key and password, encrypted. */
  archivos: string;
}

export const sellos = (db: DatabaseSync) => new Coleccion<SelloGuardado>(db, 'sellos');

const usoDe = (empresaId: string) => ['sello', empresaId];

export const cerrarArchivos = (ajustes: Ajustes, empresaId: string, archivos: ArchivosDelSello): string =>
  cifrarSecreto(
    ajustes,
    JSON.stringify({
      certificado: archivos.certificado.toString('base64'),
      llave: archivos.llave.toString('base64'),
      password: archivos.password,
    }),
    usoDe(empresaId),
  );

/** Null when the server's own key has been lost since. */
export function abrirArchivos(ajustes: Ajustes, sello: SelloGuardado): ArchivosDelSello | null {
  const texto = descifrarSecreto(ajustes, sello.archivos, usoDe(sello.empresa_id));
  if (texto === null) return null;
  const { certificado, llave, password } = JSON.parse(texto) as Record<keyof ArchivosDelSello, string>;
  return { certificado: Buffer.from(certificado, 'base64'), llave: Buffer.from(llave, 'base64'), password };
}
