/*
 * Serves a company's project stages: reading, seeding, creating, editing and deleting. The place
 * of a column is kept in orden, which the server assigns and ver strips, so clients learn it only
 * from the sequence of the list. Editing and deleting fetch the stage through etapaDe first.
 */
import { randomUUID } from 'node:crypto';
import type { FastifyInstance } from 'fastify';
import Type from 'typebox';
import type { EtapaProyecto } from '../../src/app/projects/data/proyecto.ts';
import { cambiar, crear, eliminar } from '../auditoria/cambiar.ts';
import { elegir, sin } from '../http/elegir.ts';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import { etapasProyecto, proyectos } from './proyectos.datos.ts';
import type { EtapaGuardada } from './proyectos.datos.ts';
import { LECTORES, etapaDe, sembrarEtapas } from './proyectos.rules.ts';

const Id = Type.Object({ id: Type.String() });
/**
 * The colour must be # and six hex digits: #94a3b8 passes, #fff does not. Projects in a stage with
 * es_estado_final are left out of the unfinished ones on the start screen.
 */
const Etapa = Type.Object({
  nombre: Type.String({ minLength: 1, maxLength: 60 }),
  color: Type.String({ pattern: '^#[0-9a-fA-F]{6}$' }),
  es_estado_final: Type.Boolean(),
});

const ver = (etapa: EtapaGuardada): EtapaProyecto => sin(etapa, 'empresa_id', 'orden');

/** The stages of the board, in the order of its columns. */
export function rutasEtapas(app: FastifyInstance): void {
  const api = conEsquemas(app);
  const { db } = app;

  api.get('/proyectos/etapas', { config: { permiso: LECTORES } }, ({ usuario }) => ({
    etapas: etapasProyecto(db)
      .lista(usuario.empresa_id, { orden: ['orden'] })
      .map(ver),
  }));

  // Whoever opens an empty board asks for it.
  api.post('/proyectos/seed-etapas', { config: { permiso: LECTORES } }, ({ usuario }) => {
    sembrarEtapas(db, usuario.empresa_id);
    return {};
  });

  api.post(
    '/proyectos/etapas',
    { config: { permiso: 'proy.etapas.gestionar' }, schema: { body: Etapa } },
    ({ usuario, body }) => {
      // Sorting downwards and taking one row finds the highest position, and the new stage goes
      // after it: 3 leads to 4. With no stages, ultima is undefined and -1 + 1 gives 0. Gaps left
      // by deletions stay, as only the sequence counts.
      const ultima = etapasProyecto(db).lista(usuario.empresa_id, { orden: ['-orden'], limite: 1 })[0];
      const etapa = crear(usuario, 'CREATE_ETAPA_PROYECTO', etapasProyecto(db), {
        ...elegir(Etapa, body),
        id: randomUUID(),
        empresa_id: usuario.empresa_id,
        orden: (ultima?.orden ?? -1) + 1,
      });
      return { etapa: ver(etapa) };
    },
  );

  api.put(
    '/proyectos/etapas/:id',
    { config: { permiso: 'proy.etapas.gestionar' }, schema: { params: Id, body: Type.Partial(Etapa) } },
    ({ usuario, params, body }) => {
      const antes = etapaDe(db, usuario, params.id);
      // All fields are optional here, so a body with just a colour is valid. Position is not in
      // the schema, so this route does not move a stage.
      const cambios = elegir(Type.Partial(Etapa), body);
      return { etapa: ver(cambiar(usuario, 'UPDATE_ETAPA_PROYECTO', etapasProyecto(db), antes, cambios)) };
    },
  );

  api.delete(
    '/proyectos/etapas/:id',
    { config: { permiso: 'proy.etapas.gestionar' }, schema: { params: Id } },
    ({ usuario, params }) => {
      const etapa = etapaDe(db, usuario, params.id);
      // The count asks for the stage alone, so archived projects hold it in place too. Without
      // this check they would point to a stage that no longer exists.
      if (proyectos(db).contar(usuario.empresa_id, { etapa_id: etapa.id }))
        throw new Rechazo(409, 'Hay proyectos en esa etapa: muévelos antes de eliminarla.');
      eliminar(usuario, 'DELETE_ETAPA_PROYECTO', etapasProyecto(db), etapa);
      return {};
    },
  );
}
