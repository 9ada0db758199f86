import { rmSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import multipart from '@fastify/multipart';
import Type from 'typebox';
import { sigueNombrado } from '../db/referencias.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { archivos as coleccion, carpetaDeArchivos, claveDe } from './archivos.datos.ts';
import { traerImagen } from './proxy-imagen.ts';
import { MB, archivar, desechar, recibirArchivo } from './recibir.ts';

const MAXIMO_IMAGEN = 10 * MB;
const MAXIMO_VIDEO_MB = 60;

export const archivos: Recurso = async (app) => {
  const api = conEsquemas(app);
  const { db, ajustes } = app;
  const tabla = coleccion(db);
  const carpeta = carpetaDeArchivos(ajustes);
  // What the server was receiving when it was stopped.
  if (carpeta) rmSync(join(ajustes.datos, 'subidas'), { recursive: true, force: true });
  await app.register(multipart, { limits: { files: 1, fileSize: MAXIMO_VIDEO_MB * MB, fields: 10 } });

  api.post('/archivos/upload', async (request) => {
    const subida = await recibirArchivo(app, request, MAXIMO_VIDEO_MB);
    const { reconocido, bytes } = subida;
    if (!reconocido) throw new Rechazo(400, 'Solo se pueden subir imágenes y videos.');
    if (reconocido.tipo.startsWith('image/') && bytes > MAXIMO_IMAGEN)
      throw new Rechazo(413, 'La imagen es demasiado grande (máximo 10 MB).');
    const etiqueta = subida.campo('carpeta');
    const destino = /^[a-z/-]{1,60}$/.test(etiqueta) ? etiqueta : 'inventario/productos';
    const { id: key } = await archivar(app, request.usuario.empresa_id, subida, reconocido, destino);
    return { url: `/archivos/${key}`, key };
  });

  const Referencia = Type.Object({
    key: Type.Optional(Type.String()),
    url: Type.Optional(Type.String()),
  });

  api.delete('/archivos', { schema: { querystring: Referencia } }, ({ query, usuario }) => {
    const key = query.key || claveDe(query.url ?? '', ajustes.sitio);
    const propio = key ? tabla.de(usuario.empresa_id, key) : undefined;
    // A copied product or a published page may still show it.
    if (!carpeta || !propio || sigueNombrado(db, usuario.empresa_id, propio.id, ['archivos', 'auditoria']))
      return { eliminado: false };
    desechar(app, usuario.empresa_id, propio.id);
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
