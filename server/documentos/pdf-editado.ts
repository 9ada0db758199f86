import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { archivos, carpetaDeArchivos } from '../archivos/archivos.datos.ts';
import { archivar, recibirArchivo } from '../archivos/recibir.ts';
import { Rechazo } from '../http/rechazo.ts';

const MAXIMO_MB = 30;

/** Takes in the PDF that somebody made of a document in the editor, and gives its key. */
export async function recibirPdf(app: FastifyInstance, request: FastifyRequest): Promise<string> {
  const subida = await recibirArchivo(app, request, MAXIMO_MB);
  const inicio = (await readFile(subida.ruta)).subarray(0, 5).toString('latin1');
  if (inicio !== '%PDF-') throw new Rechazo(400, 'El archivo no es un PDF.');
  const tipo = { tipo: 'application/pdf', extension: 'pdf' };
  const { id } = await archivar(app, request.usuario.empresa_id, subida, tipo, 'documentos');
  return id;
}

/** The PDF edited by hand, when there is one and its file still exists. */
export async function leerPdf(
  app: FastifyInstance,
  empresaId: string,
  clave?: string | null,
): Promise<Buffer | null> {
  const carpeta = carpetaDeArchivos(app.ajustes);
  if (!clave || !carpeta || !archivos(app.db).de(empresaId, clave)) return null;
  return readFile(join(carpeta, clave)).catch(() => null);
}
