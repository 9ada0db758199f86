import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { transaccion } from '../db/abrir.ts';
import { sigueNombrado } from '../db/referencias.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import { elegir } from '../http/elegir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { sucursales } from './sucursal.datos.ts';
import type { SucursalGuardada } from './sucursal.datos.ts';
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
  moneda: Type.Optional(Type.String({ pattern: '^[A-Z]{3}$' })),
  calle: texto(),
  ciudad: texto(),
  estado: texto(),
  pais: Type.Optional(Type.String({ pattern: '^[A-Z]{2}$' })),
});

const Id = { params: Type.Object({ id: Type.String() }) };
const NO_EXISTE = 'No encontramos esa sucursal.';

export const sucursal: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const tabla = sucursales(db);

  const guardar = (quien: UsuarioGuardado, accion: string, nueva: SucursalGuardada) =>
    transaccion(db, () => {
      const anterior = tabla.de(quien.empresa_id, nueva.id);
      const hecho = {
        tabla: 'sucursal',
        id_registro: nueva.id,
        datos_anteriores: anterior,
        datos_nuevos: nueva,
      };
      auditar(db, quien, { accion, ...hecho });
      return { sucursal: tabla.guardar(nueva) };
    });

  api.get('/sucursal/mis-sucursales', async ({ usuario }) => ({ sucursales: sucursalesDe(db, usuario) }));

  api.get('/sucursal/all', async ({ usuario }) => ({ sucursales: tabla.lista(usuario.empresa_id) }));

  api.get('/sucursal/byEmpresa/:id', { schema: Id }, async ({ params, usuario }) => {
    existente(empresas(db).de(usuario.empresa_id, params.id), 'No encontramos esa empresa.');
    return { sucursales: tabla.lista(usuario.empresa_id) };
  });

  api.get('/sucursal/:id', { schema: Id }, async ({ params, usuario }) =>
    existente(tabla.de(usuario.empresa_id, params.id), NO_EXISTE),
  );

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
      return guardar(usuario, 'CREATE_SUCURSAL', nueva);
    },
  );

  api.put(
    '/sucursal/update/:id',
    { config: { permiso: 'suc.editar' }, schema: { ...Id, body: Cambios } },
    ({ params, body, usuario }) => {
      const actual = existente(tabla.de(usuario.empresa_id, params.id), NO_EXISTE);
      const { timezone, ...cambios } = revisarSucursal(elegir(Cambios, body));
      return guardar(usuario, 'UPDATE_SUCURSAL', { ...actual, ...cambios, ...(timezone && { timezone }) });
    },
  );

  api.patch(
    '/sucursal/toggle/:id',
    { config: { permiso: 'suc.activar' }, schema: Id },
    ({ params, usuario }) => {
      const actual = existente(tabla.de(usuario.empresa_id, params.id), NO_EXISTE);
      return guardar(usuario, 'TOGGLE_ACTIVO_SUCURSAL', { ...actual, activo: !actual.activo });
    },
  );

  api.delete(
    '/sucursal/delete/:id',
    { config: { permiso: 'suc.activar' }, schema: Id },
    ({ params, usuario }) => {
      const datos_anteriores = existente(tabla.de(usuario.empresa_id, params.id), NO_EXISTE);
      if (sigueNombrado(db, usuario.empresa_id, `"${params.id}"`, ['sucursales', 'auditoria']))
        throw new Rechazo(409, 'La sucursal ya tiene usuarios o movimientos. Puedes desactivarla.');
      tabla.borrar(usuario.empresa_id, params.id);
      const hecho = { accion: 'DELETE_SUCURSAL', tabla: 'sucursal', id_registro: params.id };
      auditar(db, usuario, { ...hecho, datos_anteriores });
      return { message: 'Sucursal eliminada' };
    },
  );
};
