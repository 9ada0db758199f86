import { extname } from 'node:path';
import multipart from '@fastify/multipart';
import Type from 'typebox';
import { MB, archivar, desechar, recibirArchivo } from '../archivos/recibir.ts';
import { eliminar } from '../auditoria/cambiar.ts';
import { exigirPermiso } from '../auth/guardia.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { sin } from '../http/elegir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { anotarEnProyecto, archivosProyecto } from './proyectos.datos.ts';
import type { ArchivoProyecto } from './proyectos.datos.ts';
import { proyectoDe } from './proyectos.rules.ts';

const MAXIMO_MB = { imagen: 5, documento: 10 };
const Id = Type.Object({ id: Type.String() });
const IdArchivo = Type.Object({ ...Id.properties, archivo_id: Type.String() });

const ver = (archivo: ArchivoProyecto) => sin(archivo, 'empresa_id', 'proyecto_id');
/** In no list of rights: the owner has it, and whoever was given it by name. */
const exigirSubir = (usuario: UsuarioGuardado) => exigirPermiso(usuario, 'proy.archivos.subir');

export const archivosDeProyecto: Recurso = async (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const config = { permiso: 'proy.archivos.ver' };
  await app.register(multipart, { limits: { files: 1, fileSize: MAXIMO_MB.documento * MB, fields: 10 } });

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
    exigirSubir(usuario);
    proyectoDe(db, usuario, params.id);
    const subida = await recibirArchivo(app, request, MAXIMO_MB.documento);
    const proyecto = proyectoDe(db, usuario, params.id);
    const { nombre, bytes, reconocido } = subida;
    const categoria = subida.campo('categoria') === 'imagen' ? 'imagen' : 'documento';
    if (categoria === 'imagen' && !reconocido?.tipo.startsWith('image/'))
      throw new Rechazo(400, 'Ese archivo no es una imagen.');
    if (bytes > MAXIMO_MB[categoria] * MB)
      throw new Rechazo(413, `El archivo es demasiado grande (máximo ${MAXIMO_MB[categoria]} MB).`);
    const extension = /^\.([a-z0-9]{1,8})$/.exec(extname(nombre).toLowerCase())?.[1] ?? 'bin';
    const tipo = reconocido ?? { tipo: 'application/octet-stream', extension };
    const { id, creado } = await archivar(app, usuario.empresa_id, subida, tipo, 'proyectos/archivos');
    const documento = archivosProyecto(db).guardar({
      id,
      empresa_id: usuario.empresa_id,
      proyecto_id: proyecto.id,
      nombre: nombre.slice(0, 200),
      url: `/archivos/${id}`,
      categoria,
      visible_cliente: subida.campo('visible_cliente') === 'true',
      created_at: creado,
      tamano_bytes: bytes,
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
      const archivo = archivosProyecto(db).de(usuario.empresa_id, params.archivo_id);
      const suyo = existente(
        archivo?.proyecto_id === proyecto.id ? archivo : undefined,
        'Ese archivo ya no existe.',
      );
      eliminar(usuario, 'DELETE_ARCHIVO_PROYECTO', archivosProyecto(db), suyo);
      desechar(app, usuario.empresa_id, suyo.id);
      return {};
    },
  );
};
