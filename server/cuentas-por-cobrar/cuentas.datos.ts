/*
 * Keeps the debts of customers and the payments on them, and adds the debts up by credit
 * condition. `abierta` repeats whether saldo_pendiente is above 0 so that queries can select by
 * it. ajustarSaldo writes the two together; a balance changed in another way could leave a settled
 * debt in the reports or an open one out of them.
 */
import type { DatabaseSync } from 'node:sqlite';
import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import { estaVencida } from '../../src/app/sales/data/cuenta-por-cobrar.ts';
import type { Abono, CuentaPorCobrar, SaldoCredito } from '../../src/app/sales/data/cuenta-por-cobrar.ts';
import type { ClienteGuardado } from '../cliente/cliente.datos.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

/** What a customer owes on one sale; its id is made of the document's kind and id. */
export interface CuentaGuardada extends CuentaPorCobrar, Registro {
  cliente_id: string;
  sucursal_id: string;
  documento_tipo: 'venta';
  documento_id: string;
  venta_folio: string;
  created_at: string;
  /** Whether something is still owed. */
  abierta: boolean;
}

export interface AbonoGuardado extends Abono, Registro {
  cuenta_id: string;
  usuario_id: string;
  usuario_nombre: string;
}

export const cuentas = (db: DatabaseSync) =>
  new Coleccion<CuentaGuardada>(db, 'cuentas_por_cobrar', [['abierta', 'cliente_id']]);
export const abonos = (db: DatabaseSync) =>
  new Coleccion<AbonoGuardado>(db, 'abonos', ['cuenta_id', 'created_at']);

/**
 * 'venta' and 'abc' give 'venta:abc', so an account is found from its sale without a search.
 */
export const idCuenta = (tipo: string, documentoId: string) => `${tipo}:${documentoId}`;

/** Changes the balance, never below nothing. */
export function ajustarSaldo(db: DatabaseSync, cuenta: CuentaGuardada, saldo: number): CuentaGuardada {
  // Rounding comes before the test for open, so a floating-point remainder such as 0.0000001
  // becomes 0 and closes the account.
  const saldo_pendiente = Math.max(0, redondearCentavos(saldo));
  return cuentas(db).guardar({ ...cuenta, saldo_pendiente, abierta: saldo_pendiente > 0 });
}

/**
 * Rounded once after adding: 0.1 and 0.2 give 0.3, not 0.30000000000000004. An empty list gives 0.
 */
const sumaDe = (lista: CuentaGuardada[]) =>
  redondearCentavos(lista.reduce((suma, { saldo_pendiente }) => suma + saldo_pendiente, 0));

/** One row for each credit condition that a sale could use. */
export function saldosDe(db: DatabaseSync, cliente: ClienteGuardado, hoy: string): SaldoCredito[] {
  const abiertas = cuentas(db).lista(cliente.empresa_id, { donde: { abierta: 1, cliente_id: cliente.id } });
  return cliente.condiciones.flatMap(({ id, tipo, moneda, limite_credito }) => {
    // The empty array makes flatMap drop the condition. A suspended one stays, so its debt still
    // shows.
    if (!moneda || (tipo !== 'vigente' && tipo !== 'suspendido')) return [];
    // Accounts are tied to a condition by currency alone, so the balance is all that the customer
    // owes in that currency.
    const suyas = abiertas.filter((cuenta) => cuenta.moneda === moneda);
    return [
      {
        condicion_id: id,
        moneda,
        tipo,
        limite_credito,
        saldo_pendiente: sumaDe(suyas),
        saldo_vencido: sumaDe(suyas.filter((cuenta) => estaVencida(cuenta, hoy))),
      },
    ];
  });
}
