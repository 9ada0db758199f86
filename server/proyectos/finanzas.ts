/*
 * Works out what a project has sold, collected and cost, and finds the sales and purchase orders
 * still free to join one. Amounts are converted by the function that enPesos returns, document by
 * document. For sales, vendido takes off returns and cobrado then takes off what is still owed,
 * both in the document's currency, before conversion. The searches return at most OFRECIDOS rows,
 * in the same form that the project's own lists build on.
 */
import type { DatabaseSync } from 'node:sqlite';
import { factorConversion } from '../../src/app/core/referencias/tipo-cambio.ts';
import { sinAcentos } from '../../src/app/core/ui/texto.ts';
import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import type {
  OrdenVinculable,
  ProyectoDetalle,
  ResumenFinanciero,
  VentaVinculable,
} from '../../src/app/projects/data/proyecto.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { cuentas, idCuenta } from '../cuentas-por-cobrar/cuentas.datos.ts';
import { ordenesCompra } from '../orden-compra/orden-compra.datos.ts';
import type { OrdenGuardada } from '../orden-compra/orden-compra.datos.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import { visible } from '../sucursal/sucursal.rules.ts';
import { tasasActuales } from '../tipo-cambio/tipo-cambio.datos.ts';
import { ventas } from '../ventas/ventas.datos.ts';
import type { VentaGuardada } from '../ventas/ventas.datos.ts';
import type { ProyectoGuardado } from './proyectos.datos.ts';

const OFRECIDOS = 50;
/**
 * Sales read per round in ventasDisponibles; a round that brings fewer is the last one.
 */
const TRAMO = 2000;

/** Pesos for one unit of a document's currency: at the document's own rate, which leads to its branch's currency. */
function enPesos(db: DatabaseSync, usuario: UsuarioGuardado) {
  // Rates are loaded once, outside the returned function, so all documents of one calculation are
  // converted at the same rates.
  const tasas = tasasActuales(db, usuario.empresa_id, usuario.zona_horaria);
  return (
    { moneda, sucursal_id }: { moneda: string; sucursal_id: string },
    factorSucursal: number,
    monto: number,
  ): number => {
    // A branch that is not found or has no currency counts as working in pesos.
    const local = sucursales(db).de(usuario.empresa_id, sucursal_id)?.moneda || 'MXN';
    // Two steps lead to pesos: the document's own rate gives the branch's currency, and the
    // current rate does the rest. With 100 EUR at 1.1 in a USD branch and 18 pesos to the dollar,
    // that is 100 * 1.1 * 18 = 1980. A document already in pesos skips both, wherever its branch
    // is.
    const factor = moneda === 'MXN' ? 1 : factorSucursal * (factorConversion(tasas, local, 'MXN') ?? 1);
    return redondearCentavos(monto * factor);
  };
}

/** What a sale still counts for after its returns. */
function vendido({ estado, total, lineas }: VentaGuardada): number {
  if (estado === 'borrador' || estado === 'cancelada') return 0;
  // Each line gives back the share returned: 300 for 3 pieces with 1 returned takes off 100. A
  // line with quantity 0 takes off nothing, since dividing by it would turn the whole sum into
  // NaN.
  const devuelto = lineas.reduce(
    (suma, { total_linea, cantidad, cantidad_devuelta }) =>
      suma + (cantidad ? (total_linea * cantidad_devuelta) / cantidad : 0),
    0,
  );
  return Math.max(0, total - devuelto);
}

/** What of it the customer has paid. */
function cobrado(db: DatabaseSync, venta: VentaGuardada): number {
  // Without credit there is no balance to consult, so the state decides: a sale still "confirmada"
  // counts as unpaid, and other states count in full as far as vendido lets them.
  if (!venta.es_credito) return venta.estado === 'confirmada' ? 0 : vendido(venta);
  // On credit, what is no longer owed has been paid: 1000 sold, 200 returned and 500 outstanding
  // leave 300. Without an account nothing is outstanding, so the whole net amount counts.
  const cuenta = cuentas(db).de(venta.empresa_id, idCuenta('venta', venta.id));
  return Math.max(0, vendido(venta) - (cuenta?.saldo_pendiente ?? 0));
}

const nuevosAntes = (uno: { created_at: string }, otro: { created_at: string }) =>
  otro.created_at.localeCompare(uno.created_at);

/** The documents of a project and what they come to, in pesos. */
export function finanzasDe(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  { id, empresa_id, precio_total }: ProyectoGuardado,
): Required<Pick<ProyectoDetalle, 'ventas' | 'ordenes_compra' | 'resumen_financiero'>> {
  const pesos = enPesos(db, usuario);
  // In the order of the index that finds them: any other would have all sales read.
  const suyos = { donde: { proyecto_id: id }, orden: ['proyecto_id'] };
  // The rows arrive in index order, so newest first is arranged here in memory.
  const vendidas = ventas(db).lista(empresa_id, suyos).sort(nuevosAntes);
  const compradas = ordenesCompra(db).lista(empresa_id, suyos).sort(nuevosAntes);
  // The amounts are already rounded one by one, but adding them can leave binary remainders, as
  // 0.1 + 0.2 does, so the sum is rounded again.
  const sumar = <T>(lista: T[], monto: (uno: T) => number) =>
    redondearCentavos(lista.reduce((suma, uno) => suma + monto(uno), 0));

  // Whatever its name suggests, this is the money collected. The margin, the progress and what is
  // lacking all rest on it, not on total_vendido.
  const total_facturado = sumar(vendidas, (venta) => pesos(venta, venta.factor_sucursal, cobrado(db, venta)));
  // An order counts with its full total in every state but cancelled.
  const total_costos = sumar(
    compradas.filter(({ estado }) => estado !== 'cancelada'),
    (orden) => pesos(orden, orden.tasa_cambio, orden.total),
  );
  // With 3000 agreed and 2999 collected, progress is 99 and 1 is lacking. Collecting more than
  // agreed takes progress above 100, while falta stays at 0. Without an agreed price progress is
  // 0, which avoids dividing by zero.
  const resumen_financiero: ResumenFinanciero = {
    precio_pactado: precio_total,
    total_vendido: sumar(vendidas, (venta) => pesos(venta, venta.factor_sucursal, vendido(venta))),
    total_facturado,
    total_costos,
    margen: redondearCentavos(total_facturado - total_costos),
    // Not complete before the last peso.
    progreso_pct: precio_total > 0 ? Math.floor((100 * total_facturado) / precio_total) : 0,
    falta: Math.max(0, redondearCentavos(precio_total - total_facturado)),
  };
  // Cancelled documents stay in these lists, with their state, though they add nothing to the
  // sums.
  return {
    resumen_financiero,
    ventas: vendidas.map((venta) => ({ ...verVenta(pesos, venta), estado: venta.estado })),
    ordenes_compra: compradas.map((orden) => ({ ...verOrden(pesos, orden), estado: orden.estado })),
  };
}

type Pesos = ReturnType<typeof enPesos>;

/**
 * This total is the sale as made, without taking off returns, so the rows may add up to more than
 * total_vendido.
 */
const verVenta = (pesos: Pesos, venta: VentaGuardada): VentaVinculable => ({
  id: venta.id,
  folio: venta.folio,
  nombre_cliente: venta.nombre_cliente ?? null,
  total: pesos(venta, venta.factor_sucursal, venta.total),
});

const verOrden = (pesos: Pesos, orden: OrdenGuardada): OrdenVinculable => ({
  id: orden.id,
  folio: orden.folio,
  nombre_proveedor: orden.proveedor_nombre || null,
  total: pesos(orden, orden.tasa_cambio, orden.total),
});

const buscador = (q = '') => {
  // Search and texts go through the same sinAcentos, so accents do not stand in the way of a
  // match. An empty search matches everything, and a missing name is compared as ''.
  const busca = sinAcentos(q);
  return (...textos: (string | null | undefined)[]) =>
    !busca || textos.some((texto) => sinAcentos(texto ?? '').includes(busca));
};

/** The newest sales that belong to no project yet, by folio or customer. */
export function ventasDisponibles(db: DatabaseSync, usuario: UsuarioGuardado, q?: string): VentaVinculable[] {
  const pesos = enPesos(db, usuario);
  const coincide = buscador(q);
  const halladas: VentaVinculable[] = [];
  // The loop ends in one of two ways: OFRECIDOS sales were found, or a round came back short. If
  // the number of sales is an exact multiple of TRAMO, one more, empty round ends it.
  for (let desde = 0; ; desde += TRAMO) {
    // The short form of a sale is read first: only what matches is worth reading whole.
    const tramo = ventas(db).respuestaJson(usuario.empresa_id, 'ventas', {
      orden: ['-created_at'],
      limite: TRAMO,
      desde,
    });
    const { ventas: filas } = JSON.parse(tramo.toString()) as { ventas: VentaGuardada[] };
    for (const fila of filas) {
      if (fila.estado === 'cancelada' || !coincide(fila.folio, fila.nombre_cliente)) continue;
      // State and text were judged on the short row; the branch check and proyecto_id use the
      // whole sale, which is read only for rows that matched.
      const venta = visible(usuario, ventas(db).de(usuario.empresa_id, fila.id));
      if (venta && !venta.proyecto_id) halladas.push(verVenta(pesos, venta));
      if (halladas.length === OFRECIDOS) return halladas;
    }
    if (filas.length < TRAMO) return halladas;
  }
}

/** The same for purchase orders, by folio or supplier. */
export function ordenesDisponibles(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  q?: string,
): OrdenVinculable[] {
  const coincide = buscador(q);
  const pesos = enPesos(db, usuario);
  // The cut comes after both filters, so the limit counts only orders that can be offered, and
  // before the conversion, so no others are converted.
  return ordenesCompra(db)
    .lista(usuario.empresa_id, { orden: ['-created_at'] })
    .filter((orden) => !orden.proyecto_id && orden.estado !== 'cancelada' && visible(usuario, orden))
    .filter(({ folio, proveedor_nombre }) => coincide(folio, proveedor_nombre))
    .slice(0, OFRECIDOS)
    .map((orden) => verOrden(pesos, orden));
}
