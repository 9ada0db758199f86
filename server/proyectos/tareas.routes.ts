import { randomUUID } from 'node:crypto';
import type { FastifyInstance } from 'fastify';
import Type from 'typebox';
import { cambiar, crear, eliminar } from '../auditoria/cambiar.ts';
import { exigirPermiso } from '../auth/guardia.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { elegir, sin } from '../http/elegir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import { anotarEnProyecto, tareasProyecto } from './proyectos.datos.ts';
import type { TareaGuardada } from './proyectos.datos.ts';
import { proyectoDe } from './proyectos.rules.ts';

const Id = Type.Object({ id: Type.String() });
const Titulo = Type.String({ minLength: 1, maxLength: 300 });
const Prioridad = Type.Enum(['baja', 'media', 'alta', 'urgente']);
const Cambios = Type.Object({
  titulo: Type.Optional(Titulo),
  prioridad: Type.Optional(Prioridad),
  estado: Type.Optional(Type.Enum(['pendiente', 'completada'])),
});

const ver = (tarea: TareaGuardada) => ({ tarea: sin(tarea, 'empresa_id', 'proyecto_id', 'created_at') });

/** What is to be done for a project, and what people say about it. */
export function rutasTareas(app: FastifyInstance): void {
  const api = conEsquemas(app);
  const { db } = app;

  function tareaDe(usuario: UsuarioGuardado, id: string): TareaGuardada {
    const tarea = existente(tareasProyecto(db).de(usuario.empresa_id, id), 'Esa tarea ya no existe.');
    proyectoDe(db, usuario, tarea.proyecto_id);
    return tarea;
  }

  api.post(
    '/proyectos/:id/tareas',
    {
      config: { permiso: 'proy.tareas.crear' },
      schema: { params: Id, body: Type.Object({ titulo: Titulo, prioridad: Prioridad }) },
    },
    ({ usuario, params, body }) => {
      const proyecto = proyectoDe(db, usuario, params.id);
      const titulo = body.titulo.trim();
      if (!titulo) throw new Rechazo(400, 'Escribe el título de la tarea.', { campo: 'titulo' });
      return ver(
        crear(usuario, 'CREATE_TAREA_PROYECTO', tareasProyecto(db), {
          id: randomUUID(),
          empresa_id: usuario.empresa_id,
          proyecto_id: proyecto.id,
          titulo,
          prioridad: body.prioridad,
          estado: 'pendiente',
          created_at: new Date().toISOString(),
        }),
      );
    },
  );

  api.put(
    '/proyectos/tareas/:id',
    {
      config: { permiso: ['proy.tareas.completar', 'proy.tareas.editar'] },
      schema: { params: Id, body: Cambios },
    },
    ({ usuario, params, body }) => {
      const cambios = elegir(Cambios, body);
      if (cambios.estado) exigirPermiso(usuario, 'proy.tareas.completar');
      if (cambios.titulo ?? cambios.prioridad) exigirPermiso(usuario, 'proy.tareas.editar');
      const antes = tareaDe(usuario, params.id);
      return ver(cambiar(usuario, 'UPDATE_TAREA_PROYECTO', tareasProyecto(db), antes, cambios));
    },
  );

  api.delete(
    '/proyectos/tareas/:id',
    { config: { permiso: 'proy.tareas.editar' }, schema: { params: Id } },
    ({ usuario, params }) => {
      eliminar(usuario, 'DELETE_TAREA_PROYECTO', tareasProyecto(db), tareaDe(usuario, params.id));
      return {};
    },
  );

  api.post(
    '/proyectos/:id/comentarios',
    {
      config: { permiso: 'proy.bitacora.comentar' },
      schema: { params: Id, body: Type.Object({ texto: Type.String({ maxLength: 5000 }) }) },
    },
    ({ usuario, params, body }) => {
      const { id } = proyectoDe(db, usuario, params.id);
      const texto = body.texto.trim();
      if (!texto) throw new Rechazo(400, 'Escribe un comentario.', { campo: 'texto' });
      return {
        entrada: sin(anotarEnProyecto(db, usuario, id, 'comentario', texto), 'empresa_id', 'proyecto_id'),
      };
    },
  );
}
