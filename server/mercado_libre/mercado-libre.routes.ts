import { randomBytes, randomInt } from 'node:crypto';
import type { FastifyReply } from 'fastify';
import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { tienePermiso } from '../auth/guardia.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { transaccion } from '../db/abrir.ts';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { aceptarFormularios, responderFin, responderPaso } from '../http/relevo.pagina.ts';
import { cifrarSecreto } from '../secretos.ts';
import { conexionesMercadoLibre, visitasMercadoLibre } from './mercado-libre.datos.ts';
import type { ConexionMercadoLibre } from './mercado-libre.datos.ts';

const VER = ['config.integraciones.mercadolibre.ver', 'inv.producto.mercadolibre.ver'];
const EDITAR = 'config.integraciones.mercadolibre.editar';
const MINUTOS_DE_VISITA = 15;

const Texto = Type.String({ maxLength: 500 });
const Visita = Type.Object({ state: Type.String({ maxLength: 100 }) });

const fichaDeApp = ({ client_id }: Partial<ConexionMercadoLibre>) => ({
  configurado: client_id !== undefined,
  client_id: client_id ?? null,
});

export const mercadoLibre: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db, ajustes } = app;
  aceptarFormularios(app);

  const conexionDe = ({ empresa_id }: UsuarioGuardado): ConexionMercadoLibre =>
    conexionesMercadoLibre(db).porId(empresa_id) ?? { id: empresa_id, empresa_id };

  const cambiarConexion = (
    usuario: UsuarioGuardado,
    accion: string,
    cambio: Partial<ConexionMercadoLibre>,
    datos_nuevos?: object,
  ) =>
    transaccion(db, () => {
      const conexion = conexionesMercadoLibre(db).guardar({ ...conexionDe(usuario), ...cambio });
      auditar(db, usuario, { accion, tabla: 'mercado_libre', id_registro: conexion.id, datos_nuevos });
      return conexion;
    });

  api.get('/mercado_libre/credenciales-app', { config: { permiso: VER } }, ({ usuario }) =>
    fichaDeApp(conexionDe(usuario)),
  );

  api.put(
    '/mercado_libre/credenciales-app',
    {
      config: { permiso: EDITAR },
      schema: { body: Type.Object({ client_id: Texto, client_secret: Texto }) },
    },
    ({ usuario, body }) => {
      const client_id = body.client_id.trim();
      const secreto = body.client_secret.trim();
      if (!client_id || !secreto) throw new Rechazo(400, 'Escribe el Client ID y el Client Secret.');
      const client_secret = cifrarSecreto(ajustes, secreto, ['mercado_libre', usuario.empresa_id, client_id]);
      return fichaDeApp(
        cambiarConexion(usuario, 'CONFIGURAR_APP_MERCADO_LIBRE', { client_id, client_secret }, { client_id }),
      );
    },
  );

  api.get('/mercado_libre/cuenta', { config: { permiso: VER } }, ({ usuario }) => ({
    cuenta: conexionDe(usuario).cuenta ?? null,
  }));

  api.post('/mercado_libre/oauth/disconnect', { config: { permiso: EDITAR } }, ({ usuario }) => {
    cambiarConexion(usuario, 'DESCONECTAR_MERCADO_LIBRE', { cuenta: undefined });
    return {};
  });

  api.get('/mercado_libre/oauth/connect', { config: { permiso: EDITAR } }, ({ usuario, protocol, host }) => {
    if (!conexionDe(usuario).client_id) throw new Rechazo(409, 'Primero registra tu app de Mercado Libre.');
    const { id } = visitasMercadoLibre(db).guardar({
      id: randomBytes(24).toString('base64url'),
      empresa_id: usuario.empresa_id,
      id_usuario: usuario.id,
      expira: Date.now() + MINUTOS_DE_VISITA * 60_000,
    });
    // The page must come from where the caller finds this server: it answers that origin alone.
    return { url: `${protocol}://${host}/pos_server/mercado_libre/oauth/permiso?state=${id}` };
  });

  /** From here on this server plays the marketplace's part: its consent page, and the way back from it. */
  const pedirPermiso = (reply: FastifyReply, error = '') =>
    responderPaso(reply, {
      servicio: 'Mercado Libre',
      titulo: 'Conecta tu cuenta',
      texto: 'Talvex quiere publicar tus productos y leer tus ventas.',
      campo: {
        nombre: 'apodo',
        etiqueta: 'Tu apodo de vendedor',
        atributos: 'autocomplete="off" maxlength="60"',
      },
      error,
      siguiente: 'Autorizar',
      salidas: { cancelar: 'Cancelar' },
    });
  const terminar = (reply: FastifyReply, titulo: string, texto = 'Ya puedes cerrar esta ventana.') =>
    responderFin(reply, titulo, texto, { tipo: 'mercadolibre-oauth' });

  /** Whoever began the visit, if he may still connect the account. */
  const visitante = (state: string) => {
    visitasMercadoLibre(db).podar('expira', Date.now());
    const visita = visitasMercadoLibre(db).porId(state);
    const usuario = visita && usuarios(db).porId(visita.id_usuario);
    return usuario?.enabled && tienePermiso(usuario, EDITAR) ? usuario : null;
  };
  const vencida = (reply: FastifyReply) =>
    terminar(reply, 'Este enlace ya no sirve', 'Vuelve a Talvex y conecta tu cuenta de nuevo.');

  api.get(
    '/mercado_libre/oauth/permiso',
    { config: { publica: true }, schema: { querystring: Visita } },
    ({ query }, reply) => (visitante(query.state) ? pedirPermiso(reply) : vencida(reply)),
  );

  api.post(
    '/mercado_libre/oauth/permiso',
    {
      config: { publica: true },
      schema: {
        querystring: Visita,
        body: Type.Object({ accion: Type.Optional(Texto), apodo: Type.String({ maxLength: 60 }) }),
      },
    },
    ({ query: { state }, body }, reply) => {
      const usuario = visitante(state);
      if (!usuario) return vencida(reply);
      const nickname = body.apodo.trim();
      if (body.accion !== 'cancelar' && !nickname) return pedirPermiso(reply, 'Escribe tu apodo');
      visitasMercadoLibre(db).borrar(usuario.empresa_id, state);
      if (body.accion === 'cancelar') return terminar(reply, 'No se conectó la cuenta');
      const cuenta = {
        estado: 'activo' as const,
        nickname,
        ml_user_id: String(randomInt(100_000_000, 999_999_999)),
      };
      cambiarConexion(usuario, 'CONECTAR_MERCADO_LIBRE', { cuenta }, cuenta);
      return terminar(reply, 'Tu cuenta quedó conectada');
    },
  );
};
