import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { sin } from '../http/elegir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { comentariosCliente } from './cliente.datos.ts';
import { clienteDe } from './cliente.rules.ts';

const Id = Type.Object({ id: Type.String() });

export const comentariosDeCliente: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;

  api.get(
    '/cliente/:id/comentarios',
    { config: { permiso: 'cli.ver' }, schema: { params: Id } },
    ({ usuario, params }) => {
      const { id: cliente_id } = clienteDe(db, usuario, params.id);
      const suyos = comentariosCliente(db).lista(usuario.empresa_id, {
        donde: { cliente_id },
        orden: ['-created_at'],
      });
      return { comentarios: suyos.map((uno) => sin(uno, 'empresa_id', 'cliente_id')) };
    },
  );

  api.post(
    '/cliente/:id/comentarios',
    {
      config: { permiso: 'cli.comentario.agregar' },
      schema: { params: Id, body: Type.Object({ texto: Type.String({ maxLength: 5000 }) }) },
    },
    ({ usuario, params, body }) => {
      const texto = body.texto.trim();
      if (!texto) throw new Rechazo(400, 'Escribe el comentario.');
      const comentario = comentariosCliente(db).guardar({
        id: randomUUID(),
        empresa_id: usuario.empresa_id,
        cliente_id: clienteDe(db, usuario, params.id).id,
        texto,
        autor_nombre: usuario.nombre_usuario,
        created_at: new Date().toISOString(),
      });
      return { comentario: sin(comentario, 'empresa_id', 'cliente_id') };
    },
  );

  api.delete(
    '/cliente/:id/comentarios/:comentario_id',
    {
      config: { permiso: 'cli.comentario.eliminar' },
      schema: { params: Type.Object({ ...Id.properties, comentario_id: Type.String() }) },
    },
    ({ usuario, params: { id, comentario_id } }) => {
      const comentario = comentariosCliente(db).de(usuario.empresa_id, comentario_id);
      const { texto } = existente(
        comentario?.cliente_id === id ? comentario : undefined,
        'Ese comentario ya no existe.',
      );
      comentariosCliente(db).borrar(usuario.empresa_id, comentario_id);
      auditar(db, usuario, {
        accion: 'DELETE_COMENTARIO_CLIENTE',
        tabla: 'clientes',
        id_registro: id,
        datos_anteriores: { texto },
      });
      return {};
    },
  );
};
