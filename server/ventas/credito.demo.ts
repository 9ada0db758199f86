/*
 * Gives a demonstration sale on credit its later history. endeudar compares the sale with the
 * customer's free credit, draws how much has been paid, stores those payments and then the
 * receivable with what is left. It returns a changed copy of the sale and does not store it, so
 * the caller has to.
 */
import type { DatabaseSync } from 'node:sqlite';
import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import { abonos, cuentas, idCuenta, saldosDe } from '../cuentas-por-cobrar/cuentas.datos.ts';
import type { Azar } from '../db/azar.ts';
import { diaLocal, sumarDias } from '../fechas.ts';
import type { VentaGuardada } from './ventas.datos.ts';

/**
 * The receivable of a sale on credit with the payments made since: most old ones are settled, some are overdue, the
 * new ones hardly begun. A customer at his limit pays at once instead.
 */
export function endeudar(
  db: DatabaseSync,
  azar: Azar,
  venta: VentaGuardada,
  hace: number,
  hoy: string,
): VentaGuardada {
  // The sale must have a customer with a balance in its currency; the assertions here rely on
  // that.
  const cliente = clientes(db).porId(venta.cliente_id!)!;
  const saldo = saldosDe(db, cliente, hoy).find(({ moneda }) => moneda === venta.moneda)!;
  if (venta.total > saldo.limite_credito - saldo.saldo_pendiente) {
    return { ...venta, es_credito: false, forma_pago_sat: '03', estado: 'pagada' };
  }

  const suerte = azar.numero();
  // Older than 75 days, 96 % are settled; from 21 to 75 days, 60 %; newer ones never.
  const pagada = hace > 75 ? suerte < 0.96 : hace > 20 && suerte < 0.6;
  // Shares are cumulative: [0.3, 0.7, 1] means three payments. An unsettled sale older than 75
  // days drew at least 0.96, so it has the single payment of 40 %.
  const partes = pagada ? azar.uno([[1], [0.5, 1], [0.3, 0.7, 1]]) : suerte > 0.8 && hace > 5 ? [0.4] : [];
  const cuenta_id = idCuenta('venta', venta.id);
  let abonado = 0;
  for (const [i, parte] of partes.entries()) {
    // Rounding the running sum makes the payments add up exactly: 100.01 gives 30.00, 70.01 and
    // 100.01, hence payments of 30.00, 40.01 and 30.00.
    const hasta = redondearCentavos(venta.total * parte);
    // Spreads the payments over at most 45 days without reaching the end: two payments on a sale
    // 30 days old fall on days 10 and 20.
    const momento =
      Date.parse(venta.created_at) + ((i + 1) / (partes.length + 1)) * Math.min(hace, 45) * 86_400_000;
    abonos(db).guardar({
      id: `${venta.id}-abono-${i + 1}`,
      empresa_id: venta.empresa_id,
      cuenta_id,
      monto: redondearCentavos(hasta - abonado),
      forma_pago_sat: azar.uno(['03', '03', '02']),
      notas: null,
      created_at: new Date(momento).toISOString(),
      usuario_id: 'usr-ana',
      usuario_nombre: 'ana',
    });
    abonado = hasta;
  }

  const saldo_pendiente = redondearCentavos(venta.total - abonado);
  const { plazo_pago } = cliente.condiciones.find(({ id }) => id === saldo.condicion_id)!;
  cuentas(db).guardar({
    id: cuenta_id,
    empresa_id: venta.empresa_id,
    cliente_id: cliente.id,
    sucursal_id: venta.sucursal_id,
    documento_tipo: 'venta',
    documento_id: venta.id,
    venta_folio: venta.folio,
    created_at: venta.created_at,
    moneda: venta.moneda,
    saldo_pendiente,
    abierta: saldo_pendiente > 0,
    plazo_pago,
    fecha_vencimiento: plazo_pago && sumarDias(diaLocal(venta.created_at), Number(plazo_pago.slice(3))),
  });
  return { ...venta, estado: saldo_pendiente > 0 ? 'confirmada' : 'pagada' };
}
