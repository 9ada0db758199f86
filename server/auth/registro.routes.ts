import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { transaccion } from '../db/abrir.ts';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { permisosIniciales } from '../permisos/permisos.rules.ts';
import { zonaDe } from '../tools/zonas.ts';
import { gastar } from './limites.ts';
import { cifrar } from './password.ts';
import { usuarios } from './usuarios.datos.ts';
import type { UsuarioGuardado } from './usuarios.datos.ts';
import {
  conflictos,
  correoLimpio,
  fichaDe,
  exigirNombre,
  passwordValida,
  telefonoLimpio,
  usuarioNuevo,
} from './usuarios.rules.ts';

const REGISTROS = { maximo: 30, minutos: 60 };

const Texto = Type.String({ maxLength: 254 });

export const registro: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;

  /** Stores the account, or refuses with everything that stands against it. */
  const crear = async (nuevo: UsuarioGuardado, password: string, creador = nuevo) => {
    const password_hash = await cifrar(password);
    return transaccion(db, () => {
      const ocupados = conflictos(db, nuevo);
      const motivos = [...ocupados, ...(passwordValida(password) ? [] : ['VALIDATION.PASSWORD_INVALID'])];
      if (motivos.length) {
        const deOtraPersona = nuevo.role === 'PRIMARY' && ocupados.length > 0;
        throw new Rechazo(deOtraPersona ? 409 : 403, motivos.join(' | '));
      }
      usuarios(db).guardar({ ...nuevo, password_hash });
      auditar(db, creador, {
        accion: `CREATE_${nuevo.role}_USER`,
        tabla: nuevo.role === 'PRIMARY' ? 'primary_user' : 'name_usuario',
        id_registro: nuevo.id,
        datos_nuevos: fichaDe(nuevo),
      });
      return { id_usuario: nuevo.id };
    });
  };

  api.post(
    '/auth/registerPrimaryUser',
    {
      config: { publica: true },
      schema: {
        body: Type.Object({
          username: Texto,
          correo: Texto,
          password: Texto,
          telefono: Texto,
          zona_horaria: Type.Optional(Texto),
          lada_code: Type.Integer({ minimum: 1, maximum: 999, default: 52 }),
          acepta_terminos: Type.Boolean({ default: false }),
        }),
      },
    },
    async ({ body, ip }) => {
      gastar(db, `registro:${ip}`, REGISTROS, 'Demasiados intentos de registro, intenta de nuevo más tarde.');
      const correo = correoLimpio(body.correo);
      const telefono = telefonoLimpio(body.telefono);
      if (!correo || !telefono) throw new Rechazo(400, 'Escribe tu correo y tu teléfono');
      const nuevo = usuarioNuevo({
        // His company-to-be: until it is founded he shares nothing with anybody.
        empresa_id: randomUUID(),
        nombre_usuario: exigirNombre(body.username),
        role: 'PRIMARY',
        correo,
        telefono,
        lada_code: body.lada_code,
        zona_horaria: zonaDe(body.zona_horaria),
        ...(body.acepta_terminos ? { acepto_terminos: new Date().toISOString() } : {}),
      });
      return crear(nuevo, body.password);
    },
  );

  api.post(
    '/auth/registerSecondaryUser',
    {
      config: { permiso: 'config.usuarios' },
      schema: {
        body: Type.Object({
          username: Texto,
          password: Texto,
          correo: Type.Optional(Texto),
          telefono: Type.Optional(Texto),
          zona_horaria: Type.Optional(Texto),
        }),
      },
    },
    async ({ usuario, body }) => {
      const nuevo = usuarioNuevo({
        empresa_id: usuario.empresa_id,
        nombre_usuario: exigirNombre(body.username),
        role: 'SECONDARY',
        correo: correoLimpio(body.correo),
        telefono: telefonoLimpio(body.telefono),
        zona_horaria: zonaDe(body.zona_horaria, usuario.zona_horaria),
        permisos: permisosIniciales(usuario),
      });
      return crear(nuevo, body.password, usuario);
    },
  );
};
