import Type from 'typebox';
import { cambiar } from '../auditoria/cambiar.ts';
import { tienePermiso } from '../auth/guardia.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import { existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { alertas as coleccion } from './alertas.datos.ts';

const Bloqueo = Type.Object({ alertas_bloqueadas: Type.Boolean() });

export const alertas: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const tabla = coleccion(db);

  /** Alerts speak of stock: who may not see it has none. Every start screen asks, so this is no refusal. */
  const abiertas = (usuario: UsuarioGuardado) =>
    tienePermiso(usuario, 'inv.ver')
      ? tabla
          .lista(usuario.empresa_id, { donde: { resuelta: 0 }, orden: ['-updated_at'] })
          .map(({ id, titulo, updated_at, motivo }) => ({ id, titulo, updated_at, motivo }))
      : [];

  api.get('/alertas/sin-resolver', async ({ usuario }) => ({ alertas: abiertas(usuario) }));

  api.get('/alertas/fallidas', async ({ usuario }) => ({
    alertas: abiertas(usuario).filter((alerta) => alerta.motivo),
  }));

  api.post(
    '/alertas/:id/resolver',
    { config: { permiso: 'inv.ver' }, schema: { params: Type.Object({ id: Type.String() }) } },
    ({ params: { id }, usuario }) => {
      const alerta = existente(tabla.de(usuario.empresa_id, id), 'Esa alerta ya no existe.');
      const cambios = { resuelta: true, updated_at: new Date().toISOString() };
      cambiar(usuario, 'RESOLVER_ALERTA', tabla, alerta, cambios);
      return { message: 'Alerta resuelta' };
    },
  );

  const bloquea = { permiso: 'notif.alertas.bloquear' };

  api.get('/alertas/config-bloqueo', { config: bloquea }, async ({ usuario }) => ({
    alertas_bloqueadas: empresas(db).porId(usuario.empresa_id)?.alertas_bloqueadas ?? false,
  }));

  api.put(
    '/alertas/config-bloqueo',
    { config: bloquea, schema: { body: Bloqueo } },
    ({ body: { alertas_bloqueadas }, usuario }) => {
      const empresa = existente(empresas(db).porId(usuario.empresa_id));
      cambiar(usuario, 'CONFIG_BLOQUEO_ALERTAS', empresas(db), empresa, { alertas_bloqueadas });
      return { alertas_bloqueadas };
    },
  );
};
