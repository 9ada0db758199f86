import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { anulable } from '../http/anulable.ts';
import { elegir, sin } from '../http/elegir.ts';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { cifrarSecreto, descifrarSecreto } from '../secretos.ts';
import { enviarPrueba } from './correo-propio.ts';
import { configNotificaciones } from './notif-config.datos.ts';
import type { ConfigGuardada } from './notif-config.datos.ts';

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

/** Sent in place of a password: the stored one is meant. */
const LA_GUARDADA = '__NGC_LVQRZ__';

/** Whom and what a mail password is for. */
const usoDe = (idUsuario: string, host: string | null, user: string | null) => [
  'smtp',
  idUsuario,
  host ?? '',
  user ?? '',
];

const ficha = (config: ConfigGuardada) => sin(config, 'id', 'empresa_id', 'smtp_pass');

export const notifConfig: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db, ajustes } = app;
  const de = (usuario: UsuarioGuardado) => configNotificaciones(db).de(usuario.empresa_id, usuario.id);

  api.get('/notif-config', ({ usuario }) => {
    const config = de(usuario);
    return { config: config ? ficha(config) : null };
  });

  api.put(
    '/notif-config',
    {
      schema: {
        body: Type.Object({
          ...Config.properties,
          smtp_pass: Type.Optional(anulable(Type.String({ maxLength: 500 }))),
        }),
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
      const config = configNotificaciones(db).guardar({
        id: usuario.id,
        empresa_id: usuario.empresa_id,
        ...datos,
        ...(smtp_pass && { smtp_pass }),
      });
      auditar(db, usuario, {
        accion: 'GUARDAR_CONFIG_NOTIFICACIONES',
        tabla: 'notif_config',
        id_registro: usuario.id,
        datos_anteriores: anterior && ficha(anterior),
        datos_nuevos: ficha(config),
      });
      return { config: ficha(config) };
    },
  );

  api.post('/notif-config/test', { schema: { body: Prueba } }, ({ usuario, body }) => {
    const { smtp_host: host, smtp_port: port, smtp_secure: secure, smtp_user: user } = body;
    const guardada = de(usuario)?.smtp_pass ?? '';
    const pass =
      body.smtp_pass === LA_GUARDADA
        ? descifrarSecreto(ajustes, guardada, usoDe(usuario.id, host, user))
        : body.smtp_pass;
    if (!pass) throw new Rechazo(400, 'Escribe la contraseña de ese servidor y usuario.');
    const para = body.destination_email || usuario.correo;
    const remitente = [body.smtp_from_nombre, body.smtp_from_email || user].filter(Boolean).join(' ');
    enviarPrueba(app, usuario, { host, port, secure, user, pass, remitente }, para);
    return { message: `Enviamos un correo de prueba a ${para}.` };
  });
};
