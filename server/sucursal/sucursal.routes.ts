import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { cambiar, crear, eliminar } from '../auditoria/cambiar.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { MONEDAS } from '../catalogos/catalogos.datos.ts';
import { sigueNombrado } from '../db/referencias.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import { elegir } from '../http/elegir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { sucursales } from './sucursal.datos.ts';
import { revisarSucursal, sucursalesDe } from './sucursal.rules.ts';

const texto = (maxLength = 200) => Type.Optional(Type.String({ maxLength }));

const Cambios = Type.Object({
  nombre: texto(),
  timezone: texto(60),
  direccion: texto(500),
  codigo_postal: texto(10),
  telefono: texto(40),
  email: texto(),
});

const Alta = Type.Object({
  ...Cambios.properties,
  nombre: Type.String({ maxLength: 200 }),
  clave: texto(40),
  /** It stays for good, so it must be one that exists. */
  moneda: Type.Optional(Type.String({ enum: MONEDAS.map(({ codigo }) => codigo) })),
  calle: texto(),
  ciudad: texto(),
  estado: texto(),
  pais: Type.Optional(Type.String({ pattern: '^[A-Z]{2}$' })),
});

const Id = { params: Type.Object({ id: Type.String() }) };

export const sucursal: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const tabla = sucursales(db);

  const sucursalDe = (usuario: UsuarioGuardado, id: string) =>
    existente(tabla.de(usuario.empresa_id, id), 'No encontramos esa sucursal.');

  api.get('/sucursal/mis-sucursales', async ({ usuario }) => ({ sucursales: sucursalesDe(db, usuario) }));

  api.get('/sucursal/all', async ({ usuario }) => ({ sucursales: tabla.lista(usuario.empresa_id) }));

  api.get('/sucursal/byEmpresa/:id', { schema: Id }, async ({ params, usuario }) => {
    existente(empresas(db).de(usuario.empresa_id, params.id), 'No encontramos esa empresa.');
    return { sucursales: tabla.lista(usuario.empresa_id) };
  });

  api.get('/sucursal/:id', { schema: Id }, async ({ params, usuario }) => sucursalDe(usuario, params.id));

  api.post(
    '/sucursal/create',
    {
      config: { permiso: 'suc.crear' },
      schema: { body: Type.Object({ ...Alta.properties, empresa_id: texto() }) },
    },
    ({ body, usuario }) => {
      if (body.empresa_id && body.empresa_id !== usuario.empresa_id)
        throw new Rechazo(404, 'No encontramos esa empresa.');
      if (!empresas(db).porId(usuario.empresa_id)) throw new Rechazo(400, 'Primero registra tu empresa.');
      const nueva = {
        moneda: 'MXN',
        pais: 'MX',
        ...revisarSucursal(elegir(Alta, body)),
        timezone: body.timezone || usuario.zona_horaria || 'America/Mexico_City',
        id: randomUUID(),
        empresa_id: usuario.empresa_id,
        activo: true,
      };
      return { sucursal: crear(usuario, 'CREATE_SUCURSAL', tabla, nueva) };
    },
  );

  api.put(
    '/sucursal/update/:id',
    { config: { permiso: 'suc.editar' }, schema: { ...Id, body: Cambios } },
    ({ params, body, usuario }) => {
      const actual = sucursalDe(usuario, params.id);
      const { timezone, ...cambios } = revisarSucursal(elegir(Cambios, body));
      return {
        sucursal: cambiar(usuario, 'UPDATE_SUCURSAL', tabla, actual, {
          ...cambios,
          ...(timezone && { timezone }),
        }),
      };
    },
  );

  api.patch(
    '/sucursal/toggle/:id',
    { config: { permiso: 'suc.activar' }, schema: Id },
    ({ params, usuario }) => {
      const actual = sucursalDe(usuario, params.id);
      const cambios = { activo: !actual.activo };
      return { sucursal: cambiar(usuario, 'TOGGLE_ACTIVO_SUCURSAL', tabla, actual, cambios) };
    },
  );

  api.delete(
    '/sucursal/delete/:id',
    { config: { permiso: 'suc.activar' }, schema: Id },
    ({ params, usuario }) => {
      const actual = sucursalDe(usuario, params.id);
      if (sigueNombrado(db, usuario.empresa_id, `"${params.id}"`, ['sucursales', 'auditoria']))
        throw new Rechazo(409, 'La sucursal ya tiene usuarios o movimientos. Puedes desactivarla.');
      eliminar(usuario, 'DELETE_SUCURSAL', tabla, actual);
      return { message: 'Sucursal eliminada' };
    },
  );
};
