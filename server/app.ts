import type { DatabaseSync } from 'node:sqlite';
import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox';
import fastify from 'fastify';
import type { FastifyInstance } from 'fastify';
import type { Ajustes } from './ajustes.ts';
import { servirArchivos } from './archivos/archivos.publicos.ts';
import type { Buzon } from './buzon.ts';
import { Rechazo } from './http/rechazo.ts';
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

  app.setErrorHandler((error, _request, reply) => {
    if (error instanceof Rechazo)
      return reply.code(error.statusCode).send({ ...error.datos, message: error.message });
    const {
      validation,
      statusCode = 500,
      message,
    } = error as { validation?: unknown; statusCode?: number; message: string };
    if (validation) return reply.code(400).send({ message: `Datos no válidos: ${message}` });
    if (statusCode < 500) return reply.code(statusCode).send({ message });
    console.error(error);
    return reply.code(500).send({ message: 'Algo falló en el servidor. Inténtalo de nuevo.' });
  });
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
