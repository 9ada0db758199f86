import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import type { TurnoCaja } from '../../src/app/sales/data/turno-caja.ts';
import { diaLocal } from '../fechas.ts';
import { sin } from '../http/elegir.ts';
import { Rechazo } from '../http/rechazo.ts';
import type { SucursalGuardada } from '../sucursal/sucursal.datos.ts';
import { movimientosCaja, retiros, turnos } from './caja.datos.ts';
import type { MovimientoCaja, TurnoGuardado } from './caja.datos.ts';

export const turnoAbierto = (db: DatabaseSync, sucursal: SucursalGuardada): TurnoGuardado | undefined =>
  turnos(db).lista(sucursal.empresa_id, { donde: { sucursal_id: sucursal.id, estado: 'abierto' } })[0];

const esDeHoy = (turno: TurnoGuardado, { timezone }: SucursalGuardada) =>
  diaLocal(turno.fecha_apertura, timezone) === diaLocal(new Date(), timezone);

export const verTurno = (turno: TurnoGuardado, sucursal: SucursalGuardada): TurnoCaja => ({
  ...sin(turno, 'empresa_id', 'usuario_id', 'notas_cierre'),
  sucursal_nombre: sucursal.nombre,
  es_de_hoy: esDeHoy(turno, sucursal),
});

/**
 * The branch's open shift, without which nothing is sold. The sale form tells the refusals apart by "día anterior"
 * and "turno".
 */
export function exigirTurnoDeHoy(db: DatabaseSync, sucursal: SucursalGuardada): TurnoGuardado {
  const turno = turnoAbierto(db, sucursal);
  if (!turno) throw new Rechazo(409, 'No hay un turno de caja abierto en esta sucursal.');
  if (!esDeHoy(turno, sucursal)) {
    throw new Rechazo(
      409,
      'La caja de esta sucursal quedó abierta de un día anterior. Ciérrala antes de vender.',
    );
  }
  return turno;
}

const sumar = (lista: { monto: number }[]) => lista.reduce((suma, { monto }) => suma + monto, 0);

/** Opening cash, plus what sales brought in cash, minus what was given back and withdrawn. */
export function efectivoEsperado(db: DatabaseSync, turno: TurnoGuardado): number {
  const consulta = { donde: { turno_id: turno.id } };
  return redondearCentavos(
    turno.monto_apertura +
      sumar(movimientosCaja(db).lista(turno.empresa_id, consulta)) -
      sumar(retiros(db).lista(turno.empresa_id, consulta)),
  );
}

export function moverEfectivo(
  db: DatabaseSync,
  turno: TurnoGuardado,
  movimiento: Pick<MovimientoCaja, 'tipo' | 'monto' | 'documento_id'>,
): void {
  movimientosCaja(db).guardar({
    id: randomUUID(),
    empresa_id: turno.empresa_id,
    turno_id: turno.id,
    created_at: new Date().toISOString(),
    ...movimiento,
    monto: redondearCentavos(movimiento.monto),
  });
}
