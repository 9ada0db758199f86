import { diaDe, fechaLocal } from '../../core/ui/formatos.ts';
import { redondearCentavos } from '../../core/ui/monto.ts';
import type { Cotizacion, EstadoCotizacion } from '../data/cotizacion.ts';

const CERRADAS: EstadoCotizacion[] = ['aceptada', 'rechazada', 'expirada', 'convertida', 'cancelada'];
const DIAS_DE_AVISO = 3;

/** Whether an open offer ends within three days; its last day counts to its end. */
export function isExpiring({ estado, fecha_vencimiento }: Cotizacion, hoy: string): boolean {
  if (!fecha_vencimiento || CERRADAS.includes(estado)) return false;
  const vence = diaDe(fechaLocal(fecha_vencimiento));
  const limite = fechaLocal(hoy);
  limite.setDate(limite.getDate() + DIAS_DE_AVISO);
  return vence >= hoy && vence <= diaDe(limite);
}

export function cifrasDe(cotizaciones: readonly Cotizacion[], hoy: string) {
  const cuenta = (...estados: EstadoCotizacion[]) =>
    cotizaciones.filter(({ estado }) => estados.includes(estado)).length;
  const cartera = cotizaciones.filter(
    ({ estado }) => !['rechazada', 'expirada', 'convertida', 'cancelada'].includes(estado),
  );
  return {
    activas: cuenta('borrador', 'enviada', 'vista'),
    porVencer: cotizaciones.filter((una) => isExpiring(una, hoy)).length,
    cerradasExito: cuenta('aceptada', 'convertida'),
    /** Amounts of different currencies are added as written. */
    valorCartera: redondearCentavos(cartera.reduce((suma, { total }) => suma + total, 0)),
  };
}

export const PERMISOS_COTIZACION = {
  editar: 'cot.editar',
  enviar: 'cot.enviar',
  editarPdf: 'cot.enviar',
  copiarLink: 'cot.compartir',
  convertir: 'cot.convertir',
  cancelar: 'cot.cancelar',
} as const;
export type AccionCotizacion = keyof typeof PERMISOS_COTIZACION;

/** What a quote's state offers, in the order of the buttons. */
export function accionesDe(estado: EstadoCotizacion): AccionCotizacion[] {
  const puede: Record<AccionCotizacion, boolean> = {
    editar: estado === 'borrador',
    enviar: estado === 'borrador' || estado === 'enviada',
    editarPdf: true,
    copiarLink: estado !== 'borrador' && estado !== 'cancelada',
    convertir: estado === 'aceptada',
    cancelar: estado !== 'convertida' && estado !== 'cancelada',
  };
  return (Object.keys(puede) as AccionCotizacion[]).filter((accion) => puede[accion]);
}
