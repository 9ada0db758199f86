import type { DatabaseSync } from 'node:sqlite';
import type { FastifyInstance } from 'fastify';
import { CATALOGO_PERMISOS, nombrePermiso } from '../../src/app/core/permisos/catalogo-permisos.ts';
import { Rechazo } from '../http/rechazo.ts';
import { sesionDelToken } from './sesiones.datos.ts';
import type { SesionGuardada } from './sesiones.datos.ts';
import type { UsuarioGuardado } from './usuarios.datos.ts';

const PERMISOS = new Set(CATALOGO_PERMISOS.flatMap(({ permisos }) => permisos.map(({ id }) => id)));

export const tienePermiso = (usuario: UsuarioGuardado, ids: string | string[]) =>
  usuario.role === 'PRIMARY' || [ids].flat().some((id) => usuario.permisos.includes(id));

export function exigirPermiso(usuario: UsuarioGuardado, ids: string | string[]): void {
  if (tienePermiso(usuario, ids)) return;
  const faltan = [ids].flat();
  const nombre = nombrePermiso(faltan[0] ?? '');
  // The screen learns which right is gone, and loads the present ones.
  throw new Rechazo(403, `No tienes permiso para hacer esto. Te falta: ${nombre}.`, { faltan });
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
