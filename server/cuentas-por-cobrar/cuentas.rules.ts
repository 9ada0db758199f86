/*
 * Takes payments on a debt and builds the report of what is owed. abonar checks amount and payment
 * form before it changes anything; then it lowers the balance, marks the sale as paid if nothing
 * is left, records cash in the open shift and stores the payment. reporte only reads: it lists the
 * open accounts visible to the user and groups that same list, so both parts of its result agree.
 */
import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { EFECTIVO } from '../../src/app/core/referencias/catalogos-sat.ts';
import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import { estaVencida } from '../../src/app/sales/data/cuenta-por-cobrar.ts';
import type {
  DocumentoCxc,
  NuevoAbono,
  ResumenCxcCliente,
} from '../../src/app/sales/data/cuenta-por-cobrar.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { moverEfectivo, turnoAbierto } from '../caja/caja.rules.ts';
import { FORMAS_PAGO } from '../catalogos-sat/catalogos-sat.datos.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import { visible } from '../sucursal/sucursal.rules.ts';
import { ventas } from '../ventas/ventas.datos.ts';
import { abonos, ajustarSaldo, cuentas } from './cuentas.datos.ts';
import type { AbonoGuardado, CuentaGuardada } from './cuentas.datos.ts';

/** Takes a payment; the one that settles the debt makes the sale a paid one. */
export function abonar(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  cuenta: CuentaGuardada,
  { monto, forma_pago_sat, notas }: NuevoAbono,
): AbonoGuardado {
  // Not more than the balance is booked: on a debt of 100, a payment of 100.01 is stored as 100.
  const pagado = redondearCentavos(Math.min(monto, cuenta.saldo_pendiente));
  // One cent over the balance is tolerated, and 1e-9 absorbs floating-point error at that edge, so
  // 100.02 on a debt of 100 is refused. The first test refuses zero, negative amounts, those that
  // round to 0, and payments on a settled account.
  if (pagado <= 0 || monto > cuenta.saldo_pendiente + 0.01 + 1e-9) {
    throw new Rechazo(400, 'El monto debe ser mayor a 0 y no puede superar el saldo pendiente.');
  }
  if (!FORMAS_PAGO.some(({ clave }) => clave === forma_pago_sat)) {
    throw new Rechazo(400, 'Selecciona la forma de pago del abono.');
  }
  const { empresa_id, documento_id } = cuenta;
  const resto = ajustarSaldo(db, cuenta, cuenta.saldo_pendiente - pagado);

  const venta = existente(ventas(db).de(empresa_id, documento_id));
  // A sale in a state other than 'confirmada' keeps that state even when its debt reaches 0.
  if (!resto.abierta && venta.estado === 'confirmada') ventas(db).guardar({ ...venta, estado: 'pagada' });
  const sucursal = sucursales(db).de(empresa_id, cuenta.sucursal_id);
  const turno = sucursal && turnoAbierto(db, sucursal);
  // With no branch or no open shift the payment is still stored, only without a cash movement.
  if (turno && forma_pago_sat === EFECTIVO) {
    // The cash moves by the amount times the sale's factor, while the payment keeps the account's
    // currency: 50 with a factor of 20 moves 1000.
    moverEfectivo(db, turno, { tipo: 'abono', monto: pagado * venta.factor_sucursal, documento_id });
  }
  return abonos(db).guardar({
    id: randomUUID(),
    empresa_id,
    cuenta_id: cuenta.id,
    monto: pagado,
    forma_pago_sat,
    notas: notas || null,
    created_at: new Date().toISOString(),
    usuario_id: usuario.id,
    usuario_nombre: usuario.nombre_usuario,
  });
}

/**
 * Date.parse reads plain ISO days as midnight UTC, so daylight saving cannot add or take an hour:
 * from the 1st to the 4th gives exactly 3.
 */
const diasEntre = (desde: string, hasta: string) => (Date.parse(hasta) - Date.parse(desde)) / 86_400_000;

/** Everything still owed in the user's branches: each document, and a row for each customer and currency. */
export function reporte(db: DatabaseSync, usuario: UsuarioGuardado, hoy: string) {
  const documentos = cuentas(db)
    .lista(usuario.empresa_id, { donde: { abierta: 1 } })
    .filter((cuenta) => visible(usuario, cuenta))
    .map((cuenta): DocumentoCxc => {
      const { id, cliente_id, moneda, documento_tipo, documento_id, venta_folio, saldo_pendiente } = cuenta;
      const { fecha_vencimiento } = cuenta;
      // null means that nothing is overdue, also when there is no due date; the summary below
      // relies on it.
      const dias_vencido =
        fecha_vencimiento && estaVencida(cuenta, hoy) ? diasEntre(fecha_vencimiento, hoy) : null;
      return {
        id,
        cliente_id,
        moneda,
        documento_tipo,
        documento_id,
        venta_folio,
        fecha_vencimiento,
        dias_vencido,
        saldo_pendiente,
      };
    });

  const nombres = new Map(
    clientes(db)
      .lista(usuario.empresa_id)
      .map(({ id, nombre }) => [id, nombre]),
  );
  const resumen = new Map<string, ResumenCxcCliente>();
  for (const { cliente_id, moneda, saldo_pendiente, dias_vencido } of documentos) {
    // Amounts in different currencies cannot be added, so a customer who owes in two of them gets
    // two rows.
    const clave = `${cliente_id} ${moneda}`;
    const fila = resumen.get(clave) ?? {
      cliente_id,
      nombre: nombres.get(cliente_id) ?? '',
      moneda,
      saldo_pendiente: 0,
      saldo_vencido: 0,
      dias_vencido_max: null,
      documentos: 0,
    };
    // Rounded at each step so that floating-point error does not build up over many documents.
    fila.saldo_pendiente = redondearCentavos(fila.saldo_pendiente + saldo_pendiente);
    if (dias_vencido !== null) {
      fila.saldo_vencido = redondearCentavos(fila.saldo_vencido + saldo_pendiente);
      // The maximum stays null until the first overdue document, which `?? 0` then lets in: delays
      // of 3 and 10 days give 10.
      fila.dias_vencido_max = Math.max(fila.dias_vencido_max ?? 0, dias_vencido);
    }
    fila.documentos += 1;
    resumen.set(clave, fila);
  }
  // The summary runs from the largest balance to the smallest, while documentos keeps the order in
  // which the accounts were read.
  return {
    resumen: [...resumen.values()].sort((a, b) => b.saldo_pendiente - a.saldo_pendiente),
    documentos,
  };
}
