import { fechaLocal } from '../../../core/ui/formatos.ts';
import { redondearCentavos } from '../../../core/ui/monto.ts';
import type { Venta } from '../../data/venta.ts';

/** Empty filters let everything pass. */
export const pasaVenta = (
  venta: Venta,
  { estado, sucursal }: { estado: string; sucursal: string },
): boolean => (!estado || venta.estado === estado) && (!sucursal || venta.sucursal_id === sucursal);

/** Those made on a local day, compared as moments: reading thousands of dates into days takes too long. */
export function ventasDelDia(ventas: readonly Venta[], dia: string): Venta[] {
  const desde = fechaLocal(dia);
  const hasta = new Date(desde.getFullYear(), desde.getMonth(), desde.getDate() + 1).getTime();
  return ventas.filter(({ created_at }) => {
    const momento = Date.parse(created_at);
    return momento >= desde.getTime() && momento < hasta;
  });
}

const suma = (ventas: readonly Venta[]): number =>
  redondearCentavos(ventas.reduce((total, venta) => total + venta.total, 0));

export interface CifrasVentas {
  /** Drafts and returned sales included, cancelled ones not. */
  ventas: number;
  vendido: number;
  cobrado: number;
  creditos: number;
  creditoPendiente: number;
  ticketPromedio: number;
}

export function cifrasDe(ventas: readonly Venta[]): CifrasVentas {
  const vivas = ventas.filter(({ estado }) => estado !== 'cancelada');
  const creditos = vivas.filter(({ estado, es_credito }) => es_credito && estado === 'confirmada');
  const vendido = suma(vivas);
  return {
    ventas: vivas.length,
    vendido,
    cobrado: suma(vivas.filter(({ estado }) => estado === 'pagada')),
    creditos: creditos.length,
    creditoPendiente: suma(creditos),
    ticketPromedio: vivas.length ? redondearCentavos(vendido / vivas.length) : 0,
  };
}
