import { randomBytes } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { FastifyRequest } from 'fastify';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { usuarios } from './usuarios.datos.ts';
import type { UsuarioGuardado } from './usuarios.datos.ts';
import { buscarUsuario } from './usuarios.rules.ts';

/** A signed-in user on his way to Google: its page is reached without a token. */
interface Vinculo extends Registro {
  id_usuario: string;
  expira: number;
}

const MINUTOS = 15;

const vinculos = (db: DatabaseSync) => new Coleccion<Vinculo>(db, 'google_vinculos', ['expira']);

/** The mark to put on the address of Google's page, so that the account is linked and no other one opened. */
export function empezarVinculo(db: DatabaseSync, { empresa_id, id: id_usuario }: UsuarioGuardado): string {
  vinculos(db).podar('expira', Date.now());
  const id = randomBytes(24).toString('base64url');
  return vinculos(db).guardar({ id, empresa_id, id_usuario, expira: Date.now() + MINUTOS * 60_000 }).id;
}

/** Who is linking his account. A link prepared elsewhere counts for nobody: it would link another one's Google. */
export function quienVincula(
  db: DatabaseSync,
  { headers }: FastifyRequest,
  vinculo: string,
): UsuarioGuardado | null {
  if (!['same-origin', undefined].includes(headers['sec-fetch-site'] as string | undefined)) return null;
  const vigente = vinculos(db).porId(vinculo);
  const usuario = vigente && vigente.expira > Date.now() ? usuarios(db).porId(vigente.id_usuario) : undefined;
  return usuario?.enabled ? usuario : null;
}

/** The user, unless somebody else comes in with this address already. */
export function vincular(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  vinculo: string,
  correo: string,
): UsuarioGuardado | { google_error: string } {
  vinculos(db).borrar(usuario.empresa_id, vinculo);
  const ocupado = (['google_email', 'correo'] as const).some(
    (campo) => (buscarUsuario(db, campo, correo)?.id ?? usuario.id) !== usuario.id,
  );
  if (ocupado) return { google_error: 'correo_ya_vinculado' };
  auditar(db, usuario, { accion: 'LINK_GOOGLE_ACCOUNT', tabla: 'name_usuario', id_registro: usuario.id });
  return usuario;
}
