import { randomBytes } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { FastifyInstance } from 'fastify';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { transaccion } from '../db/abrir.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import { Rechazo } from '../http/rechazo.ts';
import { permisosIniciales } from '../permisos/permisos.rules.ts';
import { tienePermiso } from './guardia.ts';
import { gastar } from './limites.ts';
import { cerrarSesiones, huella } from './sesiones.datos.ts';
import { usuarios } from './usuarios.datos.ts';
import type { UsuarioGuardado } from './usuarios.datos.ts';
import { fichaDe } from './usuarios.rules.ts';

/** An owner is asked to give up his own company and join another one; stored under the hash of the link's id. */
interface Invitacion extends Registro {
  id_usuario: string;
  /** Who invites: the guest gets nothing that he doesn't hold when the invitation is accepted. */
  id_anfitrion: string;
  correo: string;
  expira: string;
  usada: string | null;
}

const DIAS = 7;
const ENVIOS = { maximo: 5, minutos: 24 * 60 };

const invitaciones = (db: DatabaseSync) => new Coleccion<Invitacion>(db, 'invitaciones');

/** Only an owner elsewhere who has proven his address: the letter reaches nobody else. */
export const invitable = (
  usuario: UsuarioGuardado | undefined,
  empresaId: string,
): usuario is UsuarioGuardado =>
  usuario?.role === 'PRIMARY' &&
  usuario.enabled &&
  usuario.correo_verificado &&
  !usuario.es_superadmin &&
  usuario.empresa_id !== empresaId;

const nombreDe = (db: DatabaseSync, empresaId: string) => empresas(db).porId(empresaId)?.nombre ?? '';

export function invitar(
  { db, buzon, ajustes }: FastifyInstance,
  invitado: UsuarioGuardado,
  anfitrion: UsuarioGuardado,
) {
  const empresaId = anfitrion.empresa_id;
  gastar(
    db,
    `invitar:${empresaId}:${invitado.id}`,
    ENVIOS,
    'Ya enviamos varias invitaciones a ese correo hoy.',
  );
  const id = randomBytes(32).toString('base64url');
  invitaciones(db).guardar({
    id: huella(id),
    empresa_id: empresaId,
    id_usuario: invitado.id,
    id_anfitrion: anfitrion.id,
    correo: invitado.correo,
    expira: new Date(Date.now() + DIAS * 86_400_000).toISOString(),
    usada: null,
  });
  buzon.enviar({
    medio: 'correo',
    para: invitado.correo,
    asunto: `${nombreDe(db, empresaId)} te invita a su equipo en Talvex`,
    texto: `Para unirte como empleado abre este enlace en los próximos ${DIAS} días:\n${ajustes.sitio}/confirmar-empleado/${id}\nSi no reconoces esta invitación, ignora este correo.`,
  });
}

export function leerInvitacion(db: DatabaseSync, id: string) {
  const invitacion = invitaciones(db).porId(huella(id));
  const invitado = invitacion && usuarios(db).porId(invitacion.id_usuario);
  const anfitrion = invitacion && usuarios(db).de(invitacion.empresa_id, invitacion.id_anfitrion);
  const empresaNombre = nombreDe(db, invitacion?.empresa_id ?? '');
  const no = (message: string) => ({ valido: false as const, message, empresaNombre: '', correo: '' });
  if (!invitacion) return no('Este enlace no es válido.');
  if (invitacion.usada) return no('Esta invitación ya fue utilizada.');
  if (invitacion.expira < new Date().toISOString())
    return no('Esta invitación venció. Pide que te envíen otra.');
  if (!invitable(invitado, invitacion.empresa_id) || invitado.correo !== invitacion.correo)
    return no('Esta invitación ya no corresponde a tu cuenta.');
  if (!anfitrion?.enabled || !tienePermiso(anfitrion, 'config.usuarios'))
    return no('Quien te invitó ya no administra usuarios en esa empresa. Pide que te envíen otra.');
  return {
    valido: true as const,
    message: '',
    empresaNombre,
    correo: invitacion.correo,
    invitacion,
    invitado,
    anfitrion,
  };
}

/** The account changes companies; the one it owned is switched off with everybody in it, and keeps its data. */
export function aceptarInvitacion(db: DatabaseSync, id: string): string {
  return transaccion(db, () => {
    const leida = leerInvitacion(db, id);
    if (!leida.valido) throw new Rechazo(409, leida.message);
    const { invitacion, invitado, anfitrion, empresaNombre } = leida;

    const propia = empresas(db).porId(invitado.empresa_id);
    if (propia) empresas(db).guardar({ ...propia, activa: false });
    for (const usuario of usuarios(db).lista(invitado.empresa_id)) {
      cerrarSesiones(db, usuario.id);
      usuarios(db).guardar({ ...usuario, enabled: false });
    }
    const empleado = usuarios(db).guardar({
      ...invitado,
      empresa_id: invitacion.empresa_id,
      role: 'SECONDARY',
      permisos: permisosIniciales(anfitrion),
      sucursales: [],
      onboarding_step: invitado.telefono ? 'COMPLETED' : 'VERIFY_CONTACT',
    });
    invitaciones(db).guardar({ ...invitacion, usada: new Date().toISOString() });
    auditar(db, empleado, {
      accion: 'CREATE_SECONDARY_USER',
      tabla: 'name_usuario',
      id_registro: empleado.id,
      datos_nuevos: fichaDe(empleado),
    });
    return `Ya formas parte de ${empresaNombre || 'la empresa'}. Entra con tu usuario y contraseña de siempre.`;
  });
}
