import type { DatabaseSync } from 'node:sqlite';
import { Rechazo } from '../http/rechazo.ts';

export interface Limite {
  maximo: number;
  minutos: number;
}

/**
 * Counts one more try under `clave` (or several things at once, such as MB) and gives how many are left; past the
 * maximum it refuses with 429. The count starts anew when its minutes are over.
 */
export function gastar(
  db: DatabaseSync,
  clave: string,
  { maximo, minutos }: Limite,
  message = 'Demasiados intentos. Espera unos minutos e inténtalo de nuevo.',
  cuantos = 1,
): number {
  const ahora = Date.now();
  db.exec('CREATE TABLE IF NOT EXISTS limites (clave TEXT PRIMARY KEY, cuenta INTEGER, hasta INTEGER)');
  db.prepare('DELETE FROM limites WHERE hasta <= ?').run(ahora);
  const fila = db
    .prepare(
      `INSERT INTO limites VALUES (?, ?, ?)
       ON CONFLICT (clave) DO UPDATE SET cuenta = cuenta + excluded.cuenta RETURNING cuenta`,
    )
    .get(clave, cuantos, ahora + minutos * 60_000);
  const cuenta = Number(fila?.['cuenta']);
  if (cuenta > maximo) throw new Rechazo(429, message);
  return maximo - cuenta;
}

/** Takes back one try that turned out to be rightful. */
export function devolver(db: DatabaseSync, clave: string): void {
  db.prepare('UPDATE limites SET cuenta = cuenta - 1 WHERE clave = ?').run(clave);
}

export function olvidar(db: DatabaseSync, clave: string): void {
  db.prepare('DELETE FROM limites WHERE clave = ?').run(clave);
}
