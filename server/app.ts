import fastify from 'fastify';
import type { FastifyError, FastifyInstance } from 'fastify';
import { servirArchivos } from './archivos/archivos.publicos.ts';
import { exigirSesion } from './auth/guardia.ts';
import { comprimirRespuestas } from './http/comprimir.ts';
import { responderError } from './http/errores.ts';
import type { Rechazo } from './http/rechazo.ts';
import type { Piezas } from './http/recurso.ts';
import { exigirSitio, protegerRespuestas } from './http/sitio.ts';
import { cambiarUnaVez } from './http/una-vez.ts';
import { validadores } from './http/validar.ts';
import { rutas } from './rutas.ts';

/** The whole REST server; production, development and the tests use this same one. */
export function buildApp(piezas: Piezas): FastifyInstance {
  const app = fastify({
    bodyLimit: 12 * 1024 * 1024,
    // It listens on loopback only: behind a proxy on this machine, the caller's address is the one the proxy names.
    trustProxy: 'loopback',
    ajv: { customOptions: { removeAdditional: false } },
    schemaController: { compilersFactory: { buildValidator: validadores() } },
  });
  app.decorate('db', piezas.db).decorate('buzon', piezas.buzon).decorate('ajustes', piezas.ajustes);

  app.setErrorHandler<FastifyError | Rechazo>(responderError);
  exigirSitio(app);
  protegerRespuestas(app);
  comprimirRespuestas(app);
  servirArchivos(app);

  app.register(
    async (api) => {
      exigirSesion(api, piezas.db);
      cambiarUnaVez(api, piezas.db);
      api.setNotFoundHandler((_request, reply) =>
        reply.code(404).send({ message: 'No existe esa dirección' }),
      );
      for (const recurso of rutas) await api.register(async (hijo) => recurso(hijo));
    },
    { prefix: '/pos_server' },
  );
  return app;
}
