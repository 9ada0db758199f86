import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { TELEFONO_PATTERN } from '../../src/app/auth/data/ladas.ts';
import { PASSWORD_CHARSET_PATTERN, PASSWORD_MIN } from '../../src/app/auth/data/password.ts';
import type { Usuario } from '../../src/app/core/sesion/usuario.ts';
import { Rechazo } from '../http/rechazo.ts';
import { vista } from '../http/vista.ts';
import { esCorreo, igualable } from '../texto.ts';
import { ZONA_POR_OMISION } from '../tools/zonas.ts';
import { tienePermiso } from './guardia.ts';
import { usuarios } from './usuarios.datos.ts';
import type { UsuarioGuardado } from './usuarios.datos.ts';

export const VistaUsuario = vista<Partial<Usuario>>({
  id_usuario: true,
  nombre_usuario: true,
  correo: true,
  telefono: true,
  lada_code: true,
  zona_horaria: true,
  role: true,
  enabled: true,
  permisos: true,
  sucursales: true,
  correo_verificado: true,
  telefono_verificado: true,
  verificacion_obligatoria: true,
});

/** A user without what only the server knows. */
export const fichaDe = (usuario: UsuarioGuardado) => ({
  id_usuario: usuario.id,
  nombre_usuario: usuario.nombre_usuario,
  correo: usuario.correo,
  telefono: usuario.telefono,
  lada_code: usuario.lada_code,
  zona_horaria: usuario.zona_horaria,
  role: usuario.role,
  enabled: usuario.enabled,
  permisos: usuario.permisos,
  correo_verificado: usuario.correo_verificado && usuario.correo !== '',
  telefono_verificado: usuario.telefono_verificado && usuario.telefono !== '',
  verificacion_obligatoria: usuario.verificacion_obligatoria,
});

/** What `quien` may read of a colleague: contact data and rights are for those who manage users; others get the name. */
export function vistaDe(quien: UsuarioGuardado, usuario: UsuarioGuardado) {
  if (quien.id === usuario.id || tienePermiso(quien, 'config.usuarios'))
    return { ...fichaDe(usuario), sucursales: usuario.sucursales };
  const { id: id_usuario, nombre_usuario, role, enabled } = usuario;
  return { id_usuario, nombre_usuario, role, enabled };
}

/** Names and addresses are compared as `igualable` makes them. */
export function buscarUsuario(
  db: DatabaseSync,
  campo: 'nombre_usuario' | 'correo' | 'google_email',
  valor: string,
): UsuarioGuardado | undefined {
  if (!valor.trim()) return undefined;
  const tabla = usuarios(db);
  const fila = db
    .prepare(`SELECT id FROM usuarios WHERE igualable(doc ->> '$.${campo}') = ?`)
    .get(igualable(valor));
  return fila && tabla.porId(String(fila['id']));
}

/** A user as he starts, before he has proven anything. */
export const usuarioNuevo = (
  datos: Pick<UsuarioGuardado, 'empresa_id' | 'nombre_usuario' | 'role'> & Partial<UsuarioGuardado>,
): UsuarioGuardado => ({
  id: randomUUID(),
  password_hash: '',
  correo: '',
  telefono: '',
  lada_code: 52,
  zona_horaria: ZONA_POR_OMISION,
  enabled: true,
  permisos: [],
  sucursales: [],
  correo_verificado: false,
  telefono_verificado: false,
  verificacion_obligatoria: false,
  onboarding_step: 'VERIFY_CONTACT',
  tutorial_inicio_visto: false,
  es_superadmin: false,
  creado: new Date().toISOString(),
  ...datos,
});

export const passwordValida = (password: string) =>
  password.length >= PASSWORD_MIN && PASSWORD_CHARSET_PATTERN.test(password);

export function exigirNombre(nombre: string): string {
  if (!nombre.trim()) throw new Rechazo(400, 'Escribe un nombre de usuario');
  return nombre;
}

/** Lower-cased; "" for none. */
export function correoLimpio(correo: string | undefined): string {
  const limpio = (correo ?? '').trim().toLowerCase();
  if (limpio && !esCorreo(limpio)) throw new Rechazo(400, 'Ese correo no es válido');
  return limpio;
}

export function telefonoLimpio(telefono: string | undefined): string {
  if (telefono && !TELEFONO_PATTERN.test(telefono))
    throw new Rechazo(400, 'El teléfono lleva de 7 a 15 dígitos y nada más');
  return telefono ?? '';
}

export type Identidad = Partial<
  Pick<UsuarioGuardado, 'nombre_usuario' | 'correo' | 'telefono' | 'lada_code'>
>;
export type Conflicto = 'VALIDATION.USERNAME_TAKEN' | 'VALIDATION.EMAIL_TAKEN' | 'VALIDATION.PHONE_TAKEN';

/** What of `datos` belongs to somebody else, everything at once; what `propio` already had is his. */
export function conflictos(db: DatabaseSync, datos: Identidad, propio?: UsuarioGuardado): Conflicto[] {
  const { nombre_usuario = '', correo = '', telefono = '', lada_code } = datos;
  const deOtro = (usuario: UsuarioGuardado | undefined) => usuario !== undefined && usuario.id !== propio?.id;
  const delTelefono = () =>
    usuarios(db)
      .todas({ donde: { telefono } })
      .find((usuario) => usuario.lada_code === lada_code && deOtro(usuario));

  const ocupados: Conflicto[] = [];
  if (
    nombre_usuario !== propio?.nombre_usuario &&
    deOtro(buscarUsuario(db, 'nombre_usuario', nombre_usuario))
  )
    ocupados.push('VALIDATION.USERNAME_TAKEN');
  if (correo !== propio?.correo && deOtro(buscarUsuario(db, 'correo', correo)))
    ocupados.push('VALIDATION.EMAIL_TAKEN');
  const otroTelefono = telefono !== propio?.telefono || lada_code !== propio.lada_code;
  if (telefono && otroTelefono && delTelefono()) ocupados.push('VALIDATION.PHONE_TAKEN');
  return ocupados;
}

/** The new contact data; one that changed has to be proven again. */
export function cambioDeContacto(
  usuario: UsuarioGuardado,
  { correo = usuario.correo, telefono = usuario.telefono, lada_code = usuario.lada_code }: Identidad,
) {
  return {
    correo,
    telefono,
    lada_code,
    correo_verificado: usuario.correo_verificado && correo.toLowerCase() === usuario.correo.toLowerCase(),
    telefono_verificado:
      usuario.telefono_verificado && telefono === usuario.telefono && lada_code === usuario.lada_code,
  };
}

const PASOS = ['VERIFY_CONTACT', 'CREATE_EMPRESA', 'CREATE_SUCURSAL', 'COMPLETED'] as const;

/** The later of the user's own step and `paso`; a collaborator founds no company, so only the end counts for him. */
export function pasoAlcanzado(
  { role, onboarding_step }: UsuarioGuardado,
  paso: UsuarioGuardado['onboarding_step'],
): UsuarioGuardado['onboarding_step'] {
  if (role === 'SECONDARY' && paso !== 'COMPLETED') return onboarding_step;
  return PASOS.indexOf(paso) > PASOS.indexOf(onboarding_step) ? paso : onboarding_step;
}
