import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { TipoMovimiento } from '../../src/app/inventory/data/inventario.ts';
import { campoStock } from '../../src/app/inventory/data/campos-producto.ts';
import { inventarios, movimientosInventario, productos } from './inventario.datos.ts';
import type { InventarioGuardado, ProductoGuardado } from './inventario.datos.ts';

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

/** Fractions of a unit add up without the dust of binary arithmetic. */
export const redondearCantidad = (cantidad: number) => Math.round(cantidad * 1e6) / 1e6;

export const stockDe = ({ producto, inventario }: ProductoConInventario): number =>
  Number(producto.valores[campoStock(inventario.campos, producto.valores)]) || 0;

interface Movimiento {
  tipo: TipoMovimiento;
  valor: number;
  moneda: string;
  documento_id: string | null;
}

export function anotarMovimiento(
  db: DatabaseSync,
  producto: ProductoGuardado,
  cantidad: number,
  movimiento: Movimiento,
): void {
  movimientosInventario(db).guardar({
    id: randomUUID(),
    empresa_id: producto.empresa_id,
    producto_id: producto.id,
    inventario_id: producto.inventario_id,
    direccion: cantidad > 0 ? 'entrada' : 'salida',
    cantidad: Math.abs(cantidad),
    created_at: new Date().toISOString(),
    ...movimiento,
  });
}

/** Adds to the stock (or takes from it, when negative) and leaves the movement. */
export function moverStock(
  db: DatabaseSync,
  { producto, inventario }: ProductoConInventario,
  cantidad: number,
  movimiento: Movimiento,
): void {
  const campo = campoStock(inventario.campos, producto.valores);
  producto.valores[campo] = redondearCantidad(stockDe({ producto, inventario }) + cantidad);
  productos(db).guardar(producto);
  anotarMovimiento(db, producto, cantidad, movimiento);
}
