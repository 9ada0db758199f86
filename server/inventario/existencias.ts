import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { DatosLote } from '../../src/app/inventory/data/lote.ts';
import type { TipoMovimiento } from '../../src/app/inventory/data/inventario.ts';
import { campoStock, mapProductoVenta } from '../../src/app/inventory/data/campos-producto.ts';
import { Rechazo } from '../http/rechazo.ts';
import { lotesDe } from '../lotes/lotes.datos.ts';
import { meterEnLotes, regresarALotes, sacarDeLotes, sumaDe } from '../lotes/lotes.rules.ts';
import type { ParteDeLote } from '../lotes/lotes.rules.ts';
import { redondearCantidad } from './cantidad.ts';
import { filaProducto, inventarios, movimientosInventario, productos } from './inventario.datos.ts';
import type { InventarioGuardado, MovimientoGuardado, ProductoGuardado } from './inventario.datos.ts';

export interface ProductoConInventario {
  producto: ProductoGuardado;
  inventario: InventarioGuardado;
}

export function buscarProducto(
  db: DatabaseSync,
  empresaId: string,
  id: string,
): ProductoConInventario | undefined {
  const producto = productos(db).de(empresaId, id);
  const inventario = producto && inventarios(db).de(empresaId, producto.inventario_id);
  return inventario && { producto, inventario };
}

export const stockDe = ({ producto, inventario }: ProductoConInventario): number =>
  Number(producto.valores[campoStock(inventario.campos, producto.valores)]) || 0;

/** The part of the stock that is in no lot. */
export const legadoDe = (db: DatabaseSync, hallado: ProductoConInventario): number =>
  Math.max(0, redondearCantidad(stockDe(hallado) - sumaDe(lotesDe(db, hallado.producto))));

/** Refuses what is not there. The sale form knows the refusal by its first word. */
export function exigirStock({ producto, inventario }: ProductoConInventario, cantidad: number): void {
  const stock = stockDe({ producto, inventario });
  if (cantidad <= stock + 1e-9) return;
  const { nombre } = mapProductoVenta(filaProducto(inventario, producto));
  throw new Rechazo(409, `Stock insuficiente: de «${nombre}» quedan ${Math.max(0, stock)}.`);
}

interface Movimiento {
  tipo: TipoMovimiento;
  valor: number;
  moneda: string;
  /** The sale, order or transfer that moves it; null when done by hand. */
  documento_id: string | null;
  /** The lots in which goods come in. */
  lotes?: DatosLote[];
}

/** What a document has taken from each lot of a product and not given back yet. */
function tomadasPor(db: DatabaseSync, { id, empresa_id }: ProductoGuardado, documento_id: string | null) {
  const tomadas = new Map<string, number>();
  if (documento_id === null) return tomadas;
  const suyos = movimientosInventario(db).lista(empresa_id, { donde: { documento_id, producto_id: id } });
  for (const { direccion, lotes = [] } of suyos)
    for (const { lote_id, cantidad } of lotes)
      tomadas.set(lote_id, (tomadas.get(lote_id) ?? 0) + (direccion === 'salida' ? cantidad : -cantidad));
  return tomadas;
}

function moverLotes(
  db: DatabaseSync,
  hallado: ProductoConInventario,
  cantidad: number,
  { tipo, documento_id, lotes }: Movimiento,
): ParteDeLote[] {
  const { producto } = hallado;
  if (lotes?.length) producto.usa_lotes = true;
  if (!producto.usa_lotes) return [];
  if (cantidad < 0) {
    const salida = { cantidad: -cantidad, legado: legadoDe(db, hallado), esAjuste: tipo === 'ajuste' };
    return sacarDeLotes(db, producto, salida);
  }
  return lotes
    ? meterEnLotes(db, producto, lotes)
    : regresarALotes(db, producto, cantidad, tomadasPor(db, producto, documento_id));
}

/**
 * Adds to the stock of a product (or takes from it, when negative) and to its lots, and leaves the movement. Sales,
 * adjustments, transfers and goods received all come through here, so that stock and lots never differ.
 */
export function moverStock(
  db: DatabaseSync,
  hallado: ProductoConInventario,
  cantidad: number,
  movimiento: Movimiento,
): MovimientoGuardado {
  const { producto, inventario } = hallado;
  if (cantidad < 0) exigirStock(hallado, -cantidad);
  const lotes = moverLotes(db, hallado, cantidad, movimiento);
  producto.valores[campoStock(inventario.campos, producto.valores)] = redondearCantidad(
    stockDe(hallado) + cantidad,
  );
  productos(db).guardar(producto);
  return movimientosInventario(db).guardar({
    ...movimiento,
    id: randomUUID(),
    empresa_id: producto.empresa_id,
    producto_id: producto.id,
    inventario_id: producto.inventario_id,
    direccion: cantidad > 0 ? 'entrada' : 'salida',
    cantidad: Math.abs(cantidad),
    created_at: new Date().toISOString(),
    lotes,
  });
}

/**
 * Goods received from a supplier or from production. A product that keeps lots puts them into `lote`, or into a new one
 * when none is named.
 */
export function recibirMercancia(
  db: DatabaseSync,
  hallado: ProductoConInventario,
  recibido: Omit<Movimiento, 'tipo' | 'lotes'> & { cantidad: number; lote?: Omit<DatosLote, 'cantidad'> },
): void {
  const { cantidad, lote, ...datos } = recibido;
  const suyo = lote ?? (hallado.producto.usa_lotes && { folio: '', fecha_caducidad: null });
  moverStock(db, hallado, cantidad, {
    ...datos,
    tipo: 'compra',
    ...(suyo && { lotes: [{ ...suyo, cantidad }] }),
  });
}
