/*
 * Records, changes and deletes holidays, and tells how many days somebody has left. A holiday is
 * stored as a calendar event of type vacacion: deVacacion builds its contents from the short body,
 * and guardarEvento checks and stores them. No balance is written here, since saldoVacaciones
 * counts the stored events each time it is asked.
 */
import Type from 'typebox';
import type { Static } from 'typebox';
import { eliminar } from '../auditoria/cambiar.ts';
import { exigirPermiso } from '../auth/guardia.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { diaLocal } from '../fechas.ts';
import { elegir } from '../http/elegir.ts';
import { existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { VistaEvento, eventos } from './calendario.datos.ts';
import { leer } from './calendario.routes.ts';
import { exigirEvento } from './calendario.rules.ts';
import { VACIO, guardarEvento } from './guardar-evento.ts';
import type { Contenido } from './guardar-evento.ts';
import { reglasVacaciones, saldoVacaciones } from './vacaciones.ts';

const response = { 200: Type.Object({ evento: VistaEvento }) };
const Id = Type.Object({ id: Type.String() });
const Dia = Type.String({ format: 'date' });
const Vacacion = Type.Object({
  usuario_id: Type.String({ maxLength: 100 }),
  fecha_inicio: Dia,
  fecha_fin: Dia,
  descripcion: Type.Optional(Type.String({ maxLength: 5000 })),
});

export const vacaciones: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const gestionar = { permiso: 'calendario.vacaciones.gestionar' };
  // The person goes in as responsable_id, the field by which saldoVacaciones finds the days used.
  // VACIO comes first so that the body's values win, and a descripcion left out on a change
  // becomes empty. The title copies the name as it is now; a later change of name shows once the
  // holiday is saved again.
  const deVacacion = (
    usuario: UsuarioGuardado,
    { usuario_id, ...datos }: Static<typeof Vacacion>,
  ): Contenido => {
    const quien = existente(usuarios(db).de(usuario.empresa_id, usuario_id), 'No encontramos a esa persona.');
    const titulo = `Vacaciones: ${quien.nombre_usuario}`;
    return { ...VACIO, ...datos, titulo, responsable_id: usuario_id, asistentes: [], todo_el_dia: true };
  };
  // The handler does not read pais: the Mexican table is the answer for every country.
  api.get(
    '/calendario/vacaciones/reglas',
    {
      config: leer,
      schema: { querystring: Type.Object({ pais: Type.Optional(Type.String({ maxLength: 10 })) }) },
    },
    () => reglasVacaciones(),
  );
  api.get('/calendario/vacaciones/saldo/:id', { schema: { params: Id } }, ({ usuario, params }) => {
    // The permission depends on whose balance is asked for, so it is checked here and not in
    // config; one's own needs none of these.
    if (params.id !== usuario.id)
      exigirPermiso(usuario, ['calendario.vacaciones.ver_saldo', 'calendario.vacaciones.gestionar']);
    const quien = existente(usuarios(db).de(usuario.empresa_id, params.id), 'No encontramos a esa persona.');
    // Today is taken in the asker's time zone. Around midnight it decides whether the anniversary
    // has come, and with it which year's days are counted.
    return { saldo: saldoVacaciones(db, quien, diaLocal(new Date(), usuario.zona_horaria)) };
  });
  api.post(
    '/calendario/vacaciones',
    { config: gestionar, schema: { body: Vacacion, response } },
    ({ usuario, body }) =>
      guardarEvento(
        db,
        usuario,
        'CREATE_VACACION_CALENDARIO',
        'vacacion',
        deVacacion(usuario, elegir(Vacacion, body)),
      ),
  );
  api.put(
    '/calendario/vacaciones/:id',
    { config: gestionar, schema: { params: Id, body: Vacacion, response } },
    ({ usuario, params, body }) => {
      // Passing antes makes guardarEvento change this event instead of adding one, so its id,
      // state and creator stay. The body may name another person, and the days then count for that
      // one.
      const antes = exigirEvento(db, usuario, params.id, 'vacacion');
      return guardarEvento(
        db,
        usuario,
        'UPDATE_VACACION_CALENDARIO',
        'vacacion',
        deVacacion(usuario, elegir(Vacacion, body)),
        antes,
      );
    },
  );
  api.delete(
    '/calendario/vacaciones/:id',
    { config: gestionar, schema: { params: Id } },
    ({ usuario, params }) => {
      // Once the event is gone, its days are back in the balance with no further step.
      const antes = exigirEvento(db, usuario, params.id, 'vacacion');
      eliminar(usuario, 'DELETE_VACACION_CALENDARIO', eventos(db), antes);
      return {};
    },
  );
};
