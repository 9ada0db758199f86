import type { Tono } from '../../../core/ui/etiqueta.component.ts';
import { fechaLocal } from '../../../core/ui/formatos.ts';
import { folioDeLote } from '../../data/lote.ts';
import type { DatosLote } from '../../data/lote.ts';

const DIA_MS = 86_400_000;

export interface EstadoCaducidad {
  clave: string;
  dias: number;
  tono: Tono;
}

/** How close a lot is to its expiry, by the calendar: the day itself still counts. */
export function estadoLote(fecha: string | null, hoy = new Date()): EstadoCaducidad {
  if (!fecha) return { clave: 'SIN_CADUCIDAD', dias: 0, tono: 'neutro' };
  const medianoche = new Date(hoy.getFullYear(), hoy.getMonth(), hoy.getDate());
  const dias = Math.round((fechaLocal(fecha).getTime() - medianoche.getTime()) / DIA_MS);
  if (dias < 0) return { clave: 'VENCIDO', dias, tono: 'peligro' };
  if (dias > 90) return { clave: 'VIGENTE', dias, tono: 'exito' };
  return { clave: 'POR_VENCER', dias, tono: dias > 30 ? 'alerta' : 'peligro' };
}

export const sumaDe = (filas: readonly { cantidad: number | null }[]): number =>
  // Sums of decimals such as 0.1 + 0.2 are shown as one writes them.
  Number(filas.reduce((suma, { cantidad }) => suma + (cantidad ?? 0), 0).toFixed(6));

/** What a field of the form holds; "" stands for no date. */
export interface FilaLote {
  folio: string;
  cantidad: number | null;
  fecha_caducidad: string;
}

export const filaLote = (cuantos: number, cantidad = 0): FilaLote => ({
  folio: folioDeLote(cuantos),
  cantidad,
  fecha_caducidad: '',
});

export const loteCompleto = ({ folio, cantidad }: FilaLote): boolean =>
  folio.trim() !== '' && (cantidad ?? 0) > 0;

export const datosLote = ({ folio, cantidad, fecha_caducidad }: FilaLote): DatosLote => ({
  folio: folio.trim(),
  cantidad: cantidad ?? 0,
  fecha_caducidad: fecha_caducidad || null,
});
