import type { DatabaseSync } from 'node:sqlite';
import type { TypeBoxTypeProvider } from '@fastify/type-provider-typebox';
import type { FastifyInstance } from 'fastify';
import type { Ajustes } from '../ajustes.ts';
import type { Buzon } from '../buzon.ts';

/** What every resource works with: `app.db`, `app.buzon`, `app.ajustes`. */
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

/** Typed schemas: `const api = conEsquemas(app)`. */
export const conEsquemas = (app: FastifyInstance) => app.withTypeProvider<TypeBoxTypeProvider>();
