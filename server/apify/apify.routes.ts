import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { cifrarSecreto } from '../secretos.ts';

/** A company's own account for the prospect search; the record's id is the company's. */
interface CuentaApify extends Registro {
  api_token: string;
  conectado_at: string;
}

const cuentas = (db: DatabaseSync) => new Coleccion<CuentaApify>(db, 'apify');

export const apify: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db, ajustes } = app;
  const edita = { permiso: 'config.integraciones.apify.editar' };

  /** Without an account of its own a company searches through the platform's. */
  const estado = (empresaId: string) => {
    const cuenta = cuentas(db).porId(empresaId);
    return {
      conectado: cuenta !== undefined,
      conectado_at: cuenta?.conectado_at ?? null,
      usando_default: cuenta === undefined,
    };
  };

  api.get('/apify/estado', { config: { permiso: 'config.integraciones.apify.ver' } }, ({ usuario }) =>
    estado(usuario.empresa_id),
  );

  api.put(
    '/apify/token',
    { config: edita, schema: { body: Type.Object({ api_token: Type.String({ maxLength: 500 }) }) } },
    ({ usuario, body }) => {
      const token = body.api_token.trim();
      if (!token) throw new Rechazo(400, 'Escribe el token de Apify.');
      const { empresa_id } = usuario;
      cuentas(db).guardar({
        id: empresa_id,
        empresa_id,
        api_token: cifrarSecreto(ajustes, token, ['apify', empresa_id]),
        conectado_at: new Date().toISOString(),
      });
      auditar(db, usuario, { accion: 'CONECTAR_APIFY', tabla: 'apify', id_registro: empresa_id });
      return estado(empresa_id);
    },
  );

  api.post('/apify/desconectar', { config: edita }, ({ usuario }) => {
    const { empresa_id } = usuario;
    if (cuentas(db).borrar(empresa_id, empresa_id))
      auditar(db, usuario, { accion: 'DESCONECTAR_APIFY', tabla: 'apify', id_registro: empresa_id });
    return estado(empresa_id);
  });
};
