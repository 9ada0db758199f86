import { randomBytes } from 'node:crypto';
import { mkdirSync, rmSync } from 'node:fs';
import { open, readFile, rename, rm, stat } from 'node:fs/promises';
import { join } from 'node:path';
import multipart from '@fastify/multipart';
import Type from 'typebox';
import { conEsquemas } from '../app.ts';
import type { Recurso } from '../app.ts';
import { sigueNombrado } from '../db/referencias.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { archivos as coleccion, carpetaDeArchivos, claveDe } from './archivos.datos.ts';
import { traerImagen } from './proxy-imagen.ts';
import { tipoDe } from './tipos.ts';

const MB = 1024 * 1024;
const MAXIMO_IMAGEN = 10 * MB;
const MAXIMO_VIDEO = 60 * MB;

async function inicioDe(ruta: string): Promise<Buffer> {
  const archivo = await open(ruta);
  try {
    const { buffer, bytesRead } = await archivo.read(Buffer.alloc(4096), 0, 4096, 0);
    return buffer.subarray(0, bytesRead);
  } finally {
    await archivo.close();
  }
}

export const archivos: Recurso = async (app) => {
  const api = conEsquemas(app);
  const { db, ajustes } = app;
  const tabla = coleccion(db);
  const carpeta = carpetaDeArchivos(ajustes);
  const subidas = join(ajustes.datos, 'subidas');
  // What the server was receiving when it was stopped.
  if (carpeta) rmSync(subidas, { recursive: true, force: true });
  await app.register(multipart, { limits: { files: 1, fileSize: MAXIMO_VIDEO, fields: 10 } });

  api.post('/archivos/upload', async (request) => {
    if (!carpeta) throw new Rechazo(501, 'El servidor no tiene dónde guardar archivos.');
    if (!request.isMultipart()) throw new Rechazo(400, 'Falta el archivo.');
    mkdirSync(subidas, { recursive: true });
    // Whatever is not moved away is deleted when the answer has gone out.
    const { files, values } = await request.saveRequestFiles({ tmpdir: subidas }).catch((error: Error) => {
      const grande = (error as { statusCode?: number }).statusCode === 413;
      throw grande ? new Rechazo(413, 'El archivo es demasiado grande (máximo 60 MB).') : error;
    });
    const subido = files.find((file) => file.fieldname === 'archivo');
    if (!subido) throw new Rechazo(400, 'Falta el archivo.');

    const reconocido = tipoDe(await inicioDe(subido.filepath));
    if (!reconocido) throw new Rechazo(400, 'Solo se pueden subir imágenes y videos.');
    const { size: bytes } = await stat(subido.filepath);
    if (reconocido.tipo.startsWith('image/') && bytes > MAXIMO_IMAGEN)
      throw new Rechazo(413, 'La imagen es demasiado grande (máximo 10 MB).');

    const key = `${randomBytes(16).toString('base64url')}.${reconocido.extension}`;
    const etiqueta = (values as Record<string, { value?: unknown }>)['carpeta']?.value;
    await rename(subido.filepath, join(carpeta, key));
    tabla.guardar({
      id: key,
      empresa_id: request.usuario.empresa_id,
      carpeta: /^[a-z/-]{1,60}$/.test(String(etiqueta)) ? String(etiqueta) : 'inventario/productos',
      tipo: reconocido.tipo,
      bytes,
      creado: new Date().toISOString(),
    });
    return { url: `/archivos/${key}`, key };
  });

  const Referencia = Type.Object({
    key: Type.Optional(Type.String()),
    url: Type.Optional(Type.String()),
  });

  api.delete('/archivos', { schema: { querystring: Referencia } }, async ({ query, usuario }) => {
    const key = query.key || claveDe(query.url ?? '', ajustes.sitio);
    const propio = key ? tabla.de(usuario.empresa_id, key) : undefined;
    // A copied product or a published page may still show it.
    if (!carpeta || !propio || sigueNombrado(db, usuario.empresa_id, propio.id, ['archivos', 'auditoria']))
      return { eliminado: false };
    tabla.borrar(usuario.empresa_id, propio.id);
    await rm(join(carpeta, propio.id), { force: true });
    return { eliminado: true };
  });

  api.get(
    '/archivos/proxy-imagen',
    { schema: { querystring: Type.Object({ url: Type.String({ maxLength: 4000 }) }) } },
    async ({ query }, reply) => {
      const key = claveDe(query.url, ajustes.sitio);
      const propio = key && carpeta ? existente(tabla.porId(key), 'Esa imagen ya no existe.') : null;
      const { tipo, datos } = propio
        ? { tipo: propio.tipo, datos: await readFile(join(carpeta!, propio.id)) }
        : await traerImagen(query.url);
      return reply.type(tipo).send(datos);
    },
  );
};
