import { createHash } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { FastifyRequest } from 'fastify';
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

/**
 * Runs a change as one transaction. When the client names the request by an `Idempotency-Key` header, sending it
 * again (its answer was lost on the way) gives the first answer and changes nothing.
 */
export function unaVez<T extends object>(db: DatabaseSync, request: FastifyRequest, cambio: () => T): T {
  const clave = request.headers['idempotency-key'];
  if (typeof clave !== 'string' || !clave) return transaccion(db, cambio);
  const id = [request.usuario.id, request.method, request.url, clave.slice(0, 100)].join(' ');
  const cuerpo = createHash('sha256')
    .update(JSON.stringify(request.body ?? null))
    .digest('base64url');
  return transaccion(db, () => {
    const tabla = peticiones(db);
    tabla.podar('creada', Date.now() - DURACION_MS);
    const anterior = tabla.porId(id);
    if (anterior && anterior.cuerpo !== cuerpo)
      throw new Rechazo(422, 'Esa petición ya se atendió con otros datos. Vuelve a intentarlo.');
    if (anterior) return anterior.respuesta as T;
    const respuesta = cambio();
    tabla.guardar({ id, empresa_id: '', creada: Date.now(), cuerpo, respuesta });
    return respuesta;
  });
}
