import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { cambiar } from '../auditoria/cambiar.ts';
import { transaccion } from '../db/abrir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { exigirCuenta } from '../permisos/permisos.rules.ts';
import { zonaDe } from '../tools/zonas.ts';
import { invitable, invitar } from './invitaciones.ts';
import { cifrar } from './password.ts';
import { cerrarSesiones } from './sesiones.datos.ts';
import { cambiarUsuario, usuarios } from './usuarios.datos.ts';
import type { UsuarioGuardado } from './usuarios.datos.ts';
import {
  buscarUsuario,
  cambioDeContacto,
  conflictos,
  correoLimpio,
  exigirNombre,
  pasoAlcanzado,
  passwordValida,
  telefonoLimpio,
} from './usuarios.rules.ts';

const Texto = Type.String({ maxLength: 254 });
const Lada = Type.Integer({ minimum: 1, maximum: 999 });
const porId = Type.Object({ id: Type.String() });

/** What users change of themselves, and of the collaborators whom they look after. */
export const cuentas: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;

  const colaborador = (quien: UsuarioGuardado, id: string): UsuarioGuardado => {
    const usuario = existente(usuarios(db).de(quien.empresa_id, id), 'No encontramos a ese usuario');
    exigirCuenta(quien, usuario);
    return usuario;
  };

  api.put(
    '/auth/updateUser/:id',
    {
      schema: {
        params: porId,
        body: Type.Object({
          username: Texto,
          zona_horaria: Type.Optional(Texto),
          correo: Type.Optional(Texto),
          password: Type.Optional(Texto),
          telefono: Type.Optional(Texto),
          lada_code: Type.Optional(Lada),
        }),
      },
    },
    async ({ usuario: quien, token, params, body }) => {
      const propio = params.id === quien.id;
      if (!propio) colaborador(quien, params.id);
      const { password = '' } = body;
      if (password && !passwordValida(password)) throw new Rechazo(403, 'VALIDATION.PASSWORD_INVALID');
      const password_hash = password && (await cifrar(password));

      return transaccion(db, () => {
        const antes = propio ? existente(usuarios(db).porId(quien.id)) : colaborador(quien, params.id);
        const datos = {
          nombre_usuario: exigirNombre(body.username),
          correo: body.correo === undefined ? antes.correo : correoLimpio(body.correo),
          telefono: body.telefono === undefined ? antes.telefono : telefonoLimpio(body.telefono),
          lada_code: body.lada_code ?? antes.lada_code,
        };
        if (antes.role === 'PRIMARY' && !datos.correo) throw new Rechazo(400, 'Escribe tu correo');

        // The address of an owner elsewhere cannot be taken over; he can be asked to join.
        const titular = propio ? undefined : buscarUsuario(db, 'correo', datos.correo);
        const invitado = invitable(titular, quien.empresa_id) ? titular : undefined;
        if (invitado) datos.correo = antes.correo;

        const ocupados = conflictos(db, datos, antes);
        if (ocupados.length) {
          const contacto = !ocupados.includes('VALIDATION.USERNAME_TAKEN');
          throw new Rechazo(contacto ? 409 : 403, propio ? ocupados[0]! : ocupados.join(' | '));
        }
        cambiar(quien, 'UPDATE_USER', usuarios(db), antes, {
          ...cambioDeContacto(antes, datos),
          nombre_usuario: datos.nombre_usuario,
          zona_horaria: zonaDe(body.zona_horaria, antes.zona_horaria),
          password_hash: password_hash || antes.password_hash,
        });
        if (password_hash) {
          cerrarSesiones(db, antes.id, propio ? token : '');
          auditar(db, quien, {
            accion: 'UPDATE_PASSWORD',
            tabla: 'name_usuario',
            id_registro: antes.id,
          });
        }
        if (!invitado) return {};
        invitar(app, invitado, quien);
        return {
          pendiente: true,
          message:
            'Ese correo ya tiene su propia cuenta. Le enviamos una invitación para unirse a tu empresa.',
        };
      });
    },
  );

  api.patch(
    '/auth/updateContactInfo/:id',
    {
      schema: {
        params: porId,
        body: Type.Object({
          correo: Type.Optional(Texto),
          telefono: Type.Optional(Texto),
          lada_code: Type.Optional(Lada),
        }),
      },
    },
    ({ usuario, params, body }) => {
      if (params.id !== usuario.id) throw new Rechazo(403, 'Solo puedes cambiar tu propio contacto');
      const datos = {
        ...(body.correo === undefined ? {} : { correo: correoLimpio(body.correo) }),
        ...(body.telefono === undefined ? {} : { telefono: telefonoLimpio(body.telefono) }),
        ...(body.lada_code === undefined ? {} : { lada_code: body.lada_code }),
      };
      if (datos.correo === '' || datos.telefono === '')
        throw new Rechazo(400, 'Escribe tu contacto completo');
      const { correo, correo_verificado, telefono, telefono_verificado, lada_code } = cambiarUsuario(
        db,
        usuario.id,
        (antes) => {
          const cambio = cambioDeContacto(antes, datos);
          const ocupados = conflictos(db, { ...cambio, nombre_usuario: antes.nombre_usuario }, antes);
          if (ocupados.length) throw new Rechazo(409, ocupados.join(' | '));
          return cambio;
        },
      );
      return { correo, correo_verificado, telefono, telefono_verificado, lada_code };
    },
  );

  api.patch(
    '/auth/changeEnabledUser/:id',
    { schema: { params: porId, body: Type.Object({ enabled: Type.Boolean() }) } },
    ({ usuario: quien, params, body: { enabled } }) => {
      if (params.id === quien.id) throw new Rechazo(403, 'No puedes desactivar tu propia cuenta');
      const usuario = colaborador(quien, params.id);
      cambiar(quien, enabled ? 'ENABLE_USER' : 'DISABLE_USER', usuarios(db), usuario, { enabled });
      if (!enabled) cerrarSesiones(db, usuario.id);
      return { enabled };
    },
  );

  api.post(
    '/auth/onboardingStep',
    {
      schema: {
        body: Type.Object({ step: Type.Enum(['CREATE_EMPRESA', 'CREATE_SUCURSAL', 'COMPLETED']) }),
      },
    },
    ({ usuario: { id }, body: { step } }) => {
      const { onboarding_step } = cambiarUsuario(db, id, (usuario) => ({
        onboarding_step: pasoAlcanzado(usuario, step),
      }));
      return { onboarding_step };
    },
  );

  api.post('/auth/tutorialInicioVisto', ({ usuario }) => {
    cambiarUsuario(db, usuario.id, () => ({ tutorial_inicio_visto: true }));
    return {};
  });
};
