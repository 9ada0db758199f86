import Type from 'typebox';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { MINUTOS_DE_CODIGO, comprobarCodigo, crearCodigo } from './codigos.ts';
import { entrar } from './entrar.ts';
import { contarDireccion, contarIntento } from './intentos.ts';
import { gastar } from './limites.ts';
import { coincide } from './password.ts';
import { cerrarSesion } from './sesiones.datos.ts';
import { usuarios } from './usuarios.datos.ts';
import { VistaUsuario, buscarUsuario, vistaDe } from './usuarios.rules.ts';

const CODIGOS_DE_ACCESO = { maximo: 10, minutos: 60 };

const llaveAcceso = (idUsuario: string) => `acceso:${idUsuario}`;

/** Signing in, the operator's second step, and the session's own questions. */
export const sesion: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db, buzon } = app;

  api.post(
    '/auth/login',
    {
      config: { publica: true },
      schema: {
        body: Type.Object({
          nombre_usuario: Type.String({ maxLength: 200 }),
          password: Type.String({ maxLength: 200 }),
        }),
      },
    },
    async (request) => {
      const { nombre_usuario, password } = request.body;
      const titular = buscarUsuario(db, 'nombre_usuario', nombre_usuario);
      const acertar = contarIntento(db, nombre_usuario, request.ip, titular);

      const hash = titular?.password_hash;
      const correcta = await coincide(password, hash);
      // Read again: the account may have changed while the password was being compared.
      const usuario = buscarUsuario(db, 'nombre_usuario', nombre_usuario);
      if (!correcta || !usuario || usuario.password_hash !== hash)
        throw new Rechazo(401, 'Datos incorrectos, vuelve a intentarlo');
      acertar();
      if (!usuario.enabled)
        throw new Rechazo(403, 'Tu cuenta está desactivada. Habla con quien administra tu empresa.');
      if (!usuario.es_superadmin) return entrar(db, usuario.id, request.ip);

      gastar(db, `acceso-envio:${usuario.id}`, CODIGOS_DE_ACCESO);
      const codigo = await crearCodigo(db, llaveAcceso(usuario.id));
      buzon.enviar({
        medio: 'correo',
        para: usuario.correo,
        asunto: 'Tu código de acceso a Talvex',
        texto: `Tu código de acceso es ${codigo}. Expira en ${MINUTOS_DE_CODIGO} minutos.`,
      });
      return { requiere_2fa: true, id_usuario: usuario.id, nombre_usuario: usuario.nombre_usuario };
    },
  );

  api.post(
    '/auth/verificar-2fa',
    {
      config: { publica: true },
      schema: {
        body: Type.Object({
          id_usuario: Type.String({ maxLength: 100 }),
          code: Type.String({ maxLength: 20 }),
        }),
      },
    },
    async (request) => {
      const { id_usuario, code } = request.body;
      const acertar = contarDireccion(db, request.ip);
      const { valido, quedan } = await comprobarCodigo(db, llaveAcceso(id_usuario), code.trim());
      const usuario = usuarios(db).porId(id_usuario);
      if (valido && usuario?.enabled && usuario.es_superadmin) {
        acertar();
        return { verified: true, ...entrar(db, usuario.id, request.ip) };
      }
      if (quedan === 0)
        throw new Rechazo(429, 'Este código ya no sirve. Vuelve a iniciar sesión para recibir otro.');
      return { verified: false, message: 'Código inválido' };
    },
  );

  api.post('/auth/logout', (request) => {
    cerrarSesion(db, request.token);
    return {};
  });

  api.get('/auth/validateAuth', async ({ usuario, sesion }) => {
    const { zona_horaria } = usuario;
    // Whoever borrows the session is neither led through the sign-up nor shown around.
    if (sesion.tipo === 'impersonacion')
      return { onboarding_step: 'COMPLETED', zona_horaria, tutorial_inicio_visto: true };
    const { onboarding_step, tutorial_inicio_visto } = usuario;
    return { onboarding_step, zona_horaria, tutorial_inicio_visto };
  });

  api.get(
    '/auth/getOneUser/:id',
    {
      schema: {
        params: Type.Object({ id: Type.String() }),
        response: { 200: Type.Object({ user: VistaUsuario }) },
      },
    },
    async ({ usuario, params }) => ({
      user: vistaDe(
        usuario,
        existente(usuarios(db).de(usuario.empresa_id, params.id), 'No encontramos a ese usuario'),
      ),
    }),
  );

  const todos = { 200: Type.Object({ users: Type.Array(VistaUsuario) }) };
  api.get('/auth/getUsers', { schema: { response: todos } }, async ({ usuario }) => ({
    users: usuarios(db)
      .lista(usuario.empresa_id)
      .map((otro) => vistaDe(usuario, otro)),
  }));
};
