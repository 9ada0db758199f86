import { dinero } from '../../core/ui/formatos.ts';
import { redondearCentavos } from '../../core/ui/monto.ts';
import type { RetiroCaja } from '../data/turno-caja.ts';

export const totalDe = (retiros: readonly RetiroCaja[]): number =>
  redondearCentavos(retiros.reduce((suma, { monto }) => suma + Number(monto), 0));

export const preguntaRetiro = (monto: number, moneda: string): string =>
  `¿Retirar ${monto.toFixed(2)} ${moneda} de la caja?`;

/** The difference as the notice of a close says it: "+$0.00", "-$12.50". */
export const textoDiferencia = (diferencia: number | null | undefined): string => {
  const monto = diferencia ?? 0;
  return `${monto < 0 ? '-' : '+'}$${Math.abs(monto).toFixed(2)}`;
};

export function diferenciaClass(diferencia: number | null | undefined): string {
  if (diferencia == null) return 'text-tinta-suave';
  if (diferencia === 0) return 'text-tinta';
  return diferencia > 0 ? 'font-bold text-exito' : 'font-bold text-peligro';
}

export function iconoDiferencia(diferencia: number): string {
  if (diferencia === 0) return 'remove';
  return diferencia > 0 ? 'trending_up' : 'trending_down';
}

/** An amount with its currency's code: whoever looks after drawers in pesos and in dollars tells them apart. */
export const importe = (monto: number | null | undefined, moneda: string): string =>
  dinero(monto, moneda, 'code');
