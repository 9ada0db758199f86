/*
 * Works out how products sell, from two sources: the inventory movements, which hold quantities
 * sold and returned, and the stored sales, which hold customers, lines and exchange factors.
 * Returns are subtracted in the analysis, the customer totals and the report by product, but the
 * plain list of sales shows lines as they were sold. Days are cut in the time zone of the
 * inventory's branch, and amounts are summed in that branch's currency where sales are added
 * together.
 */
import type { DatabaseSync } from 'node:sqlite';
import type {
  AnalisisProducto,
  ClienteProducto,
  ClientesProducto,
  VentaProducto,
  VentasPorProducto,
} from '../../src/app/inventory/data/analisis-producto.ts';
import { mapProductoVenta } from '../../src/app/inventory/data/campos-producto.ts';
import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import { preparar } from '../db/coleccion.ts';
import { diaLocal, entreDias, sumarDias } from '../fechas.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import { ventas } from '../ventas/ventas.datos.ts';
import type { LineaGuardada, VentaGuardada } from '../ventas/ventas.datos.ts';
import { redondearCantidad } from './cantidad.ts';
import { stockDe } from './existencias.ts';
import type { ProductoConInventario } from './existencias.ts';
import { filaProducto, movimientosInventario, productos } from './inventario.datos.ts';
import type { InventarioGuardado, ProductoGuardado } from './inventario.datos.ts';

/**
 * Gives an empty zone when the branch is not found, and the date helpers receive it as it is.
 */
const zonaDe = (db: DatabaseSync, { sucursal_id }: InventarioGuardado): string =>
  sucursales(db).porId(sucursal_id)?.timezone ?? '';

/** Units sold since a day, less what came back. */
function vendidosDesde(db: DatabaseSync, { id, empresa_id }: ProductoGuardado, desde: string): number {
  // Opens the collection before the raw SQL names its table.
  movimientosInventario(db);
  const fila = preparar(
    db,
    `SELECT sum(iif(tipo = 'venta', cantidad, -cantidad)) AS vendidos FROM movimientos_inventario
     WHERE empresa_id = ? AND producto_id = ? AND created_at >= ? AND tipo IN ('venta', 'devolucion')`,
  ).get(empresa_id, id, desde);
  // The sum is null when nothing moved, which becomes 0. More returned than sold in the period
  // would be negative, and is also held at 0.
  return Math.max(0, redondearCantidad(Number(fila?.['vendidos'] ?? 0)));
}

export function analizar(db: DatabaseSync, hallado: ProductoConInventario): AnalisisProducto {
  const { producto, inventario } = hallado;
  const zona = zonaDe(db, inventario);
  const hoy = diaLocal(new Date(), zona);
  // The count of days includes today: 1 starts today and 7 starts six days ago. Only the start of
  // the period is needed, so the end is left undefined.
  const vendido = (dias: number) =>
    vendidosDesde(db, producto, entreDias(sumarDias(hoy, 1 - dias), undefined, zona)[0]!);
  const vendido_mes = vendido(30);
  const stock_actual = stockDe(hallado);
  // With 45 sold in 30 days and 9 in stock, 1.5 leave each day and 6 days remain, which is under 7
  // and recommends buying. Without sales there is no rate to divide by, so the answer is null.
  // Negative stock counts as 0 days.
  const diasQueda = vendido_mes > 0 ? Math.max(0, stock_actual) / (vendido_mes / 30) : null;
  const { clave_prod_serv, stock_minimo } = producto;
  // A minimum of 0 means no threshold, so it gives no threshold advice even with empty shelves.
  // Stock exactly at the minimum does.
  return {
    clave_prod_serv,
    stock_minimo,
    stock_actual,
    vendido_hoy: vendido(1),
    vendido_semana: vendido(7),
    vendido_mes,
    velocidad_diaria: Math.round((vendido_mes / 30) * 100) / 100,
    dias_restantes: diasQueda === null ? null : Math.floor(diasQueda),
    recomendar_compra_umbral: stock_minimo > 0 && stock_actual <= stock_minimo,
    recomendar_compra_velocidad: diasQueda !== null && diasQueda < 7,
  };
}

/** The lines with which a product was sold, newest first. */
function lineasDe(db: DatabaseSync, { id, empresa_id }: ProductoGuardado) {
  movimientosInventario(db);
  // A sale can have several movements of the same product; without DISTINCT its lines would be
  // repeated once for each.
  const filas = preparar(
    db,
    `SELECT DISTINCT documento_id AS venta FROM movimientos_inventario
     WHERE empresa_id = ? AND producto_id = ? AND tipo = 'venta'`,
  ).all(empresa_id, id);
  // A sale that is not found drops out through the empty array. The dates are compared as text to
  // put the newest first. A line's `inventario_id` is matched against the product's id, so in sale
  // lines that field points to the product.
  return filas
    .flatMap((fila) => ventas(db).de(empresa_id, String(fila['venta'])) ?? [])
    .sort((a, b) => (a.created_at < b.created_at ? 1 : -1))
    .flatMap((venta) =>
      venta.lineas.filter((linea) => linea.inventario_id === id).map((linea) => ({ venta, linea })),
    );
}

/**
 * Cancelled sales are listed too, with their state, and the amounts stay in the sale's currency
 * without subtracting returns.
 */
const verLinea = ({ venta, linea }: { venta: VentaGuardada; linea: LineaGuardada }): VentaProducto => ({
  id: linea.id,
  venta_id: venta.id,
  folio: venta.folio,
  created_at: venta.created_at,
  nombre_cliente: venta.nombre_cliente ?? null,
  cantidad: linea.cantidad,
  precio_unitario: linea.precio_unitario,
  monto_descuento: linea.descuento,
  monto_iva: linea.iva,
  valor: linea.total_linea,
  moneda: venta.moneda,
  venta_estado: venta.estado,
  pagada: venta.estado === 'pagada',
});

export const ventasDeProducto = (db: DatabaseSync, producto: ProductoGuardado): VentaProducto[] =>
  lineasDe(db, producto).map(verLinea);

/** Who buys the product, best first. Totals are in the branch's currency and leave out what came back. */
export function clientesDeProducto(db: DatabaseSync, producto: ProductoGuardado): ClientesProducto {
  // Keyed by customer id, null included, so sales without a customer gather in one entry.
  const clientes = new Map<string | null, ClienteProducto>();
  const contadas = new Set<string>();
  const suyas = lineasDe(db, producto).filter(({ venta }) => venta.estado !== 'cancelada');
  const lineas = suyas.map(({ venta, linea }) => {
    const { cliente_id, nombre_cliente, created_at: ultima_compra } = venta;
    // Keeps the share of the line that was not returned: 300 for 3 units with 1 returned leaves
    // 200, still in the sale's currency.
    const valor = redondearCentavos(
      (linea.total_linea * (linea.cantidad - linea.cantidad_devuelta)) / linea.cantidad,
    );
    // Lines arrive newest first, so the first one seen for a customer fixes the last purchase and
    // the name. Changing the order in `lineasDe` would break this.
    const cliente = clientes.get(cliente_id) ?? {
      cliente_id,
      nombre_cliente: nombre_cliente ?? null,
      ultima_compra,
      total_compras: 0,
      monto_total: 0,
    };
    clientes.set(cliente_id, cliente);
    // The factor turns the sale's currency into the branch's before adding, as one customer may
    // buy in several.
    cliente.monto_total = redondearCentavos(cliente.monto_total + valor * venta.factor_sucursal);
    // Two lines of the product in one sale are one purchase, though both add to the amount.
    if (!contadas.has(venta.id)) cliente.total_compras += 1;
    contadas.add(venta.id);
    const { folio, created_at, estado, moneda } = venta;
    return { id: linea.id, cliente_id, venta_id: venta.id, folio, created_at, estado, valor, moneda };
  });
  return {
    clientes: [...clientes.values()].sort((a, b) => b.monto_total - a.monto_total),
    ventas: lineas,
  };
}

interface Suma {
  valor: number;
  cantidad: number;
}
/**
 * Sums stay unrounded here; `redondear` is applied once at the end, so rounding errors do not pile
 * up.
 */
const sumar = <C>(sumas: Map<C, Suma>, clave: C, { valor, cantidad }: Suma) => {
  const suma = sumas.get(clave) ?? { valor: 0, cantidad: 0 };
  sumas.set(clave, { valor: suma.valor + valor, cantidad: suma.cantidad + cantidad });
};
const redondear = ({ valor, cantidad }: Suma) => ({
  valor_total: redondearCentavos(valor),
  cantidad_total: redondearCantidad(cantidad),
});

/** What an inventory sold between two days, both included, in the branch's currency. */
export function ventasPorProducto(
  db: DatabaseSync,
  inventario: InventarioGuardado,
  inicio?: string,
  fin?: string,
): Required<VentasPorProducto> {
  const { id, empresa_id, sucursal_id } = inventario;
  const { timezone: zona = '', moneda = 'MXN' } = sucursales(db).porId(sucursal_id) ?? {};
  const [desde, hasta] = entreDias(inicio, fin, zona);
  movimientosInventario(db);
  // The bounds are compared as text. A missing start becomes the empty string, which sorts before
  // every date, and a missing end becomes '9999', which sorts after them.
  const filas = preparar(
    db,
    `SELECT producto_id, created_at, tipo, cantidad, valor, moneda, documento_id FROM movimientos_inventario
     WHERE empresa_id = ? AND inventario_id = ? AND created_at >= ? AND created_at <= ?
       AND tipo IN ('venta', 'devolucion')`,
  ).all(empresa_id, id, desde ?? '', hasta ?? '9999');

  const porProducto = new Map<string, Suma>();
  const porDia = new Map<string, Suma>();
  const transacciones = new Map<string, Set<unknown>>();
  for (const fila of filas) {
    const signo = fila['tipo'] === 'venta' ? 1 : -1;
    const documento = String(fila['documento_id']);
    // The sale is looked up only when the movement is in another currency than the branch. If it
    // is not found, the amount is taken as it stands.
    const factor = fila['moneda'] === moneda ? 1 : (ventas(db).porId(documento)?.factor_sucursal ?? 1);
    const suma = {
      valor: signo * Number(fila['valor']) * factor,
      cantidad: signo * Number(fila['cantidad']),
    };
    const producto = String(fila['producto_id']);
    sumar(porProducto, producto, suma);
    // A return counts on the day it came back, not on the day of the sale, so a day can end below
    // zero.
    sumar(porDia, diaLocal(String(fila['created_at']), zona), suma);
    // Only sales count as transactions, and the set keeps a sale with several movements of the
    // product from counting twice.
    if (signo > 0) transacciones.set(producto, (transacciones.get(producto) ?? new Set()).add(documento));
  }
  // Products whose returns equal or exceed their sales are left out of the list by product, but
  // their movements remain in the daily totals.
  return {
    por_producto: [...porProducto]
      .filter(([, { cantidad }]) => cantidad > 0)
      .map(([producto_id, suma]) => {
        // A product that is no longer found keeps its figures and gets an empty name.
        const producto = productos(db).porId(producto_id);
        return {
          producto_id,
          nombre: producto ? mapProductoVenta(filaProducto(inventario, producto)).nombre : '',
          ...redondear(suma),
          transacciones: transacciones.get(producto_id)?.size ?? 0,
        };
      })
      .sort((a, b) => b.valor_total - a.valor_total),
    por_dia: [...porDia]
      .map(([fecha, suma]) => ({ fecha, ...redondear(suma) }))
      .sort((a, b) => a.fecha.localeCompare(b.fecha)),
  };
}
