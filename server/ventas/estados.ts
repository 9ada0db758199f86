/*
 * Moves a stored sale from draft to confirmed, paid or cancelled, with the effects of each step on
 * stock, receivables and the cash drawer. confirmar takes stock and opens the debt, pagar brings
 * cash into the shift, and cancelar undoes a confirmation that has not been paid. Each returns the
 * sale untouched if it is already in the state asked for, so a repeated request does not move
 * stock or cash twice. devolverStock also serves the returns.
 */
import type { DatabaseSync } from 'node:sqlite';
import { EFECTIVO } from '../../src/app/core/referencias/catalogos-sat.ts';
import type { PlazoPago } from '../../src/app/customers/data/cliente.ts';
import { exigirTurnoDeHoy, moverEfectivo, turnoAbierto } from '../caja/caja.rules.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import { exigirClienteLibre } from '../cliente/cliente.rules.ts';
import { abonos, ajustarSaldo, cuentas, idCuenta } from '../cuentas-por-cobrar/cuentas.datos.ts';
import { diaLocal, sumarDias } from '../fechas.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { buscarProducto, moverStock } from '../inventario/existencias.ts';
import type { SucursalGuardada } from '../sucursal/sucursal.datos.ts';
import { exigirCredito } from './credito.ts';
import { exigirExistencias, productosDeLineas } from './existencias.ts';
import { ventas } from './ventas.datos.ts';
import type { LineaGuardada, VentaGuardada } from './ventas.datos.ts';

/**
 * A credit sale does not count as cash even if its form of payment is EFECTIVO, as no money comes
 * in on confirming it.
 */
const enEfectivo = (venta: VentaGuardada) => venta.forma_pago_sat === EFECTIVO && !venta.es_credito;

/** Gives back to the inventory; what was deleted meanwhile stays deleted. */
export function devolverStock(
  db: DatabaseSync,
  venta: VentaGuardada,
  linea: LineaGuardada,
  cantidad: number,
  valor: number,
): void {
  const hallado = linea.inventario_id && buscarProducto(db, venta.empresa_id, linea.inventario_id);
  // Lines without a product, such as services, end here too.
  if (!hallado || cantidad <= 0) return;
  const { moneda, id } = venta;
  moverStock(db, hallado, cantidad, { tipo: 'devolucion', valor, moneda, documento_id: id });
}

/**
 * The whole total starts as debt. The term holds its days after the first three characters: with
 * 30 of them, 2026-03-11 falls due on 2026-04-10. Without a term there is no due date.
 */
function abrirCuenta(db: DatabaseSync, venta: VentaGuardada, plazo: PlazoPago | null, hoy: string): void {
  cuentas(db).guardar({
    id: idCuenta('venta', venta.id),
    empresa_id: venta.empresa_id,
    cliente_id: venta.cliente_id ?? '',
    sucursal_id: venta.sucursal_id,
    documento_tipo: 'venta',
    documento_id: venta.id,
    venta_folio: venta.folio,
    created_at: new Date().toISOString(),
    moneda: venta.moneda,
    saldo_pendiente: venta.total,
    abierta: venta.total > 0,
    plazo_pago: plazo,
    fecha_vencimiento: plazo && sumarDias(hoy, Number(plazo.slice(3))),
  });
}

/** Takes the stock and, for a sale on credit, opens the receivable. Confirming again changes nothing. */
export function confirmar(
  db: DatabaseSync,
  venta: VentaGuardada,
  sucursal: SucursalGuardada,
  turnoId: string | null,
): VentaGuardada {
  if (venta.estado === 'cancelada') throw new Rechazo(409, 'Esta venta está cancelada.');
  if (venta.estado !== 'borrador') return venta;

  // A shift sent along is checked for any form of payment; only cash requires one.
  // exigirTurnoDeHoy runs first, so its refusal comes before the two below.
  if (turnoId !== null || enEfectivo(venta)) {
    const turno = exigirTurnoDeHoy(db, sucursal);
    if (turnoId === null) throw new Rechazo(409, 'Una venta en efectivo se confirma con el turno de caja.');
    if (turno.id !== turnoId) throw new Rechazo(409, 'Ese turno de caja no es el abierto en la sucursal.');
  }

  const hoy = diaLocal(new Date(), sucursal.timezone);
  const cliente = venta.cliente_id ? clientes(db).de(venta.empresa_id, venta.cliente_id) : undefined;
  if (cliente) exigirClienteLibre(cliente);
  if (venta.es_credito) {
    const deudor = existente(cliente, 'No encontramos al cliente de esta venta.');
    // Checked again because limit and debt may have changed since the draft. The condition
    // returned supplies the term of the receivable.
    const condicion = exigirCredito(db, deudor, venta.moneda, venta.total, hoy);
    abrirCuenta(db, venta, condicion.plazo_pago, hoy);
  }

  const existencias = productosDeLineas(db, venta.empresa_id, sucursal.id, venta.lineas);
  exigirExistencias(existencias);
  // Runs over the products found, not the lines, so a product on two lines counts as used once.
  for (const { producto } of existencias.values()) producto.veces_usado += 1;
  // One movement per line, each with that line's total as its value. Lines without a product take
  // no stock.
  for (const { inventario_id, cantidad, total_linea } of venta.lineas) {
    const hallado = existencias.get(inventario_id ?? '');
    if (!hallado) continue;
    const { moneda, id } = venta;
    moverStock(db, hallado, -cantidad, { tipo: 'venta', valor: total_linea, moneda, documento_id: id });
  }
  return ventas(db).guardar({ ...venta, estado: 'confirmada', turno_caja_id: turnoId });
}

/** The cash counts in the shift that is open when it comes in: the one of the confirmation, or a later one. */
export function pagar(db: DatabaseSync, venta: VentaGuardada, sucursal: SucursalGuardada): VentaGuardada {
  // Returned sales were paid before, so they count as done here as well.
  if (['pagada', 'devuelta', 'parcialmente_devuelta'].includes(venta.estado)) return venta;
  if (venta.es_credito) throw new Rechazo(409, 'Una venta a crédito se paga con abonos.');
  if (venta.estado !== 'confirmada') throw new Rechazo(409, 'Solo se cobran ventas confirmadas.');
  let { turno_caja_id } = venta;
  if (enEfectivo(venta)) {
    const turno = turnoAbierto(db, sucursal);
    if (!turno) throw new Rechazo(409, 'Para cobrar en efectivo abre el turno de caja.');
    // The drawer is kept in the branch's currency: 100 at a factor of 18.5 enters as 1850.
    const monto = venta.total * venta.factor_sucursal;
    moverEfectivo(db, turno, { tipo: 'venta', monto, documento_id: venta.id });
    // Replaces the shift of the confirmation, as the cash may come in during a later one. Other
    // forms of payment keep the earlier value.
    turno_caja_id = turno.id;
  }
  return ventas(db).guardar({ ...venta, estado: 'pagada', turno_caja_id });
}

/** A draft took nothing and gives nothing back; a confirmed sale gives back what it took. */
export function cancelar(db: DatabaseSync, venta: VentaGuardada): VentaGuardada {
  if (venta.estado === 'cancelada') return venta;
  if (venta.estado !== 'borrador' && venta.estado !== 'confirmada') {
    throw new Rechazo(409, 'Una venta pagada no se cancela: registra una devolución.');
  }
  if (venta.estado === 'confirmada') {
    const cuenta = cuentas(db).porId(idCuenta('venta', venta.id));
    if (cuenta) {
      // Tested before anything is written. Payments already received would otherwise belong to a
      // debt that has been set to zero.
      if (abonos(db).contar(venta.empresa_id, { cuenta_id: cuenta.id })) {
        throw new Rechazo(409, 'Esta venta ya tiene abonos: registra una devolución en lugar de cancelarla.');
      }
      ajustarSaldo(db, cuenta, 0);
    }
    // The full quantity is right here: a sale with returned pieces is no longer "confirmada",
    // because devolver changes its state.
    for (const linea of venta.lineas) devolverStock(db, venta, linea, linea.cantidad, linea.total_linea);
  }
  return ventas(db).guardar({ ...venta, estado: 'cancelada' });
}
