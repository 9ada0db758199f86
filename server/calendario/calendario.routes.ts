/*
 * Serves the calendar to the staff: reading events, and creating, editing, completing, cancelling
 * or deleting tasks, meetings and appointments. A body is checked against its schema, then
 * deTarea, deReunion or deCita brings it into the one shape that guardarEvento takes. Routes that
 * name an event first load it through exigirEvento, which answers 404 when the caller may not see
 * it or it is of another type. Events leave through verEvento, which drops the internal fields.
 */
import Type from 'typebox';
import type { Static } from 'typebox';
import { cambiar, eliminar } from '../auditoria/cambiar.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import { anulable } from '../http/anulable.ts';
import { elegir } from '../http/elegir.ts';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { VistaEvento, eventos, verEvento } from './calendario.datos.ts';
import { entreDiasDeCualquierZona, exigirEvento, participa, veEvento } from './calendario.rules.ts';
import { VACIO, guardarEvento } from './guardar-evento.ts';
import type { Contenido } from './guardar-evento.ts';

const response = { 200: Type.Object({ evento: VistaEvento }) };
const Id = Type.Object({ id: Type.String() });
const Texto = (maxLength: number) => Type.String({ maxLength });
/**
 * The field may be missing, null or a text up to the given length.
 */
const Nulo = (maxLength: number) => Type.Optional(anulable(Texto(maxLength)));
/**
 * Tasks use bare days and the other two use instants; the two forms are never mixed within one
 * body.
 */
const Dia = Type.String({ format: 'date' });
const Instante = Type.String({ format: 'date-time' });
/**
 * An event without people is refused here, before any handler runs.
 */
const Personas = Type.Array(Texto(100), { minItems: 1, maxItems: 500 });

/**
 * The pattern asks for one character that is not a space, so a title of blanks fails.
 */
const comunes = {
  titulo: Type.String({ maxLength: 300, pattern: '\\S' }),
  descripcion: Type.Optional(Texto(5000)),
  proyecto_id: Nulo(100),
};
const conLugar = { ubicacion: Type.Optional(Texto(1000)), cliente_id: Nulo(100) };

const Tarea = Type.Object({ ...comunes, fecha_inicio: Dia, fecha_fin: Dia, asignados: Personas });
const Reunion = Type.Object({
  ...comunes,
  ...conLugar,
  fecha_inicio: Instante,
  fecha_fin: Instante,
  asistentes: Personas,
});
const Cita = Type.Object({
  ...comunes,
  ...conLugar,
  fecha_inicio: Instante,
  fecha_fin: Instante,
  staff: Personas,
  contacto_nombre: Nulo(200),
  contacto_telefono: Nulo(40),
  contacto_email: Nulo(254),
});

/**
 * VACIO comes first so that the fields sent replace its values. The days stay as "yyyy-MM-dd":
 * turning them into instants would tie the task to a zone.
 */
const deTarea = ({ asignados, ...datos }: Static<typeof Tarea>): Contenido => ({
  ...VACIO,
  ...datos,
  todo_el_dia: true,
  asistentes: asignados,
});
/**
 * Brings every offset to UTC in one format: "2026-03-06T10:00:00-06:00" becomes
 * "2026-03-06T16:00:00.000Z". The list sorts and limits events by these texts, which would go
 * wrong with mixed offsets.
 */
const conHoras = <T extends { fecha_inicio: string; fecha_fin: string }>(datos: T) => ({
  ...VACIO,
  ...datos,
  todo_el_dia: false,
  fecha_inicio: new Date(datos.fecha_inicio).toISOString(),
  fecha_fin: new Date(datos.fecha_fin).toISOString(),
});
const deReunion = (datos: Static<typeof Reunion>): Contenido => conHoras(datos);
const deCita = ({ staff, ...datos }: Static<typeof Cita>): Contenido => {
  // A phone or an email alone is not enough, and a name of blanks counts as none. Creating and
  // editing both pass through here.
  if (!datos.cliente_id && !datos.contacto_nombre?.trim())
    throw new Rechazo(400, 'Selecciona un cliente registrado o captura al menos el nombre de contacto');
  return conHoras({ ...datos, asistentes: staff });
};

/** Any of these rights opens the calendar. */
export const leer = {
  permiso: ['calendario.ver', 'calendario.ver_todos', 'calendario.tarea.crear', 'calendario.tarea.editar']
    .concat(['calendario.tarea.completar', 'calendario.reunion.crear', 'calendario.reunion.editar'])
    .concat(['calendario.cita.crear', 'calendario.cita.editar', 'calendario.vacaciones.gestionar'])
    .concat('calendario.vacaciones.ver_saldo'),
};

export const calendario: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  // People who were switched off are left out, because a new event could not name them anyway.
  api.get('/calendario/usuarios-disponibles', { config: leer }, ({ usuario }) => ({
    usuarios: usuarios(db)
      .lista(usuario.empresa_id, { orden: ['nombre_usuario'] })
      .filter(({ enabled }) => enabled)
      .map(({ id, nombre_usuario }) => ({ id_usuario: id, nombre_usuario })),
  }));

  // The stored range is wider than asked: for 2026-03-05 it runs from 2026-03-04T10:00 to
  // 2026-03-06T12:00, so that callers in any zone get their day. A whole-day event of "2026-03-06"
  // sorts inside that range although it has no zone, and the first filter removes it. Timed events
  // near the edges stay in. veEvento must run before verEvento, which strips the creador_id it
  // looks at.
  api.get(
    '/calendario/eventos',
    {
      config: leer,
      schema: {
        querystring: Type.Object({
          desde: Dia,
          hasta: Dia,
          tipo: Type.Optional(Type.Enum(['tarea', 'reunion', 'cita', 'vacacion'])),
          usuario_id: Type.Optional(Type.String()),
          cliente_id: Type.Optional(Type.String()),
        }),
        response: { 200: Type.Object({ eventos: Type.Array(VistaEvento) }) },
      },
    },
    ({ usuario, query: { desde, hasta, tipo, usuario_id, cliente_id } }) => ({
      eventos: eventos(db)
        .lista(usuario.empresa_id, {
          donde: tipo ? { tipo } : {},
          entre: entreDiasDeCualquierZona(desde, hasta),
          orden: ['fecha_inicio'],
        })
        .filter((evento) => !evento.todo_el_dia || evento.fecha_inicio <= hasta)
        .filter((evento) => !usuario_id || participa(evento, usuario_id))
        .filter((evento) => !cliente_id || evento.cliente_id === cliente_id)
        .filter((evento) => veEvento(usuario, evento))
        .map(verEvento),
    }),
  );

  api.get(
    '/calendario/eventos/:id',
    { config: leer, schema: { params: Id, response } },
    ({ usuario, params }) => ({
      evento: verEvento(exigirEvento(db, usuario, params.id)),
    }),
  );

  api.post(
    '/calendario/tareas',
    { config: { permiso: 'calendario.tarea.crear' }, schema: { body: Tarea, response } },
    ({ usuario, body }) =>
      guardarEvento(db, usuario, 'CREATE_TAREA_CALENDARIO', 'tarea', deTarea(elegir(Tarea, body))),
  );
  api.put(
    '/calendario/tareas/:id',
    { config: { permiso: 'calendario.tarea.editar' }, schema: { params: Id, body: Tarea, response } },
    ({ usuario, params, body }) => {
      // The type is checked too, so the right to edit tasks does not reach a meeting through its
      // id. The event as it was goes along as the last argument, which sets an edit apart from a
      // creation.
      const antes = exigirEvento(db, usuario, params.id, 'tarea');
      return guardarEvento(
        db,
        usuario,
        'UPDATE_TAREA_CALENDARIO',
        'tarea',
        deTarea(elegir(Tarea, body)),
        antes,
      );
    },
  );
  // Has its own right, so somebody can tick off a task without being allowed to edit it.
  api.patch(
    '/calendario/tareas/:id/completar',
    {
      config: { permiso: 'calendario.tarea.completar' },
      schema: { params: Id, body: Type.Object({ completada: Type.Boolean() }), response },
    },
    ({ usuario, params, body }) => {
      // Works both ways: false reopens a finished task.
      const estado = body.completada ? 'completado' : 'pendiente';
      const antes = exigirEvento(db, usuario, params.id, 'tarea');
      // Changes the state alone and skips guardarEvento, so the people and links of the task are
      // not looked at again.
      return {
        evento: verEvento(cambiar(usuario, 'COMPLETAR_TAREA_CALENDARIO', eventos(db), antes, { estado })),
      };
    },
  );
  api.delete(
    '/calendario/tareas/:id',
    { config: { permiso: 'calendario.tarea.editar' }, schema: { params: Id } },
    ({ usuario, params }) => {
      const antes = exigirEvento(db, usuario, params.id, 'tarea');
      // A task is really removed, while meetings and appointments are only cancelled at the end of
      // this file.
      eliminar(usuario, 'DELETE_TAREA_CALENDARIO', eventos(db), antes);
      return {};
    },
  );

  api.post(
    '/calendario/reuniones',
    { config: { permiso: 'calendario.reunion.crear' }, schema: { body: Reunion, response } },
    ({ usuario, body }) =>
      guardarEvento(db, usuario, 'CREATE_REUNION_CALENDARIO', 'reunion', deReunion(elegir(Reunion, body))),
  );
  api.put(
    '/calendario/reuniones/:id',
    { config: { permiso: 'calendario.reunion.editar' }, schema: { params: Id, body: Reunion, response } },
    ({ usuario, params, body }) => {
      // The body is a whole Reunion and not a patch: title, times and people must be sent again on
      // each edit.
      const antes = exigirEvento(db, usuario, params.id, 'reunion');
      return guardarEvento(
        db,
        usuario,
        'UPDATE_REUNION_CALENDARIO',
        'reunion',
        deReunion(elegir(Reunion, body)),
        antes,
      );
    },
  );
  api.post(
    '/calendario/citas',
    { config: { permiso: 'calendario.cita.crear' }, schema: { body: Cita, response } },
    ({ usuario, body }) =>
      guardarEvento(db, usuario, 'CREATE_CITA_CALENDARIO', 'cita', deCita(elegir(Cita, body))),
  );
  api.put(
    '/calendario/citas/:id',
    { config: { permiso: 'calendario.cita.editar' }, schema: { params: Id, body: Cita, response } },
    ({ usuario, params, body }) => {
      // Looked up before deCita runs, so an unknown id gives 404 even when the contact is missing
      // as well.
      const antes = exigirEvento(db, usuario, params.id, 'cita');
      return guardarEvento(db, usuario, 'UPDATE_CITA_CALENDARIO', 'cita', deCita(elegir(Cita, body)), antes);
    },
  );
  // One handler for two types, each with its own editing right. "as const" keeps tipo a literal,
  // which exigirEvento needs for its parameter.
  for (const [ruta, tipo, permiso] of [
    ['reuniones', 'reunion', 'calendario.reunion.editar'],
    ['citas', 'cita', 'calendario.cita.editar'],
  ] as const)
    api.delete(
      `/calendario/${ruta}/:id`,
      { config: { permiso }, schema: { params: Id, response } },
      ({ usuario, params }) => {
        const antes = exigirEvento(db, usuario, params.id, tipo);
        // Gives CANCELAR_REUNION_CALENDARIO or CANCELAR_CITA_CALENDARIO.
        const accion = `CANCELAR_${tipo.toUpperCase()}_CALENDARIO`;
        // The event stays stored and readable with its new state, and is sent back to the caller.
        return { evento: verEvento(cambiar(usuario, accion, eventos(db), antes, { estado: 'cancelado' })) };
      },
    );
};
