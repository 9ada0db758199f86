import { diaDe } from '../../../core/ui/formatos.ts';
import { sinAcentos } from '../../../core/ui/texto.ts';
import { redondearCentavos } from '../../../core/ui/monto.ts';
import type { Venta } from '../../data/venta.ts';

export interface FiltrosLista {
  /** Empty texts let everything pass. */
  estado: string;
  sucursal: string;
  search: string;
}

/** The sales that pass all filters, in their order. The search looks into folio and customer. */
export function filtrarVentas(ventas: readonly Venta[], { estado, sucursal, search }: FiltrosLista): Venta[] {
  const buscado = sinAcentos(search);
  const contiene = (texto: string | null | undefined) => !!texto && sinAcentos(texto).includes(buscado);
  return ventas.filter(
    (venta) =>
      (!estado || venta.estado === estado) &&
      (!sucursal || venta.sucursal_id === sucursal) &&
      (!buscado || contiene(venta.folio) || contiene(venta.nombre_cliente)),
  );
}

export const ventasDelDia = (ventas: readonly Venta[], dia: string): Venta[] =>
  ventas.filter(({ created_at }) => diaDe(new Date(created_at)) === dia);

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
