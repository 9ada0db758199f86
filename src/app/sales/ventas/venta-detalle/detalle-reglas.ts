import { redondearCentavos } from '../../../core/ui/monto.ts';
import type { CuentaPorCobrar } from '../../data/cuenta-por-cobrar.ts';
import type { Devolucion, LineaVenta, Venta } from '../../data/venta.ts';

export const PERMISOS_ACCION = {
  confirmar: 'ventas.confirmar',
  pagar: 'ventas.pagar',
  abonar: 'cxc.abonar',
  devolver: 'ventas.devolver',
  cancelar: 'ventas.cancelar',
} as const;
export type AccionVenta = keyof typeof PERMISOS_ACCION;

/** What a sale's state offers, in the order of the buttons. A debt that outlives a partial return can still be paid. */
export function accionesDe(
  { estado, es_credito }: Pick<Venta, 'estado' | 'es_credito'>,
  cuenta: CuentaPorCobrar | null,
): AccionVenta[] {
  switch (estado) {
    case 'borrador':
      return ['confirmar', 'cancelar'];
    case 'confirmada':
      return es_credito ? ['abonar', 'devolver', 'cancelar'] : ['pagar', 'cancelar'];
    case 'parcialmente_devuelta':
      return es_credito && cuenta && cuenta.saldo_pendiente > 0 ? ['abonar', 'devolver'] : ['devolver'];
    case 'pagada':
      return ['devolver'];
    default:
      return [];
  }
}

export interface LineaDevolvible {
  id: string;
  nombre: string;
  cantidad_devuelta: number;
  disponible: number;
}

/** The lines of which something is left to return. */
export const lineasDevolvibles = (lineas: readonly LineaVenta[] = []): LineaDevolvible[] =>
  lineas
    .map(({ id, nombre, cantidad, cantidad_devuelta = 0 }) => ({
      id,
      nombre,
      cantidad_devuelta,
      disponible: redondearCentavos(cantidad - cantidad_devuelta),
    }))
    .filter(({ disponible }) => disponible > 0);

/** The return as it is sent, or the key of the sentence that says what is wrong with it. */
export function prepararDevolucion(
  lineas: readonly LineaDevolvible[],
  cantidades: Readonly<Record<string, number | null>>,
  motivo: string,
): Devolucion | string {
  if (!motivo.trim()) return 'VENTAS.RETURN_MOTIVO_REQUIRED';
  const pedidas = lineas.map(({ id, disponible }) => ({ id, disponible, cantidad: cantidades[id] ?? 0 }));
  // Written so that an unreadable quantity fails too.
  if (!pedidas.every(({ cantidad, disponible }) => cantidad >= 0 && cantidad <= disponible + 1e-9)) {
    return 'VENTAS.RETURN_QTY_EXCEEDS';
  }
  const elegidas = pedidas.filter(({ cantidad }) => cantidad > 0);
  if (!elegidas.length) return 'VENTAS.RETURN_NO_LINES_SELECTED';
  return {
    motivo: motivo.trim(),
    lineas: elegidas.map(({ id, cantidad }) => ({ venta_detalle_id: id, cantidad })),
  };
}

/** A cent more than is owed passes: customers pay rounded amounts. */
export const abonoValido = (monto: number | null, { saldo_pendiente }: CuentaPorCobrar): boolean =>
  monto !== null && monto > 0 && redondearCentavos(monto - saldo_pendiente) <= 0.01;
