import type { DatabaseSync } from 'node:sqlite';
import { Coleccion } from './coleccion.ts';
import type { Registro } from './coleccion.ts';

interface Contador extends Registro {
  ultimo: number;
}

/**
 * The next folio of a company's series, such as "V-00042". Called inside the transaction that stores the document,
 * it leaves neither gaps nor doubles: a refused document gives its number back.
 */
export function siguienteFolio(db: DatabaseSync, empresaId: string, serie: string, prefijo: string): string {
  const contadores = new Coleccion<Contador>(db, 'folios');
  const id = `${empresaId}:${serie}`;
  const ultimo = (contadores.porId(id)?.ultimo ?? 0) + 1;
  contadores.guardar({ id, empresa_id: empresaId, ultimo });
  return prefijo + String(ultimo).padStart(5, '0');
}
