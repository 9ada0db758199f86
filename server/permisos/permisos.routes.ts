import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { CATALOGO_PERMISOS, clavePermiso } from '../../src/app/core/permisos/catalogo-permisos.ts';
import { cambiar, crear, eliminar } from '../auditoria/cambiar.ts';
import { exigirPermiso } from '../auth/guardia.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { sin } from '../http/elegir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import { gruposPermisos } from './permisos.datos.ts';
import type { GrupoGuardado } from './permisos.datos.ts';
import { exigirAsignable, exigirPropios } from './permisos.rules.ts';

const todos = CATALOGO_PERMISOS.flatMap((modulo) => modulo.permisos.map((permiso) => permiso.id));
const Permisos = Type.Array(Type.String({ enum: todos }), { uniqueItems: true });
const Grupo = Type.Object({
  nombre: Type.String({ minLength: 1, maxLength: 80 }),
  descripcion: Type.Optional(Type.String({ maxLength: 300 })),
  permisos: Permisos,
});
const Id = { params: Type.Object({ id: Type.String() }) };

const ficha = (grupo: GrupoGuardado) => sin(grupo, 'empresa_id');

export const permisos: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const grupos = gruposPermisos(db);

  /** A user of the caller's company whose rights can be set: the owner holds all of them and works everywhere. */
  const colaborador = (quien: UsuarioGuardado, id: string) => {
    const usuario = existente(usuarios(db).de(quien.empresa_id, id), 'No encontramos a esa persona.');
    if (usuario.id === quien.id && usuario.role === 'PRIMARY')
      throw new Rechazo(400, 'La persona titular ya tiene acceso a todo.');
    return usuario;
  };

  api.get('/permisos/mios', async ({ usuario }) => ({ role: usuario.role, permisos: usuario.permisos }));

  api.get('/permisos/all', async () => ({
    permisos: todos.map((id) => ({ nombre: id, descripcion: clavePermiso(id) })),
  }));

  api.get(
    '/permisos/catalogos/all',
    { config: { permiso: ['perm.ver', 'perm.catalogos.gestionar', 'perm.usuarios.asignar'] } },
    async ({ usuario }) => ({ catalogos: grupos.lista(usuario.empresa_id).map(ficha) }),
  );

  const gestiona = { permiso: 'perm.catalogos.gestionar' };

  api.post(
    '/permisos/catalogos/create',
    { config: gestiona, schema: { body: Grupo } },
    ({ body: { nombre, descripcion = '', permisos }, usuario }) => {
      const { empresa_id } = usuario;
      exigirPropios(usuario, permisos);
      const nuevo = { id: randomUUID(), empresa_id, nombre, descripcion, permisos };
      return { catalogo: ficha(crear(usuario, 'CREATE_CATALOGO_PERMISOS', grupos, nuevo)) };
    },
  );

  api.put(
    '/permisos/catalogos/update/:id',
    { config: gestiona, schema: { ...Id, body: Grupo } },
    ({ params, body, usuario }) => {
      const actual = existente(grupos.de(usuario.empresa_id, params.id), 'Ese grupo ya no existe.');
      const { nombre, descripcion = actual.descripcion, permisos } = body;
      // The old ones count too: under another group's name they would be given by mistake.
      exigirPropios(usuario, [...new Set([...actual.permisos, ...permisos])]);
      const cambios = { nombre, descripcion, permisos };
      return { catalogo: ficha(cambiar(usuario, 'UPDATE_CATALOGO_PERMISOS', grupos, actual, cambios)) };
    },
  );

  api.delete(
    '/permisos/catalogos/delete/:id',
    { config: gestiona, schema: Id },
    ({ params: { id }, usuario }) => {
      const actual = existente(grupos.de(usuario.empresa_id, id), 'Ese grupo ya no existe.');
      eliminar(usuario, 'DELETE_CATALOGO_PERMISOS', grupos, actual);
      return { message: 'Grupo eliminado' };
    },
  );

  api.put(
    '/permisos/usuario/:id',
    {
      config: { permiso: 'perm.usuarios.asignar' },
      schema: { ...Id, body: Type.Object({ permisos: Permisos }) },
    },
    ({ params, body: { permisos }, usuario }) => {
      const destino = colaborador(usuario, params.id);
      exigirAsignable(usuario, destino, 'permisos', permisos);
      cambiar(usuario, 'ASIGNAR_PERMISOS_USUARIO', usuarios(db), destino, { permisos });
      return { message: 'Permisos actualizados' };
    },
  );

  api.get('/permisos/usuario/:id/sucursales', { schema: Id }, async ({ params, usuario }) => {
    if (params.id !== usuario.id) exigirPermiso(usuario, ['config.usuarios', 'suc.asignar_usuarios']);
    const destino = existente(
      usuarios(db).de(usuario.empresa_id, params.id),
      'No encontramos a esa persona.',
    );
    return { sucursales: destino.sucursales };
  });

  api.put(
    '/permisos/usuario/:id/sucursales',
    {
      config: { permiso: 'suc.asignar_usuarios' },
      schema: { ...Id, body: Type.Object({ sucursales: Type.Array(Type.String(), { uniqueItems: true }) }) },
    },
    ({ params, body, usuario }) => {
      const destino = colaborador(usuario, params.id);
      for (const id of body.sucursales)
        existente(sucursales(db).de(usuario.empresa_id, id), 'Una de las sucursales ya no existe.');
      exigirAsignable(usuario, destino, 'sucursales', body.sucursales);
      cambiar(usuario, 'ASIGNAR_SUCURSALES_USUARIO', usuarios(db), destino, { sucursales: body.sucursales });
      return { message: 'Sucursales actualizadas' };
    },
  );
};
