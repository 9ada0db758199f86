import { createHash, randomBytes } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { usuarios } from './usuarios.datos.ts';
import type { UsuarioGuardado } from './usuarios.datos.ts';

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

const DIA_MS = 86_400_000;
const DIAS_DE_SESION = 7;
/** How long an ended session still tells who came in, when and from where. */
const DIAS_DE_HISTORIA = 90;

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
