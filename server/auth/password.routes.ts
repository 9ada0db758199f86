import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { igualable } from '../texto.ts';
import { MINUTOS_DE_CODIGO, comprobarCodigo, crearCodigo } from './codigos.ts';
import { olvidarIntentos } from './intentos.ts';
import { gastar } from './limites.ts';
import { cifrar } from './password.ts';
import { cerrarSesiones } from './sesiones.datos.ts';
import { cambiarUsuario } from './usuarios.datos.ts';
import type { UsuarioGuardado } from './usuarios.datos.ts';
import { buscarUsuario, passwordValida } from './usuarios.rules.ts';

const POR_CUENTA_Y_DIRECCION = { maximo: 5, minutos: 60 };
const POR_CUENTA = { maximo: 15, minutos: 60 };
const POR_DIRECCION = { maximo: 30, minutos: 60 };

/**
 * Names the code of one account, whether or not it exists, for the address that asked: nobody uses up or replaces a
 * code that somebody else is waiting for.
 */
const llave = (nombre: string, usuario: UsuarioGuardado | undefined, ip: string) =>
  `password:${usuario ? usuario.id : `?${igualable(nombre)}`} ${ip}`;

/** A forgotten password. A name that nobody has gets a code too, which no letter carries: nothing tells them apart. */
export const password: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db, buzon } = app;
  const nombre_usuario = Type.String({ maxLength: 200 });

  api.post(
    '/auth/olvide-password',
    { config: { publica: true }, schema: { body: Type.Object({ nombre_usuario }) } },
    async ({ body, ip }) => {
      gastar(db, `olvide-ip:${ip}`, POR_DIRECCION);
      const usuario = buscarUsuario(db, 'nombre_usuario', body.nombre_usuario);
      const clave = llave(body.nombre_usuario, usuario, ip);
      gastar(db, `olvide:${clave}`, POR_CUENTA_Y_DIRECCION);
      gastar(db, `olvide:${igualable(body.nombre_usuario)}`, POR_CUENTA);
      const codigo = await crearCodigo(db, clave);
      if (usuario?.enabled && usuario.correo) {
        buzon.enviar({
          medio: 'correo',
          para: usuario.correo,
          asunto: 'Restablece tu contraseña de Talvex',
          texto: `Tu código es ${codigo}. Expira en ${MINUTOS_DE_CODIGO} minutos. Si no lo pediste, ignora este correo.`,
        });
      }
      return { message: 'Si el usuario existe, enviamos un código a su correo registrado.' };
    },
  );

  api.post(
    '/auth/confirmar-reset-password',
    {
      config: { publica: true },
      schema: {
        body: Type.Object({
          nombre_usuario,
          code: Type.String({ maxLength: 20 }),
          nueva_password: Type.String({ maxLength: 200 }),
        }),
      },
    },
    async ({ body, ip }) => {
      const rechazo = (motivo: string) => ({ verified: false, message: `VALIDATION.${motivo}` });
      if (!passwordValida(body.nueva_password)) return rechazo('PASSWORD_INVALID');
      gastar(db, `confirmar-ip:${ip}`, POR_DIRECCION);
      const usuario = buscarUsuario(db, 'nombre_usuario', body.nombre_usuario);
      const clave = llave(body.nombre_usuario, usuario, ip);
      const { valido, bloqueado } = await comprobarCodigo(db, clave, body.code.trim());
      if (!valido || !usuario) return rechazo(bloqueado ? 'CODE_BLOCKED' : 'CODE_INVALID');

      const password_hash = await cifrar(body.nueva_password);
      cambiarUsuario(db, usuario.id, () => ({ password_hash }));
      cerrarSesiones(db, usuario.id);
      olvidarIntentos(db, body.nombre_usuario, ip);
      auditar(db, usuario, { accion: 'UPDATE_PASSWORD', tabla: 'name_usuario', id_registro: usuario.id });
      return { verified: true };
    },
  );
};
