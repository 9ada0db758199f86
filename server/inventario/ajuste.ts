/*
 * Builds the restocking list of one inventory. Net sales come from the inventory movements in one
 * grouped query and are joined in memory to the active products, whose name, stock and state are
 * read through the inventory's own field definitions. The sorted rows are then narrowed according
 * to the search, or to what is low or out of stock.
 */
import type { DatabaseSync } from 'node:sqlite';
import type { ProductoAjuste } from '../../src/app/inventory/data/inventario.ts';
import { lectorProductos } from '../../src/app/inventory/data/campos-producto.ts';
import { preparar } from '../db/coleccion.ts';
import { palabrasDe } from '../texto.ts';
import { movimientosInventario, productos } from './inventario.datos.ts';
import type { InventarioGuardado } from './inventario.datos.ts';

/** Units sold of each product of an inventory, less what came back. */
function vendidosDe(db: DatabaseSync, { empresa_id, id }: InventarioGuardado): Map<string, number> {
  // Opens the collection before the raw SQL reads its table; the returned object is not needed.
  movimientosInventario(db);
  // Sales of 5 and 2 with a return of 1 give 6. A product without such movements gets no row,
  // which is why the caller falls back to 0.
  const filas = preparar(
    db,
    `SELECT producto_id, sum(iif(tipo = 'venta', cantidad, -cantidad)) AS vendidos FROM movimientos_inventario
     WHERE empresa_id = ? AND inventario_id = ? AND tipo IN ('venta', 'devolucion') GROUP BY producto_id`,
  ).all(empresa_id, id);
  return new Map(filas.map((fila) => [String(fila['producto_id']), Number(fila['vendidos'])]));
}

/**
 * What to restock, most sold first: the products low on stock or, when there are none, those that ran out. A search,
 * or `todos`, gives every product that matches instead.
 */
export function productosAjuste(db: DatabaseSync, inventario: InventarioGuardado, q: string, todos: boolean) {
  const vendidos = vendidosDe(db, inventario);
  // An empty search gives no words, and `every` on no words lets all products through.
  const palabras = palabrasDe(q);
  const leer = lectorProductos(inventario.campos);
  // Equal sales are ordered by the search text, carried beside the row because it is not part of
  // what is sent.
  const filas = productos(db)
    .lista(inventario.empresa_id, { donde: { inventario_id: inventario.id, activo: 1 } })
    .filter(({ busqueda }) => palabras.every((palabra) => busqueda.includes(palabra)))
    .map(({ id, valores, busqueda }) => ({
      fila: {
        id,
        nombre: leer.nombre(valores),
        stock: leer.stock(valores),
        vendidos: vendidos.get(id) ?? 0,
      } satisfies ProductoAjuste,
      estado: leer.estado(valores),
      orden: busqueda,
    }))
    .sort((a, b) => b.fila.vendidos - a.fila.vendidos || (a.orden < b.orden ? -1 : 1));
  const solo = (lista: typeof filas) => lista.map(({ fila }) => fila);
  if (todos || palabras.length) return { modo: 'busqueda', productos: solo(filas) };
  const bajos = filas.filter(({ estado }) => estado === 'bajo');
  if (bajos.length) return { modo: 'reporte', productos: solo(bajos) };
  // Reached only when nothing reads as low. `criterio` tells the caller which list this is, and
  // negative stock counts as run out.
  const agotados = filas.filter(({ fila: { stock } }) => stock <= 0);
  return { modo: 'reporte', criterio: 'sin_stock', productos: solo(agotados) };
}
