import { diaDe, fechaLocal } from '../../core/ui/formatos.ts';
import { redondearCentavos } from '../../core/ui/monto.ts';
import type { EstadoOrdenCompra, LineaOrdenCompra, OrdenCompra } from '../data/orden-compra.ts';

/** The day an order counts by: when it was issued, else when it was written. */
export const fechaOrden = ({ fecha_emision, created_at }: OrdenCompra): string => fecha_emision || created_at;

/** Of all orders, whatever the filters; `hoy` is the local day. */
export function cifrasDe(ordenes: readonly OrdenCompra[], hoy: string) {
  const cuenta = (...estados: EstadoOrdenCompra[]) =>
    ordenes.filter(({ estado }) => estados.includes(estado)).length;
  const delMes = ordenes.filter((orden) => {
    const fecha = fechaOrden(orden);
    return !!fecha && diaDe(fechaLocal(fecha)).slice(0, 7) === hoy.slice(0, 7);
  });
  const gasto = delMes.filter(({ estado }) => estado !== 'cancelada');
  return {
    abiertas: cuenta('borrador', 'enviada', 'recibida_parcial'),
    porRecibir: cuenta('enviada', 'recibida_parcial'),
    recibidasMes: delMes.filter(({ estado }) => estado === 'recibida').length,
    /** Amounts of different currencies are added as written. */
    gastoMes: redondearCentavos(gasto.reduce((suma, { total }) => suma + total, 0)),
  };
}

/** What of a line has yet to arrive. */
export const pendiente = ({ cantidad, cantidad_recibida }: LineaOrdenCompra): number =>
  Math.max(0, Math.round((cantidad - cantidad_recibida) * 1e6) / 1e6);

export const seRecibe = ({ estado }: OrdenCompra): boolean =>
  estado === 'enviada' || estado === 'recibida_parcial';
