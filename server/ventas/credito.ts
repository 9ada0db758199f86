import type { DatabaseSync } from 'node:sqlite';
import type { CondicionCredito } from '../../src/app/customers/data/cliente.ts';
import type { ClienteGuardado } from '../cliente/cliente.datos.ts';
import { saldosDe } from '../cuentas-por-cobrar/cuentas.datos.ts';
import { Rechazo } from '../http/rechazo.ts';

const rechazar = (mensaje: string): never => {
  throw new Rechazo(409, mensaje);
};

/** The condition under which the customer may owe `total` more, or a refusal that the sale form shows as written. */
export function exigirCredito(
  db: DatabaseSync,
  cliente: ClienteGuardado,
  moneda: string,
  total: number,
  hoy: string,
): CondicionCredito {
  const saldo = saldosDe(db, cliente, hoy).find((uno) => uno.moneda === moneda);
  const condicion = cliente.condiciones.find(({ id }) => id === saldo?.condicion_id);
  if (!saldo || !condicion) return rechazar(`Este cliente no tiene crédito autorizado en ${moneda}.`);
  if (condicion.tipo === 'suspendido') return rechazar('El crédito de este cliente está suspendido.');
  // Half a cent of play: the amounts are doubles.
  if (total > saldo.limite_credito - saldo.saldo_pendiente + 0.005) {
    return rechazar('La venta supera el límite de crédito disponible de este cliente.');
  }
  return condicion;
}
