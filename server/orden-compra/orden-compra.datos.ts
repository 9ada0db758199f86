import type { DatabaseSync } from 'node:sqlite';
import type { OrdenConLineas } from '../../src/app/purchasing/data/orden-compra.ts';
import type { ArticuloProveedor } from '../../src/app/purchasing/data/proveedor.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { sin } from '../http/elegir.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import { visible } from '../sucursal/sucursal.rules.ts';

export interface OrdenGuardada extends Omit<OrdenConLineas, 'sucursal_moneda'>, Registro {
  /** Key of the PDF that somebody changed by hand; it takes the place of the drawn one. */
  pdf_editado?: string | null;
}

export const ordenesCompra = (db: DatabaseSync) =>
  new Coleccion<OrdenGuardada>(db, 'ordenes_compra', [
    'created_at',
    'estado',
    'sucursal_id',
    ['proveedor_id', 'created_at'],
    'proyecto_id',
  ]);

/** The order as the screens read it. */
export const verOrden = (db: DatabaseSync, orden: OrdenGuardada): OrdenConLineas => ({
  ...sin(orden, 'empresa_id', 'pdf_editado'),
  sucursal_moneda: sucursales(db).de(orden.empresa_id, orden.sucursal_id)?.moneda ?? 'MXN',
});

/** What was ordered from a supplier: each product once, with its latest order. */
export function articulosDe(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  proveedor_id: string,
): ArticuloProveedor[] {
  const articulos = new Map<string, ArticuloProveedor>();
  const suyas = ordenesCompra(db)
    .lista(usuario.empresa_id, { donde: { proveedor_id }, orden: ['-created_at'] })
    .filter((orden) => visible(usuario, orden));
  for (const { id, folio, estado, lineas } of suyas)
    for (const { inventario_id: producto_id, nombre } of lineas)
      if (producto_id && !articulos.has(producto_id))
        articulos.set(producto_id, { producto_id, nombre, orden_compra_id: id, folio, estado });
  return [...articulos.values()];
}
