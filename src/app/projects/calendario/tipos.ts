/*
 * Keeps the icon, colours and label key of each kind of event in one table, and darkens colours
 * for white text.
 */
import { legible } from '../../core/ui/color.ts';
import type { TipoEventoCalendario } from '../data/evento.ts';

export interface MetaTipo {
  icono: string;
  color: string;
  fondo: string;
}

/** How every view shows a kind of event. */
export const TIPO_EVENTO_META: Record<TipoEventoCalendario, MetaTipo> = {
  tarea: { icono: 'add_task', color: '#d97706', fondo: '#fef3c7' },
  reunion: { icono: 'groups_2', color: '#6d28d9', fondo: '#f1e9fd' },
  cita: { icono: 'event_available', color: '#0891b2', fondo: '#cffafe' },
  vacacion: { icono: 'flight_takeoff', color: '#059669', fondo: '#d1fae5' },
};

/**
 * Derived from the table, so a colour is changed in one place only.
 */
export const COLOR_TIPO_EVENTO = Object.fromEntries(
  Object.entries(TIPO_EVENTO_META).map(([tipo, { color }]) => [tipo, color]),
) as Record<TipoEventoCalendario, string>;

/**
 * "cita" gives "CALENDARIO.TYPE_CITA".
 */
export const tipoLabelKey = (tipo: TipoEventoCalendario): string => `CALENDARIO.TYPE_${tipo.toUpperCase()}`;

/**
 * Remembers each darkened colour for as long as the page lives, so bars sharing a colour compute
 * it once.
 */
const legibles = new Map<string, string>();

/** The colour, as dark as white text on it needs. */
export function bajoBlanco(color: string): string {
  let oscuro = legibles.get(color);
  if (!oscuro) legibles.set(color, (oscuro = legible(color, '#ffffff', '#000000')));
  return oscuro;
}
