import { randomBytes } from 'node:crypto';
import { mkdirSync, rmSync } from 'node:fs';
import { open, rename, stat } from 'node:fs/promises';
import { join } from 'node:path';
import type { FastifyInstance, FastifyRequest } from 'fastify';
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

/** Takes the form's "archivo"; the resource must have registered the multipart plugin. */
export async function recibirArchivo(
  { ajustes }: FastifyInstance,
  request: FastifyRequest,
  maximoMB: number,
): Promise<Subida> {
  if (!carpetaDeArchivos(ajustes)) throw new Rechazo(501, 'El servidor no tiene dónde guardar archivos.');
  if (!request.isMultipart()) throw new Rechazo(400, 'Falta el archivo.');
  const tmpdir = join(ajustes.datos, 'subidas');
  mkdirSync(tmpdir, { recursive: true });
  const { files, values } = await request.saveRequestFiles({ tmpdir }).catch((error: Error) => {
    const grande = (error as { statusCode?: number }).statusCode === 413;
    throw grande ? new Rechazo(413, `El archivo es demasiado grande (máximo ${maximoMB} MB).`) : error;
  });
  const subido = files.find((file) => file.fieldname === 'archivo');
  if (!subido) throw new Rechazo(400, 'Falta el archivo.');
  const campos = values as Record<string, { value?: unknown } | undefined>;
  return {
    ruta: subido.filepath,
    nombre: subido.filename,
    bytes: (await stat(subido.filepath)).size,
    reconocido: tipoDe(await inicioDe(subido.filepath)),
    campo: (nombre) => String(campos[nombre]?.value ?? ''),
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
  await rename(ruta, join(carpetaDeArchivos(ajustes)!, key));
  const creado = new Date().toISOString();
  return archivos(db).guardar({ id: key, empresa_id, carpeta, tipo, bytes, creado });
}

export function desechar({ db, ajustes }: FastifyInstance, empresa_id: string, key: string): void {
  const carpeta = carpetaDeArchivos(ajustes);
  if (archivos(db).borrar(empresa_id, key) && carpeta) rmSync(join(carpeta, key), { force: true });
}
