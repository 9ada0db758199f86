/*
 * Goes through the company's purchase orders once, without drafts and cancelled ones, and gets two
 * results from that pass. The flatMap returns the order lines for the product and fills the map of
 * suppliers on the side, so the map may be read only after it has run.
 */
import type { DatabaseSync } from 'node:sqlite';
import type {
  ProveedorProducto,
  ProveedoresProducto,
} from '../../src/app/inventory/data/analisis-producto.ts';
import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import { ordenesCompra } from '../orden-compra/orden-compra.datos.ts';
import type { ProductoGuardado } from './inventario.datos.ts';

/** From whom the product was ordered, the latest first. Totals are in the branch's currency. */
export function proveedoresDeProducto(
  db: DatabaseSync,
  { id, empresa_id }: ProductoGuardado,
): ProveedoresProducto {
  const proveedores = new Map<string, ProveedorProducto>();
  const ordenes = ordenesCompra(db)
    .lista(empresa_id, { orden: ['-created_at'] })
    .filter(({ estado }) => estado !== 'borrador' && estado !== 'cancelada')
    .flatMap((orden) => {
      // The inventario_id of an order line is compared with the id of the product.
      const lineas = orden.lineas.filter(({ inventario_id }) => inventario_id === id);
      if (!lineas.length) return [];
      const { proveedor_id, proveedor_nombre: nombre_proveedor, created_at, folio, estado, moneda } = orden;
      // Orders arrive newest first, so the first one seen fixes ultima_orden and the supplier's
      // place in the result.
      const proveedor = proveedores.get(proveedor_id) ?? {
        proveedor_id,
        nombre_proveedor,
        ultima_orden: created_at,
        total_ordenes: 0,
        monto_total: 0,
      };
      proveedores.set(proveedor_id, proveedor);
      // Counted per order: two lines of the product in one order add 1 here, but both amounts
      // below.
      proveedor.total_ordenes += 1;
      for (const { total_linea } of lineas)
        proveedor.monto_total = redondearCentavos(proveedor.monto_total + total_linea * orden.tasa_cambio);
      return lineas.map(({ id: linea_id, total_linea }) => ({
        linea_id,
        orden_compra_id: orden.id,
        proveedor_id,
        folio,
        created_at,
        estado,
        total_linea,
        moneda,
      }));
    });
  return { proveedores: [...proveedores.values()], ordenes };
}
