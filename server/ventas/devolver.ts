import type { DatabaseSync } from 'node:sqlite';
import { EFECTIVO } from '../../src/app/core/referencias/catalogos-sat.ts';
import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import type { Devolucion } from '../../src/app/sales/data/venta.ts';
import { moverEfectivo, turnoAbierto } from '../caja/caja.rules.ts';
import { abonos, ajustarSaldo, cuentas, idCuenta } from '../cuentas-por-cobrar/cuentas.datos.ts';
import { Rechazo } from '../http/rechazo.ts';
import { redondearCantidad } from '../inventario/cantidad.ts';
import type { SucursalGuardada } from '../sucursal/sucursal.datos.ts';
import { devolverStock } from './estados.ts';
import { ventas } from './ventas.datos.ts';
import type { LineaGuardada, VentaGuardada } from './ventas.datos.ts';

/** Quantities are doubles that the client has added and subtracted. */
const TOLERANCIA = 1e-9;

const admiteDevolucion = ({ estado, es_credito }: VentaGuardada) =>
  estado === 'pagada' || estado === 'parcialmente_devuelta' || (estado === 'confirmada' && es_credito);

/** Share of the line's total for a returned quantity, in cents that add up to the total when all is returned. */
const valorDe = (linea: LineaGuardada, devuelta: number) =>
  redondearCentavos((linea.total_linea * devuelta) / linea.cantidad);

export function devolver(
  db: DatabaseSync,
  venta: VentaGuardada,
  sucursal: SucursalGuardada,
  devolucion: Devolucion,
): VentaGuardada {
  if (!admiteDevolucion(venta)) {
    throw new Rechazo(409, 'Solo se pueden devolver ventas pagadas o parcialmente devueltas.');
  }
  const motivo = devolucion.motivo.trim();
  if (!motivo) throw new Rechazo(400, 'Escribe el motivo de la devolución.');

  const pedidas = new Map<string, number>();
  for (const { venta_detalle_id: id, cantidad } of devolucion.lineas) {
    if (cantidad < 0 || !venta.lineas.some((linea) => linea.id === id)) {
      throw new Rechazo(400, 'Revisa las cantidades de la devolución.');
    }
    pedidas.set(id, (pedidas.get(id) ?? 0) + cantidad);
  }

  let importe = 0;
  const lineas = venta.lineas.map((linea) => {
    const pedida = pedidas.get(linea.id) ?? 0;
    if (pedida === 0) return linea;
    const disponible = redondearCantidad(linea.cantidad - linea.cantidad_devuelta);
    // The screen offers what is left in hundredths: that much means all of it.
    const todo =
      Math.abs(pedida - disponible) <= TOLERANCIA ||
      (disponible > 0 && pedida === redondearCentavos(disponible));
    if (!todo && pedida > disponible) {
      throw new Rechazo(400, 'La cantidad a devolver no puede superar lo disponible en esa línea.');
    }
    const cantidad = todo ? disponible : redondearCantidad(pedida);
    if (cantidad === 0) return linea;
    const devuelta = todo ? linea.cantidad : redondearCantidad(linea.cantidad_devuelta + cantidad);
    const valor = valorDe(linea, devuelta) - valorDe(linea, linea.cantidad_devuelta);
    importe += valor;
    devolverStock(db, venta, linea, cantidad, redondearCentavos(valor));
    return { ...linea, cantidad_devuelta: devuelta };
  });
  if (lineas.every((linea, i) => linea === venta.lineas[i])) {
    throw new Rechazo(400, 'Indica una cantidad mayor a 0 en al menos un producto.');
  }

  const reembolso = reembolsar(db, venta, sucursal, redondearCentavos(importe));
  const completa = lineas.every(({ cantidad, cantidad_devuelta }) => cantidad_devuelta >= cantidad);
  return ventas(db).guardar({
    ...venta,
    estado: completa ? 'devuelta' : 'parcialmente_devuelta',
    motivo_devolucion: motivo,
    efectivo_devuelto: redondearCentavos((venta.efectivo_devuelto ?? 0) + reembolso),
    lineas,
  });
}

/** Cash that the sale brought in: all of it, or the part of a credit sale that was paid off in cash. */
function cobradoEnEfectivo(db: DatabaseSync, venta: VentaGuardada): number {
  if (!venta.es_credito) return venta.forma_pago_sat === EFECTIVO ? venta.total : 0;
  return abonos(db)
    .lista(venta.empresa_id, { donde: { cuenta_id: idCuenta('venta', venta.id) } })
    .reduce((suma, { monto, forma_pago_sat }) => suma + (forma_pago_sat === EFECTIVO ? monto : 0), 0);
}

/**
 * First what the customer still owes goes down; the rest is handed back, from the drawer as far as it came in as cash.
 * Gives that cash.
 */
function reembolsar(
  db: DatabaseSync,
  venta: VentaGuardada,
  sucursal: SucursalGuardada,
  importe: number,
): number {
  const cuenta = cuentas(db).porId(idCuenta('venta', venta.id));
  const deuda = cuenta?.saldo_pendiente ?? 0;
  if (cuenta) ajustarSaldo(db, cuenta, deuda - importe);
  const antes = venta.efectivo_devuelto ?? 0;
  const enCaja = cobradoEnEfectivo(db, venta) - antes;
  const reembolso = Math.max(0, redondearCentavos(Math.min(importe - Math.min(deuda, importe), enCaja)));
  const turno = turnoAbierto(db, sucursal);
  if (reembolso > 0 && turno) {
    // Parts of a sale in another currency add up to the cents that came in.
    const enMonedaSucursal = (monto: number) => redondearCentavos(monto * venta.factor_sucursal);
    const monto = enMonedaSucursal(antes) - enMonedaSucursal(antes + reembolso);
    moverEfectivo(db, turno, { tipo: 'devolucion', monto, documento_id: venta.id });
  }
  return reembolso;
}
