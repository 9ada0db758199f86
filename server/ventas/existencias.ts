import type { DatabaseSync } from 'node:sqlite';
import type { NuevaLineaVenta } from '../../src/app/sales/data/venta.ts';
import { Rechazo } from '../http/rechazo.ts';
import { buscarProducto, exigirStock } from '../inventario/existencias.ts';
import type { ProductoConInventario } from '../inventario/existencias.ts';

type Linea = Pick<NuevaLineaVenta, 'tipo' | 'cantidad'> & { inventario_id?: string | null };

/** The products of a sale by id, each once, with the quantity of all its lines. */
export type Existencias = Map<string, ProductoConInventario & { cantidad: number }>;

export function productosDeLineas(
  db: DatabaseSync,
  empresaId: string,
  sucursalId: string,
  lineas: Linea[],
): Existencias {
  const hallados: Existencias = new Map();
  for (const [i, { tipo, inventario_id, cantidad }] of lineas.entries()) {
    if (tipo !== 'producto') continue;
    const id = inventario_id ?? '';
    const conocido = hallados.get(id) ?? { ...buscarProducto(db, empresaId, id), cantidad: 0 };
    const { producto, inventario } = conocido;
    if (!producto || !inventario || inventario.sucursal_id !== sucursalId) {
      throw new Rechazo(400, `El producto de la partida ${i + 1} no es de esta sucursal.`);
    }
    hallados.set(id, { producto, inventario, cantidad: conocido.cantidad + cantidad });
  }
  return hallados;
}

export function exigirExistencias(existencias: Existencias): void {
  for (const { producto, inventario, cantidad } of existencias.values()) {
    if (!producto.activo) throw new Rechazo(409, 'Un producto de la venta está deshabilitado.');
    exigirStock({ producto, inventario }, cantidad);
  }
}
