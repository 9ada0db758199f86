import { randomBytes } from 'node:crypto';
import { mkdirSync, rmSync } from 'node:fs';
import { open, rename, stat } from 'node:fs/promises';
import { join } from 'node:path';
import type { DatabaseSync } from 'node:sqlite';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Ajustes } from '../ajustes.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import { Rechazo } from '../http/rechazo.ts';
import { archivos, carpetaDeArchivos } from './archivos.datos.ts';
import type { ArchivoGuardado } from './archivos.datos.ts';
import { tipoDe } from './tipos.ts';
import type { TipoArchivo } from './tipos.ts';

export const MB = 1024 * 1024;

/** A file that has come in and is deleted after the answer, unless it is stored. */
export interface Subida {
  ruta: string;
  nombre: string;
  bytes: number;
  /** The kind of picture or video that it is. */
  reconocido: TipoArchivo | null;
  campo: (nombre: string) => string;
}

async function inicioDe(ruta: string): Promise<Buffer> {
  const archivo = await open(ruta);
  try {
    const { buffer, bytesRead } = await archivo.read(Buffer.alloc(4096), 0, 4096, 0);
    return buffer.subarray(0, bytesRead);
  } finally {
    await archivo.close();
  }
}

function exigirEspacio(db: DatabaseSync, { espacioMB }: Ajustes, empresa_id: string, bytes: number): void {
  if (archivos(db).sumar(empresa_id, 'bytes') + bytes > espacioMB * MB)
    throw new Rechazo(413, `Tu empresa ya ocupa sus ${espacioMB} MB de archivos. Borra los que no uses.`);
}

/** Takes the form's "archivo"; the resource must have registered the multipart plugin. */
export async function recibirArchivo(
  { db, ajustes }: FastifyInstance,
  request: FastifyRequest,
  maximoMB: number,
): Promise<Subida> {
  const { empresa_id } = request.usuario;
  if (!empresas(db).porId(empresa_id)) throw new Rechazo(403, 'Registra tu empresa antes de subir archivos.');
  exigirEspacio(db, ajustes, empresa_id, 0);
  if (!carpetaDeArchivos(ajustes)) throw new Rechazo(501, 'El servidor no tiene dónde guardar archivos.');
  if (!request.isMultipart()) throw new Rechazo(400, 'Falta el archivo.');
  const tmpdir = join(ajustes.datos, 'subidas');
  mkdirSync(tmpdir, { recursive: true });
  const { files, values } = await request.saveRequestFiles({ tmpdir }).catch((error: Error) => {
    throw (error as { statusCode?: number }).statusCode === 413
      ? new Rechazo(413, `El archivo es demasiado grande (máximo ${maximoMB} MB).`)
      : error;
  });
  const subido = files.find((file) => file.fieldname === 'archivo');
  if (!subido) throw new Rechazo(400, 'Falta el archivo.');
  const campos = values as Record<string, { value?: unknown } | undefined>;
  return {
    ruta: subido.filepath,
    nombre: subido.filename,
    bytes: (await stat(subido.filepath)).size,
    reconocido: tipoDe(await inicioDe(subido.filepath)),
    campo: (nombre) => {
      const valor = campos[nombre]?.value;
      return typeof valor === 'string' ? valor : '';
    },
  };
}

/** Keeps a file under a key that nobody can guess. */
export async function archivar(
  { db, ajustes }: FastifyInstance,
  empresa_id: string,
  { ruta, bytes }: Subida,
  { tipo, extension }: TipoArchivo,
  carpeta: string,
): Promise<ArchivoGuardado> {
  const key = `${randomBytes(16).toString('base64url')}.${extension}`;
  const creado = new Date().toISOString();
  // Noted before the file is moved: of two that arrive together, the second counts the first.
  exigirEspacio(db, ajustes, empresa_id, bytes);
  const archivo = archivos(db).guardar({ id: key, empresa_id, carpeta, tipo, bytes, creado });
  try {
    await rename(ruta, join(carpetaDeArchivos(ajustes)!, key));
  } catch (error) {
    archivos(db).borrar(empresa_id, key);
    throw error;
  }
  return archivo;
}

export function desechar({ db, ajustes }: FastifyInstance, empresa_id: string, key: string): void {
  const carpeta = carpetaDeArchivos(ajustes);
  if (archivos(db).borrar(empresa_id, key) && carpeta) rmSync(join(carpeta, key), { force: true });
}
