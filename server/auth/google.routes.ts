import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { FastifyReply } from 'fastify';
import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { transaccion } from '../db/abrir.ts';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { aceptarFormularios, responderPaso } from '../http/relevo.pagina.ts';
import { MINUTOS_DE_CODIGO, comprobarCodigo, crearCodigo } from './codigos.ts';
import { entrar } from './entrar.ts';
import { gastar } from './limites.ts';
import { cambiarUsuario, usuarios } from './usuarios.datos.ts';
import { buscarUsuario, correoLimpio, fichaDe, usuarioNuevo } from './usuarios.rules.ts';
import { empezarVinculo, quienVincula, vincular } from './vinculo-google.ts';

const POR_CORREO_Y_DIRECCION = { maximo: 5, minutos: 60 };
const POR_DIRECCION = { maximo: 30, minutos: 60 };

const GOOGLE = { servicio: 'Google', logo: '/assets/google-logo.svg' } as const;

/** Back to the application; the path alone, so that the browser stays on the address it came from. */
const volver = (reply: FastifyReply, datos: Record<string, string>) =>
  reply
    .header('cache-control', 'no-store')
    .redirect(`/auth/google/callback?${new URLSearchParams(datos)}`, 303);

/** The user behind a proven Google address, a new owner if there is none, or the reason why he may not enter. */
function usuarioDeGoogle(db: DatabaseSync, correo: string): { id: string } | { google_error: string } {
  const vinculado = buscarUsuario(db, 'google_email', correo);
  const usuario = vinculado ?? buscarUsuario(db, 'correo', correo);
  if (!usuario) {
    const libre = !buscarUsuario(db, 'nombre_usuario', correo);
    const nuevo = usuarioNuevo({
      empresa_id: randomUUID(),
      nombre_usuario: libre ? correo : `${correo}-${randomUUID().slice(0, 4)}`,
      role: 'PRIMARY',
      correo,
      correo_verificado: true,
    });
    auditar(db, nuevo, {
      accion: 'CREATE_PRIMARY_USER',
      tabla: 'primary_user',
      id_registro: nuevo.id,
      datos_nuevos: fichaDe(nuevo),
    });
    return usuarios(db).guardar(nuevo);
  }
  // The operator always needs his password and his code.
  if (usuario.es_superadmin || !usuario.enabled) return { google_error: 'no_disponible' };
  if (vinculado) return usuario;
  if (usuario.google_email) return { google_error: 'correo_ya_vinculado' };
  // Whoever typed this address at sign-up may not be its owner.
  if (!usuario.correo_verificado) return { google_error: 'correo_pendiente_verificar' };
  return usuario;
}

/** Plays Google's part on this machine. A letter to the address stands for Google's own check of who asks. */
export const google: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db, buzon } = app;
  aceptarFormularios(app);

  const pedirCuenta = (reply: FastifyReply, valor = '', error = '') =>
    responderPaso(reply, {
      ...GOOGLE,
      titulo: 'Iniciar sesión',
      texto: 'Elige la cuenta de Google con la que quieres continuar en Talvex.',
      campo: { nombre: 'correo', etiqueta: 'Correo', atributos: 'type="email" autocomplete="email"', valor },
      error,
      siguiente: 'Siguiente',
      salidas: { cancelar: 'Cancelar' },
    });
  const pedirCodigo = (reply: FastifyReply, correo: string, error = '') =>
    responderPaso(reply, {
      ...GOOGLE,
      titulo: 'Comprueba que eres tú',
      texto: `Enviamos un código a ${correo}. Expira en ${MINUTOS_DE_CODIGO} minutos.`,
      campo: {
        nombre: 'code',
        etiqueta: 'Código',
        atributos: 'inputmode="numeric" autocomplete="one-time-code" maxlength="6"',
      },
      oculto: { correo },
      error,
      siguiente: 'Continuar',
      salidas: { cancelar: 'Cancelar', sin_codigo: 'Sin código' },
    });

  const Visita = Type.Object({ vinculo: Type.Optional(Type.String({ maxLength: 100 })) });
  const vencido = (reply: FastifyReply) => volver(reply, { google_error: 'vinculo_vencido' });

  api.get(
    '/auth/google',
    { config: { publica: true }, schema: { querystring: Visita } },
    (request, reply) => {
      const { vinculo } = request.query;
      return vinculo && !quienVincula(db, request, vinculo) ? vencido(reply) : pedirCuenta(reply);
    },
  );

  api.post('/auth/google/vincular', ({ usuario }) => ({ vinculo: empezarVinculo(db, usuario) }));

  api.post(
    '/auth/google',
    {
      config: { publica: true },
      schema: {
        querystring: Visita,
        body: Type.Object({
          accion: Type.Optional(Type.String()),
          correo: Type.String({ maxLength: 254 }),
          code: Type.Optional(Type.String({ maxLength: 20 })),
        }),
      },
    },
    async (request, reply) => {
      const { body, ip } = request;
      const { accion, code } = body;
      const { vinculo } = request.query;
      const quien = vinculo ? quienVincula(db, request, vinculo) : null;
      if (vinculo && !quien) return vencido(reply);
      if (accion === 'cancelar') return volver(reply, { google_error: 'cancelado' });
      if (accion === 'sin_codigo') return volver(reply, { google_error: 'correo_no_verificado' });
      try {
        const correo = correoLimpio(body.correo);
        if (!correo) return await pedirCuenta(reply, '', 'Escribe tu correo');
        const llave = `google:${correo} ${ip}`;
        if (code === undefined) {
          gastar(db, `google-ip:${ip}`, POR_DIRECCION);
          gastar(db, llave, POR_CORREO_Y_DIRECCION);
          const codigo = await crearCodigo(db, llave);
          buzon.enviar({
            medio: 'correo',
            para: correo,
            asunto: 'Código de verificación de Google',
            texto: `Tu código es ${codigo}. Expira en ${MINUTOS_DE_CODIGO} minutos.`,
          });
          return await pedirCodigo(reply, correo);
        }
        const { valido, quedan } = await comprobarCodigo(db, llave, code.trim());
        if (!valido && quedan > 0) return await pedirCodigo(reply, correo, 'Ese código no es correcto');
        if (!valido) return await pedirCuenta(reply, correo, 'Ese código ya no sirve. Pide otro.');

        return volver(
          reply,
          transaccion(db, () => {
            const usuario =
              vinculo && quien ? vincular(db, quien, vinculo, correo) : usuarioDeGoogle(db, correo);
            if ('google_error' in usuario) return usuario;
            cambiarUsuario(db, usuario.id, () => ({ google_email: correo }));
            const { token, user, onboarding_step, nombre_usuario, zona_horaria } = entrar(db, usuario.id, ip);
            return { token, user, onboarding_step, nombre_usuario, zona_horaria };
          }),
        );
      } catch (error) {
        if (error instanceof Rechazo) return pedirCuenta(reply, body.correo, error.message);
        throw error;
      }
    },
  );

  api.get('/auth/google/estado', async ({ usuario: { google_email } }) => ({
    conectado: google_email !== undefined,
    google_email: google_email ?? null,
  }));

  api.post('/auth/google/desconectar', ({ usuario }) => {
    cambiarUsuario(db, usuario.id, () => ({ google_email: undefined }));
    auditar(db, usuario, {
      accion: 'DESCONECTAR_GOOGLE_CALENDAR',
      tabla: 'name_usuario',
      id_registro: usuario.id,
    });
    return {};
  });
};
