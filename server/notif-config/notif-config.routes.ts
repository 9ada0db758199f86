import Type from 'typebox';
import { SMTP_PASS_GUARDADA } from '../../src/app/settings/data/config-notificaciones.ts';
import { cambiar, crear } from '../auditoria/cambiar.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { anulable } from '../http/anulable.ts';
import { elegir } from '../http/elegir.ts';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { cifrarSecreto, descifrarSecreto } from '../secretos.ts';
import { enviarPrueba } from './correo-propio.ts';
import { configNotificaciones } from './notif-config.datos.ts';

const Texto = anulable(Type.String({ maxLength: 254 }));
const Puerto = Type.Integer({ minimum: 1, maximum: 65_535 });

const Config = Type.Object({
  recibir_notif_email: Type.Boolean(),
  recibir_notif_sms: Type.Boolean(),
  notif_cotizacion_email: Type.Boolean(),
  notif_cotizacion_sms: Type.Boolean(),
  notif_cierre_caja_email: Type.Boolean(),
  notif_cierre_caja_sms: Type.Boolean(),
  usar_smtp_propio: Type.Boolean(),
  smtp_host: Texto,
  smtp_port: Puerto,
  smtp_secure: Type.Boolean(),
  smtp_user: Texto,
  smtp_from_nombre: Texto,
  smtp_from_email: Texto,
});

const Prueba = Type.Object({
  smtp_host: Type.String({ minLength: 1, maxLength: 254 }),
  smtp_port: Puerto,
  smtp_secure: Type.Boolean(),
  smtp_user: Type.String({ minLength: 1, maxLength: 254 }),
  smtp_pass: Type.String({ maxLength: 500 }),
  smtp_from_nombre: Type.Optional(Texto),
  smtp_from_email: Type.Optional(Texto),
  destination_email: Type.Optional(Texto),
});

/** Whom and what a mail password is for. */
const usoDe = (idUsuario: string, host: string | null, user: string | null) => [
  'smtp',
  idUsuario,
  host ?? '',
  user ?? '',
];

/** What is answered has the fields of what is sent: the mail server's password stays here. */
const response = { 200: Type.Object({ config: anulable(Config) }) };

export const notifConfig: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db, ajustes } = app;
  const de = (usuario: UsuarioGuardado) => configNotificaciones(db).de(usuario.empresa_id, usuario.id);

  api.get('/notif-config', { schema: { response } }, ({ usuario }) => ({ config: de(usuario) ?? null }));

  api.put(
    '/notif-config',
    {
      schema: {
        body: Type.Object({
          ...Config.properties,
          smtp_pass: Type.Optional(anulable(Type.String({ maxLength: 500 }))),
        }),
        response,
      },
    },
    ({ usuario, body }) => {
      const datos = elegir(Config, body);
      const { smtp_host, smtp_user, usar_smtp_propio } = datos;
      if (usar_smtp_propio && !(smtp_host && smtp_user))
        throw new Rechazo(400, 'Se requiere servidor y usuario SMTP para usar correo propio');
      const anterior = de(usuario);
      const smtp_pass = body.smtp_pass
        ? cifrarSecreto(ajustes, body.smtp_pass, usoDe(usuario.id, smtp_host, smtp_user))
        : anterior?.smtp_pass;
      const config = { ...datos, ...(smtp_pass && { smtp_pass }) };
      const accion = 'GUARDAR_CONFIG_NOTIFICACIONES';
      const tabla = configNotificaciones(db);
      return {
        config: anterior
          ? cambiar(usuario, accion, tabla, anterior, config)
          : crear(usuario, accion, tabla, { ...config, id: usuario.id, empresa_id: usuario.empresa_id }),
      };
    },
  );

  api.post('/notif-config/test', { schema: { body: Prueba } }, ({ usuario, body }) => {
    const { smtp_host: host, smtp_port: port, smtp_secure: secure, smtp_user: user } = body;
    const guardada = de(usuario)?.smtp_pass ?? '';
    const pass =
      body.smtp_pass === SMTP_PASS_GUARDADA
        ? descifrarSecreto(ajustes, guardada, usoDe(usuario.id, host, user))
        : body.smtp_pass;
    if (!pass) throw new Rechazo(400, 'Escribe la contraseña de ese servidor y usuario.');
    const para = body.destination_email || usuario.correo;
    const remitente = [body.smtp_from_nombre, body.smtp_from_email || user].filter(Boolean).join(' ');
    enviarPrueba(app, usuario, { host, port, secure, user, pass, remitente }, para);
    return { message: `Enviamos un correo de prueba a ${para}.` };
  });
};
