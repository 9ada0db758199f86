import { createHash, randomBytes } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { FastifyInstance } from 'fastify';
import { CATALOGO_PERMISOS, nombrePermiso } from '../../src/app/core/permisos/catalogo-permisos.ts';
import { transaccion } from '../db/abrir.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { Rechazo, existente } from './rechazo.ts';

export interface UsuarioGuardado extends Registro {
  nombre_usuario: string;
  password_hash: string;
  correo: string;
  telefono: string;
  lada_code: number;
  zona_horaria: string;
  role: 'PRIMARY' | 'SECONDARY';
  enabled: boolean;
  permisos: string[];
  sucursales: string[];
  correo_verificado: boolean;
  telefono_verificado: boolean;
  verificacion_obligatoria: boolean;
  onboarding_step: 'VERIFY_CONTACT' | 'CREATE_EMPRESA' | 'CREATE_SUCURSAL' | 'COMPLETED';
  tutorial_inicio_visto: boolean;
  es_superadmin: boolean;
  creado: string;
  acepto_terminos?: string;
  ultimo_login?: string;
  /** The Google account that signs in as this user. */
  google_email?: string;
}

export interface SesionGuardada extends Registro {
  id_usuario: string;
  creada: string;
  expira: string;
  revoked_at: string | null;
  ip_address: string;
  tipo: 'login' | 'impersonacion';
  /** The operator behind a borrowed session. */
  imp_por?: string;
  imp_por_nombre?: string;
}

const PERMISOS = new Set(CATALOGO_PERMISOS.flatMap(({ permisos }) => permisos.map(({ id }) => id)));
const DIA_MS = 86_400_000;
const DIAS_DE_SESION = 7;
/** How long an ended session still tells who came in, when and from where. */
const DIAS_DE_HISTORIA = 90;

export const usuarios = (db: DatabaseSync) =>
  new Coleccion<UsuarioGuardado>(db, 'usuarios', ['nombre_usuario', 'correo', 'telefono', 'role']);

/** Changes a user as he stands now, not as he was when the request began. */
export function cambiarUsuario(
  db: DatabaseSync,
  id: string,
  cambio: (usuario: UsuarioGuardado) => Partial<UsuarioGuardado>,
): UsuarioGuardado {
  return transaccion(db, () => {
    const usuario = existente(usuarios(db).porId(id), 'No encontramos a ese usuario');
    return usuarios(db).guardar({ ...usuario, ...cambio(usuario) });
  });
}

export const sesiones = (db: DatabaseSync) =>
  new Coleccion<SesionGuardada>(db, 'sesiones', ['id_usuario', 'expira']);

/** Only the hash is stored: a copy of the database opens no session. */
export const huella = (token: string) => createHash('sha256').update(token).digest('hex');

export function abrirSesion(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  origen: Partial<Pick<SesionGuardada, 'ip_address' | 'tipo' | 'imp_por' | 'imp_por_nombre'>> = {},
): string {
  const ahora = new Date();
  const token = randomBytes(32).toString('base64url');
  sesiones(db).podar('expira', new Date(ahora.getTime() - DIAS_DE_HISTORIA * DIA_MS).toISOString());
  sesiones(db).guardar({
    id: huella(token),
    empresa_id: usuario.empresa_id,
    id_usuario: usuario.id,
    creada: ahora.toISOString(),
    expira: new Date(ahora.getTime() + DIAS_DE_SESION * DIA_MS).toISOString(),
    revoked_at: null,
    ip_address: '',
    tipo: 'login',
    ...origen,
  });
  return token;
}

/** Ends the sessions of a user, except the one with `salvo` as its token. */
export function cerrarSesiones(db: DatabaseSync, idUsuario: string, salvo = ''): void {
  const tabla = sesiones(db);
  for (const sesion of tabla.todas({ donde: { id_usuario: idUsuario } })) {
    if (sesion.id !== huella(salvo) && !sesion.revoked_at) {
      tabla.guardar({ ...sesion, revoked_at: new Date().toISOString() });
    }
  }
}

export function cerrarSesion(db: DatabaseSync, token: string): void {
  const sesion = sesiones(db).porId(huella(token));
  if (sesion) sesiones(db).guardar({ ...sesion, revoked_at: new Date().toISOString() });
}

export function sesionDelToken(
  db: DatabaseSync,
  token: string,
): { sesion: SesionGuardada; usuario: UsuarioGuardado } | null {
  const sesion = token ? sesiones(db).porId(huella(token)) : undefined;
  if (!sesion || sesion.revoked_at || sesion.expira < new Date().toISOString()) return null;
  const usuario = usuarios(db).porId(sesion.id_usuario);
  return usuario?.enabled ? { sesion, usuario } : null;
}

export const tienePermiso = (usuario: UsuarioGuardado, ids: string | string[]) =>
  usuario.role === 'PRIMARY' || [ids].flat().some((id) => usuario.permisos.includes(id));

export function exigirPermiso(usuario: UsuarioGuardado, ids: string | string[]): void {
  if (tienePermiso(usuario, ids)) return;
  const [permiso = ''] = [ids].flat();
  throw new Rechazo(403, `No tienes permiso para hacer esto. Te falta: ${nombrePermiso(permiso)}.`, {
    permiso,
  });
}

declare module 'fastify' {
  interface FastifyRequest {
    /** The signed-in user; who and which company come from the token alone. */
    usuario: UsuarioGuardado;
    sesion: SesionGuardada;
    token: string;
  }
  interface FastifyContextConfig {
    /** Answers without a session. */
    publica?: boolean;
    /** The right, or one of the rights, that the caller must hold. */
    permiso?: string | string[];
    /** For the platform's operator only. */
    operador?: boolean;
  }
}

/** Nobody needs more to sign in, and a stranger gets no more read into memory. */
const CUERPO_SIN_SESION = 64 * 1024;

/** Every route needs a live session unless its `config` says `publica`. */
export function exigirSesion(app: FastifyInstance, db: DatabaseSync): void {
  app.decorateRequest('usuario', null as never);
  app.decorateRequest('sesion', null as never);
  app.decorateRequest('token', '');
  app.addHook('onRoute', (ruta) => {
    if (ruta.config?.publica) ruta.bodyLimit ??= CUERPO_SIN_SESION;
    // A misspelt right would shut everybody out but the owner.
    for (const id of [ruta.config?.permiso ?? []].flat())
      if (!PERMISOS.has(id)) throw new Error(`${ruta.url}: no permission "${id}"`);
  });
  app.addHook('onRequest', async (request) => {
    const { publica, permiso, operador } = request.routeOptions.config;
    if (publica || request.is404) return;
    const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1] ?? '';
    const viva = sesionDelToken(db, token);
    if (!viva) throw new Rechazo(401, 'Tu sesión terminó. Vuelve a iniciar sesión.');
    const { usuario, sesion } = viva;
    if (operador && !usuario.es_superadmin) throw new Rechazo(403, 'Solo para el operador de la plataforma');
    if (permiso) exigirPermiso(usuario, permiso);
    request.usuario = usuario;
    request.sesion = sesion;
    request.token = token;
  });
}
