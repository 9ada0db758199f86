import type { DatabaseSync } from 'node:sqlite';
import type { FastifyRequest } from 'fastify';
import { transaccion } from '../db/abrir.ts';
import { preparar } from '../db/coleccion.ts';

const DURACION_MS = 24 * 60 * 60_000;

/**
 * Runs a change as one transaction. When the client names the request by an `Idempotency-Key` header, sending it
 * again (its answer was lost on the way) gives the first answer and changes nothing.
 */
export function unaVez<T extends object>(db: DatabaseSync, request: FastifyRequest, cambio: () => T): T {
  const clave = request.headers['idempotency-key'];
  if (typeof clave !== 'string' || !clave) return transaccion(db, cambio);
  const id = [request.usuario.id, request.method, request.url, clave.slice(0, 100)].join(' ');
  return transaccion(db, () => {
    db.exec('CREATE TABLE IF NOT EXISTS peticiones (id TEXT PRIMARY KEY, creada INTEGER, respuesta TEXT)');
    preparar(db, 'DELETE FROM peticiones WHERE creada < ?').run(Date.now() - DURACION_MS);
    const anterior = preparar(db, 'SELECT respuesta FROM peticiones WHERE id = ?').get(id);
    if (anterior) return JSON.parse(String(anterior['respuesta'])) as T;
    const respuesta = cambio();
    preparar(db, 'INSERT INTO peticiones VALUES (?, ?, ?)').run(id, Date.now(), JSON.stringify(respuesta));
    return respuesta;
  });
}
