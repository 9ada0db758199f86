import { createHash } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { transaccion } from '../db/abrir.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { Rechazo } from './rechazo.ts';

const DURACION_MS = 24 * 60 * 60_000;

/** A change that was made, with what was asked and answered. It belongs to no company: it is no record of theirs. */
interface Peticion extends Registro {
  creada: number;
  cuerpo: string;
  respuesta: object;
}

const peticiones = (db: DatabaseSync) => new Coleccion<Peticion>(db, 'peticiones_hechas', ['creada']);

/** Whether an answer may be kept: no file, nothing that was sent by hand, and no session's key. */
const repetible = (respuesta: unknown): respuesta is object =>
  typeof respuesta === 'object' &&
  respuesta !== null &&
  Object.getPrototypeOf(respuesta) === Object.prototype &&
  !('token' in respuesta);

function unaVez(db: DatabaseSync, request: FastifyRequest, atender: () => unknown): unknown {
  const clave = request.headers['idempotency-key'];
  if (typeof clave !== 'string' || !clave || !request.usuario) return atender();
  const id = [request.usuario.id, request.method, request.url, clave.slice(0, 100)].join(' ');
  const cuerpo = createHash('sha256')
    .update(JSON.stringify(request.body ?? null))
    .digest('base64url');
  const tabla = peticiones(db);
  tabla.podar('creada', Date.now() - DURACION_MS, '');
  const anterior = tabla.porId(id);
  if (anterior && anterior.cuerpo !== cuerpo)
    throw new Rechazo(422, 'Esa petición ya se atendió con otros datos. Vuelve a intentarlo.');
  if (anterior) return anterior.respuesta;
  const respuesta = atender();
  if (repetible(respuesta)) tabla.guardar({ id, empresa_id: '', creada: Date.now(), cuerpo, respuesta });
  return respuesta;
}

/** The same for an async handler, once it has all it waited for: `return atenderUnaVez(db, request, () => …)`. */
export const atenderUnaVez = <T extends object>(
  db: DatabaseSync,
  request: FastifyRequest,
  atender: () => T,
): T => transaccion(db, () => unaVez(db, request, atender) as T);

/**
 * Every handler that may change something runs as one transaction: it is stored whole or, when it refuses, not at all.
 * When the client names the request by an `Idempotency-Key` header, sending it again (its answer was lost on the way)
 * gives the first answer and changes nothing. An async handler is left alone, because no transaction can wait: it
 * stores with `transaccion` or `atenderUnaVez` once it has all it waited for.
 */
export function cambiarUnaVez(app: FastifyInstance, db: DatabaseSync): void {
  app.addHook('onRoute', (ruta) => {
    const { handler, method, url } = ruta;
    if (['GET', 'HEAD'].includes(String(method)) || handler.constructor.name === 'AsyncFunction') return;
    ruta.handler = function (request, reply) {
      return transaccion(db, () =>
        unaVez(db, request, () => {
          const respuesta: unknown = handler.call(this, request, reply);
          if (respuesta instanceof Promise) throw new Error(`${url}: a handler that waits must be async`);
          return respuesta;
        }),
      );
    };
  });
}
