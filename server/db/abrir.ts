import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { igualable } from '../texto.ts';
import { olvidarTablas } from './coleccion.ts';

/** The database's name inside the data folder. */
export const ARCHIVO_BASE = 'talvex.db';

/** Opens the one file that holds all data; ":memory:" serves the tests. */
export function abrirBase(archivo: string): DatabaseSync {
  // Customers, debts and password hashes are nobody else's on a shared machine.
  if (archivo !== ':memory:') mkdirSync(dirname(archivo), { recursive: true, mode: 0o700 });
  const db = new DatabaseSync(archivo);
  // FULL: a sale that was answered survives a power cut.
  db.exec(
    'PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA busy_timeout = 5000; PRAGMA cache_size = -65536;',
  );
  // SQLite's own lower() and trim() know neither "É" nor tabs: names would differ there that are one here.
  db.function('igualable', { deterministic: true }, (texto) => igualable(String(texto ?? '')));
  return db;
}

/** Runs `cambio` as one transaction: it is stored whole or not at all. Nested calls join the outer one. */
export function transaccion<T>(db: DatabaseSync, cambio: () => T): T {
  if (db.isTransaction) return cambio();
  db.exec('BEGIN IMMEDIATE');
  try {
    const resultado = cambio();
    db.exec('COMMIT');
    return resultado;
  } catch (error) {
    // A full disk has undone it already.
    if (db.isTransaction) db.exec('ROLLBACK');
    olvidarTablas(db);
    throw error;
  }
}
