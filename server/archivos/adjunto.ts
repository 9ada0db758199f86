import { extname } from 'node:path';
import type { FastifyInstance } from 'fastify';
import { Rechazo } from '../http/rechazo.ts';
import { MB, archivar } from './recibir.ts';
import type { Subida } from './recibir.ts';

const MAXIMO_MB = { imagen: 5, documento: 10 };

/** Any attachment may weigh this much while it comes in; a picture less. */
export const ADJUNTO_MB = MAXIMO_MB.documento;

export const categoriaDe = (subida: Subida): 'imagen' | 'documento' =>
  subida.campo('categoria') === 'imagen' ? 'imagen' : 'documento';

/** Keeps a picture or a document that belongs to a record, and gives what that record notes of it. */
export async function adjuntar(app: FastifyInstance, empresa_id: string, subida: Subida, carpeta: string) {
  const { nombre, bytes, reconocido } = subida;
  const categoria = categoriaDe(subida);
  if (categoria === 'imagen' && !reconocido?.tipo.startsWith('image/'))
    throw new Rechazo(400, 'Ese archivo no es una imagen.');
  if (bytes > MAXIMO_MB[categoria] * MB)
    throw new Rechazo(413, `El archivo es demasiado grande (máximo ${MAXIMO_MB[categoria]} MB).`);
  const extension = /^\.([a-z0-9]{1,8})$/.exec(extname(nombre).toLowerCase())?.[1] ?? 'bin';
  const tipo = reconocido ?? { tipo: 'application/octet-stream', extension };
  const { id, creado } = await archivar(app, empresa_id, subida, tipo, carpeta);
  return {
    id,
    empresa_id,
    nombre: nombre.slice(0, 200),
    url: `/archivos/${id}`,
    categoria,
    created_at: creado,
    tamano_bytes: bytes,
  };
}
