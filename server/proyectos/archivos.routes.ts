/*
 * Lists, uploads and deletes the files attached to a project. Every route resolves the project for
 * the current user through proyectoDe, and uploading and deleting also need the right checked by
 * exigirSubir, on top of the one in config. The records live in archivosProyecto, apart from the
 * received content.
 */
import multipart from '@fastify/multipart';
import Type from 'typebox';
import { ADJUNTO_MB, adjuntar } from '../archivos/adjunto.ts';
import { MB, desechar, recibirArchivo } from '../archivos/recibir.ts';
import { eliminar } from '../auditoria/cambiar.ts';
import { exigirPermiso } from '../auth/guardia.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { sin } from '../http/elegir.ts';
import { existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { anotarEnProyecto, archivosProyecto } from './proyectos.datos.ts';
import type { ArchivoProyecto } from './proyectos.datos.ts';
import { proyectoDe } from './proyectos.rules.ts';

const Id = Type.Object({ id: Type.String() });
const IdArchivo = Type.Object({ ...Id.properties, archivo_id: Type.String() });

const ver = (archivo: ArchivoProyecto) => sin(archivo, 'empresa_id', 'proyecto_id');
/** In no list of rights: the owner has it, and whoever was given it by name. */
const exigirSubir = (usuario: UsuarioGuardado) => exigirPermiso(usuario, 'proy.archivos.subir');

export const archivosDeProyecto: Recurso = async (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const config = { permiso: 'proy.archivos.ver' };
  // Awaited before the routes are declared, because the upload route reads multipart bodies. A
  // request may carry one file of up to ADJUNTO_MB and ten text fields.
  await app.register(multipart, { limits: { files: 1, fileSize: ADJUNTO_MB * MB, fields: 10 } });

  api.get('/proyectos/:id/archivos', { config, schema: { params: Id } }, ({ usuario, params }) => ({
    archivos: archivosProyecto(db)
      .lista(usuario.empresa_id, {
        donde: { proyecto_id: proyectoDe(db, usuario, params.id).id },
        orden: ['-created_at'],
      })
      .map(ver),
  }));

  api.post('/proyectos/:id/archivos', { config, schema: { params: Id } }, async (request) => {
    const { usuario, params } = request;
    // Right and project are checked before the body is read, so a request that will be refused
    // does not first have its whole file received.
    exigirSubir(usuario);
    proyectoDe(db, usuario, params.id);
    const subida = await recibirArchivo(app, request, ADJUNTO_MB);
    // Receiving takes time, and the project may be gone or out of the user's reach by then, so it
    // is looked up again before the file is attached.
    const proyecto = proyectoDe(db, usuario, params.id);
    const adjunto = await adjuntar(app, usuario.empresa_id, subida, 'proyectos/archivos');
    // Form fields arrive as text: only exactly "true" shows the file to the customer, while "1" or
    // a missing field keeps it hidden.
    const documento = archivosProyecto(db).guardar({
      ...adjunto,
      proyecto_id: proyecto.id,
      visible_cliente: subida.campo('visible_cliente') === 'true',
    });
    anotarEnProyecto(db, usuario, proyecto.id, 'archivo_subido', `Archivo subido: ${documento.nombre}`);
    return { documento: ver(documento) };
  });

  api.delete(
    '/proyectos/:id/archivos/:archivo_id',
    { config, schema: { params: IdArchivo } },
    ({ usuario, params }) => {
      exigirSubir(usuario);
      const proyecto = proyectoDe(db, usuario, params.id);
      // This lookup knows the company but not the project, so the project is compared below: a
      // file of project B requested under project A counts as gone.
      const archivo = archivosProyecto(db).de(usuario.empresa_id, params.archivo_id);
      const suyo = existente(
        archivo?.proyecto_id === proyecto.id ? archivo : undefined,
        'Ese archivo ya no existe.',
      );
      eliminar(usuario, 'DELETE_ARCHIVO_PROYECTO', archivosProyecto(db), suyo);
      // The record is already deleted here, but suyo still holds the id that desechar needs.
      desechar(app, usuario.empresa_id, suyo.id);
      return {};
    },
  );
};
