import type { DatabaseSync } from 'node:sqlite';
import type { ProductoConInventario } from '../inventario/existencias.ts';
import { inventarios, productos } from '../inventario/inventario.datos.ts';
import { buscadorEn } from '../traspasos/comparar.ts';

/** The same thing as the branch keeps it: a quote may change its branch, and its goods leave that branch's stock. */
export function mismoProductoEn(
  db: DatabaseSync,
  hallado: ProductoConInventario,
  sucursal_id: string,
): ProductoConInventario | undefined {
  const { empresa_id } = hallado.inventario;
  if (hallado.inventario.sucursal_id === sucursal_id) return hallado;
  for (const inventario of inventarios(db).lista(empresa_id, { donde: { sucursal_id } })) {
    if (!inventario.activo) continue;
    const suyos = productos(db).lista(empresa_id, { donde: { inventario_id: inventario.id, activo: 1 } });
    const igual = buscadorEn(inventario, suyos)(hallado);
    if (igual) return igual;
  }
  return undefined;
}
