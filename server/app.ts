import type { DatabaseSync } from 'node:sqlite';
import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox';
import fastify from 'fastify';
import type { FastifyError, FastifyInstance } from 'fastify';
import type { Ajustes } from './ajustes.ts';
import { servirArchivos } from './archivos/archivos.publicos.ts';
import type { Buzon } from './buzon.ts';
import { responderError } from './http/errores.ts';
import type { Rechazo } from './http/rechazo.ts';
import { exigirSesion } from './http/sesion.ts';
import { protegerRespuestas } from './http/sitio.ts';
import { rutas } from './rutas.ts';

export interface Piezas {
  db: DatabaseSync;
  buzon: Buzon;
  ajustes: Ajustes;
}

declare module 'fastify' {
  interface FastifyInstance extends Piezas {}
}

/** One resource of the REST server: its routes are written relative to `pos_server/`. */
export type Recurso = (app: FastifyInstance) => void | Promise<void>;

/** The whole REST server; production, development and the tests use this same one. */
export function buildApp(piezas: Piezas): FastifyInstance {
  const app = fastify({
    bodyLimit: 12 * 1024 * 1024,
    // It listens on loopback only: behind a proxy on this machine, the caller's address is the one the proxy names.
    trustProxy: 'loopback',
    ajv: { customOptions: { removeAdditional: false } },
  });
  app.decorate('db', piezas.db).decorate('buzon', piezas.buzon).decorate('ajustes', piezas.ajustes);

  app.setErrorHandler<FastifyError | Rechazo>(responderError);
  protegerRespuestas(app);
  servirArchivos(app);

  app.register(
    async (api) => {
      exigirSesion(api, piezas.db);
      api.setNotFoundHandler((_request, reply) =>
        reply.code(404).send({ message: 'No existe esa dirección' }),
      );
      for (const recurso of rutas) await api.register(async (hijo) => recurso(hijo));
    },
    { prefix: '/pos_server' },
  );
  return app;
}

/** Typed schemas: `const api = conEsquemas(app)`. */
export const conEsquemas = (app: FastifyInstance) => app.withTypeProvider<TypeBoxTypeProvider>();
