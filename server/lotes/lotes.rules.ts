import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { folioDeLote } from '../../src/app/inventory/data/lote.ts';
import type { DatosLote } from '../../src/app/inventory/data/lote.ts';
import { redondearCantidad } from '../inventario/cantidad.ts';
import { igualable } from '../texto.ts';
import { lotes, lotesDe } from './lotes.datos.ts';
import type { LoteGuardado } from './lotes.datos.ts';

/** What a movement took from a lot or put into it. */
export interface ParteDeLote {
  lote_id: string;
  cantidad: number;
}

interface Duena {
  id: string;
  empresa_id: string;
}

export const sumaDe = (partes: readonly { cantidad: number }[]): number =>
  redondearCantidad(partes.reduce((suma, { cantidad }) => suma + cantidad, 0));

function cambiar(db: DatabaseSync, lote: LoteGuardado, diferencia: number): ParteDeLote {
  lotes(db).guardar({ ...lote, cantidad: redondearCantidad(lote.cantidad + diferencia) });
  return { lote_id: lote.id, cantidad: Math.abs(diferencia) };
}

/**
 * Takes stock out of the lots, what expires first before the rest, and only then out of `legado`, which is in no lot.
 * An adjustment by hand begins with `legado`: what was corrected out of a lot lies there.
 */
export function sacarDeLotes(
  db: DatabaseSync,
  producto: Duena,
  { cantidad, legado, esAjuste }: { cantidad: number; legado: number; esAjuste: boolean },
): ParteDeLote[] {
  let falta = esAjuste ? cantidad - Math.min(legado, cantidad) : cantidad;
  return lotesDe(db, producto).flatMap((lote) => {
    const parte = redondearCantidad(Math.min(lote.cantidad, falta));
    if (parte <= 0) return [];
    falta -= parte;
    return cambiar(db, lote, -parte);
  });
}

/** Goods that come in: into the lot of that name and date, or into a new one. */
export function meterEnLotes(db: DatabaseSync, producto: Duena, entrantes: DatosLote[]): ParteDeLote[] {
  return entrantes.map(({ folio, fecha_caducidad, cantidad }) => {
    const suyos = lotesDe(db, producto);
    const lote = suyos.find(
      (uno) => igualable(uno.folio) === igualable(folio) && uno.fecha_caducidad === fecha_caducidad,
    ) ?? {
      id: randomUUID(),
      empresa_id: producto.empresa_id,
      producto_id: producto.id,
      folio: folio.trim() || folioDeLote(suyos.length),
      fecha_caducidad,
      cantidad: 0,
    };
    return cambiar(db, lote, cantidad);
  });
}

/** Gives back to the lots that a sale took from, the last taken first; what came out of no lot goes into none. */
export function regresarALotes(
  db: DatabaseSync,
  producto: Duena,
  cantidad: number,
  tomadas: ReadonlyMap<string, number>,
): ParteDeLote[] {
  let queda = cantidad;
  return lotesDe(db, producto)
    .reverse()
    .flatMap((lote) => {
      const parte = redondearCantidad(Math.min(tomadas.get(lote.id) ?? 0, queda));
      if (parte <= 0) return [];
      queda -= parte;
      return cambiar(db, lote, parte);
    });
}
