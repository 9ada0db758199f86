/*
 * Lists, receives and deletes the files attached to a product. Each file has a record in the
 * collection and a stored content under the same id, so every removal handles both. The handlers
 * first resolve the product for the current user, and an upload does so again once the file has
 * arrived. `quitarArchivos` does the same removal in bulk for callers that drop a product or an
 * inventory.
 */
import multipart from '@fastify/multipart';
import type { FastifyInstance } from 'fastify';
import Type from 'typebox';
import { ADJUNTO_MB, adjuntar, categoriaDe } from '../archivos/adjunto.ts';
import { MB, desechar, recibirArchivo } from '../archivos/recibir.ts';
import { exigirPermiso } from '../auth/guardia.ts';
import { sin } from '../http/elegir.ts';
import { existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { archivosProducto, productoDe } from './inventario.datos.ts';
import type { ArchivoProducto } from './inventario.datos.ts';

const IdProducto = Type.Object({ id: Type.String(), producto_id: Type.String() });
const IdArchivo = Type.Object({ ...IdProducto.properties, archivo_id: Type.String() });

/**
 * The owner's ids are internal to the record and are taken out before a file is sent.
 */
const ver = (archivo: ArchivoProducto) => sin(archivo, 'empresa_id', 'producto_id', 'inventario_id');

/** Removes the files of a product, or of all products of an inventory. */
export function quitarArchivos(
  app: FastifyInstance,
  empresaId: string,
  donde: { producto_id: string } | { inventario_id: string },
): void {
  for (const { id } of archivosProducto(app.db).lista(empresaId, { donde })) {
    archivosProducto(app.db).borrar(empresaId, id);
    desechar(app, empresaId, id);
  }
}

export const archivosDeProducto: Recurso = async (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  // One file per request, with the size limit converted from megabytes to bytes.
  await app.register(multipart, { limits: { files: 1, fileSize: ADJUNTO_MB * MB, fields: 10 } });

  api.get(
    '/inventario/:id/productos/:producto_id/archivos',
    {
      config: {
        permiso: ['inv.producto.documentos.ver', 'inv.producto.editar', 'inv.producto.mercadolibre.ver'],
      },
      schema: { params: IdProducto },
    },
    ({ usuario, params }) => {
      const { producto } = productoDe(db, usuario, params);
      const suyos = archivosProducto(db).lista(usuario.empresa_id, { donde: { producto_id: producto.id } });
      return { archivos: suyos.reverse().map(ver) };
    },
  );

  api.post(
    '/inventario/:id/productos/:producto_id/archivos',
    {
      config: {
        permiso: ['inv.producto.editar', 'inv.producto.imagen.subir', 'inv.producto.documento.subir'],
      },
      schema: { params: IdProducto },
    },
    async (request) => {
      const { usuario, params } = request;
      // Called only for its refusal: a product the user cannot reach stops the request before the
      // file is received.
      productoDe(db, usuario, params);
      const subida = await recibirArchivo(app, request, ADJUNTO_MB);
      // It may have been deleted while the file came in.
      const { inventario, producto } = productoDe(db, usuario, params);
      // Whether the file is an image or a document is known only now, so the route admits either
      // upload right and this check narrows it to the one for the category received, or to the
      // right to edit.
      exigirPermiso(usuario, ['inv.producto.editar', `inv.producto.${categoriaDe(subida)}.subir`]);
      const adjunto = await adjuntar(app, usuario.empresa_id, subida, 'inventario/archivos');
      // Form fields arrive as text, so only the exact word 'true' makes the file public; a missing
      // field leaves it private.
      const documento = archivosProducto(db).guardar({
        ...adjunto,
        producto_id: producto.id,
        inventario_id: inventario.id,
        visible_publico: subida.campo('visible_publico') === 'true',
      });
      return { documento: ver(documento) };
    },
  );

  api.delete(
    '/inventario/:id/productos/:producto_id/archivos/:archivo_id',
    { config: { permiso: 'inv.producto.editar' }, schema: { params: IdArchivo } },
    ({ usuario, params }) => {
      const { producto } = productoDe(db, usuario, params);
      // This lookup knows the company but not the product. The comparison below makes a file of
      // another product answer just like one that does not exist.
      const archivo = archivosProducto(db).de(usuario.empresa_id, params.archivo_id);
      const { id } = existente(
        archivo?.producto_id === producto.id ? archivo : undefined,
        'Ese archivo ya no existe.',
      );
      archivosProducto(db).borrar(usuario.empresa_id, id);
      desechar(app, usuario.empresa_id, id);
      return {};
    },
  );
};
