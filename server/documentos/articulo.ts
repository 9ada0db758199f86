import type { DatabaseSync } from 'node:sqlite';
import type { TipoLinea } from '../../src/app/sales/line-editor/linea-documento.ts';
import type { ProductoConInventario } from '../inventario/existencias.ts';
import { mapProductoVenta } from '../../src/app/inventory/data/campos-producto.ts';
import { Rechazo } from '../http/rechazo.ts';
import { buscarProducto } from '../inventario/existencias.ts';
import { filaProducto, inventarios, productos } from '../inventario/inventario.datos.ts';
import { buscadorEn } from '../traspasos/comparar.ts';

/** The same thing as the branch keeps it: a document may change its branch, and its goods move that branch's stock. */
function mismoProductoEn(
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

/** What a document's line keeps of its product; one deleted since it was written stays as it was. */
export function articuloDe(
  db: DatabaseSync,
  sucursal: { id: string; nombre: string; empresa_id: string },
  linea: { tipo: TipoLinea; inventario_id?: string | null; nombre?: string | null },
  anteriores: readonly { inventario_id: string | null; nombre: string; imagen_url?: string | null }[] = [],
): { id: string | null; nombre?: string; imagen: string | null } {
  if (linea.tipo === 'servicio') return { id: null, imagen: null };
  const id = linea.inventario_id ?? '';
  const hallado = buscarProducto(db, sucursal.empresa_id, id);
  const previa = anteriores.find(({ inventario_id }) => inventario_id === id);
  if (!hallado && previa) return { id, nombre: previa.nombre, imagen: previa.imagen_url ?? null };
  const suyo = hallado && mismoProductoEn(db, hallado, sucursal.id);
  if (!suyo)
    throw new Rechazo(
      409,
      `En ${sucursal.nombre} no hay «${linea.nombre || 'ese producto'}». Quítalo o elige otra sucursal.`,
    );
  const { nombre, imagen } = mapProductoVenta(filaProducto(suyo.inventario, suyo.producto));
  return { id: suyo.producto.id, nombre, imagen };
}
