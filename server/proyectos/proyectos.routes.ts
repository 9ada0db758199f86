/*
 * Serves the project routes: list, open, create, change, move to another stage and archive.
 * Handlers that take an id first load the project through proyectoDe, which refuses one the user
 * may not see, and those that take form data pass it through revisar before anything is written.
 * Writes go through crear and cambiar with an action name; creating, moving and archiving also add
 * a line to the project's own log. Stages, tasks, documents and files have their routes in modules
 * of their own, attached here.
 */
import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { cambiar, crear } from '../auditoria/cambiar.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { visible } from '../sucursal/sucursal.rules.ts';
import { VistaDetalle, VistaProyecto, anotarEnProyecto, proyectos as tabla } from './proyectos.datos.ts';
import { archivosDeProyecto } from './archivos.routes.ts';
import { documentosDeProyecto } from './documentos.routes.ts';
import { rutasEtapas } from './etapas.routes.ts';
import {
  DatosProyecto,
  LECTORES,
  etapaDe,
  proyectoDe,
  revisar,
  verProyecto,
  verProyectos,
} from './proyectos.rules.ts';
import { rutasTareas } from './tareas.routes.ts';

const Id = Type.Object({ id: Type.String() });
/**
 * Query values arrive as text, which is why solo_activos is compared with the string 'true' and
 * not used as a boolean.
 */
const Opcional = Type.Optional(Type.String());

export const proyectos: Recurso = async (app) => {
  const { db } = app;
  const api = conEsquemas(app);
  rutasEtapas(app);
  rutasTareas(app);
  documentosDeProyecto(app);
  // Registered as a plugin and awaited, while the three modules above add their routes through a
  // direct call.
  await app.register(archivosDeProyecto);

  // Open to more rights than the detail route: someone who may create sales, quotes or purchase
  // orders can list projects without being able to open one.
  api.get(
    '/proyectos',
    {
      config: {
        permiso: [...LECTORES, 'ventas.crear', 'cot.crear', 'oc.crear', 'calendario.ver', 'cli.ver'],
      },
      schema: {
        querystring: Type.Object({
          sucursal_id: Opcional,
          etapa_id: Opcional,
          responsable_id: Opcional,
          cliente_id: Opcional,
          solo_activos: Opcional,
        }),
        response: { 200: Type.Object({ proyectos: Type.Array(VistaProyecto) }) },
      },
    },
    ({ usuario, query }) => {
      const { sucursal_id, etapa_id, responsable_id, cliente_id, solo_activos } = query;
      // An empty or missing filter spreads nothing into donde, so ?etapa_id= means all stages. The
      // last filter drops projects this user may not see.
      const suyos = tabla(db)
        .lista(usuario.empresa_id, {
          donde: {
            ...(sucursal_id && { sucursal_id }),
            ...(etapa_id && { etapa_id }),
            ...(cliente_id && { cliente_id }),
          },
          orden: ['-created_at'],
        })
        .filter((uno) => solo_activos !== 'true' || !uno.archivado)
        .filter((uno) => !responsable_id || uno.responsable_id === responsable_id)
        .filter((uno) => visible(usuario, uno));
      return { proyectos: verProyectos(db, usuario.empresa_id, suyos) };
    },
  );

  api.get(
    '/proyectos/:id',
    {
      config: { permiso: LECTORES },
      schema: { params: Id, response: { 200: Type.Object({ proyecto: VistaDetalle }) } },
    },
    ({ usuario, params }) => ({ proyecto: verProyecto(db, usuario, proyectoDe(db, usuario, params.id)) }),
  );

  // etapa_id is required here but absent from DatosProyecto, so the PUT route does not change the
  // stage. Moves go through their own route, which has its own right and writes the log.
  api.post(
    '/proyectos',
    {
      config: { permiso: 'proy.crear' },
      schema: { body: Type.Object({ ...DatosProyecto.properties, etapa_id: Type.String() }) },
    },
    ({ usuario, body }) => {
      // Later keys win: defaults first, then the checked form, then what the server decides, such
      // as id, company and creator. A missing start date is turned into an empty one so that
      // revisar refuses it with a 400; left undefined, it would be passed over as "not sent".
      const proyecto = crear(usuario, 'CREATE_PROYECTO', tabla(db), {
        nombre: '',
        descripcion: null,
        fecha_inicio: '',
        fecha_fin: null,
        precio_total: 0,
        cliente_id: null,
        responsable_id: null,
        sucursal_id: null,
        ...revisar(db, usuario, { ...body, fecha_inicio: body.fecha_inicio ?? '' }),
        id: randomUUID(),
        empresa_id: usuario.empresa_id,
        etapa_id: etapaDe(db, usuario, body.etapa_id).id,
        nombre_creador: usuario.nombre_usuario,
        archivado: false,
        created_at: new Date().toISOString(),
      });
      anotarEnProyecto(
        db,
        usuario,
        proyecto.id,
        'automatico',
        `Proyecto creado por ${usuario.nombre_usuario}`,
      );
      return { proyecto: verProyectos(db, usuario.empresa_id, [proyecto])[0] };
    },
  );

  api.put(
    '/proyectos/:id',
    { config: { permiso: 'proy.editar' }, schema: { params: Id, body: DatosProyecto } },
    ({ usuario, params, body }) => {
      // With antes given, revisar returns just the fields that were sent, and the others keep
      // their stored values.
      const antes = proyectoDe(db, usuario, params.id);
      cambiar(usuario, 'UPDATE_PROYECTO', tabla(db), antes, revisar(db, usuario, body, antes));
      return {};
    },
  );

  api.patch(
    '/proyectos/:id/etapa',
    {
      config: { permiso: 'proy.mover_etapa' },
      schema: { params: Id, body: Type.Object({ etapa_id: Type.String() }) },
    },
    ({ usuario, params, body }) => {
      const antes = proyectoDe(db, usuario, params.id);
      const etapa = etapaDe(db, usuario, body.etapa_id);
      // Moving to the stage it is already in succeeds but changes nothing and adds no log line.
      if (etapa.id === antes.etapa_id) return {};
      const [anterior] = verProyectos(db, usuario.empresa_id, [antes]);
      cambiar(usuario, 'MOVER_ETAPA_PROYECTO', tabla(db), antes, { etapa_id: etapa.id });
      // If the old stage no longer exists its name is empty and is dropped, so the text reads
      // "Etapa: Completado" instead of starting with an arrow.
      const paso = [anterior!.etapa_nombre, etapa.nombre].filter(Boolean).join(' → ');
      anotarEnProyecto(db, usuario, antes.id, 'cambio_etapa', `Etapa: ${paso}`);
      return {};
    },
  );

  api.patch(
    '/proyectos/:id/archivar',
    { config: { permiso: 'proy.archivar' }, schema: { params: Id } },
    ({ usuario, params }) => {
      const antes = proyectoDe(db, usuario, params.id);
      // Archiving twice succeeds too, without a second log line.
      if (antes.archivado) return {};
      cambiar(usuario, 'ARCHIVAR_PROYECTO', tabla(db), antes, { archivado: true });
      anotarEnProyecto(
        db,
        usuario,
        antes.id,
        'automatico',
        `Proyecto archivado por ${usuario.nombre_usuario}`,
      );
      return {};
    },
  );
};
