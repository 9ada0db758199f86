import { limitarRango } from '../../core/ui/color.ts';
import type { FormatoHoja } from '../data/diseno-pdf.ts';

/** Sheets to choose from, in points. */
export const FORMATOS = {
  carta: { ancho: 612, alto: 792, etiqueta: 'Carta' },
  a4: { ancho: 595, alto: 842, etiqueta: 'A4' },
  legal: { ancho: 612, alto: 1008, etiqueta: 'Legal' },
} as const satisfies Partial<Record<FormatoHoja, { ancho: number; alto: number; etiqueta: string }>>;
export type FormatoPreset = keyof typeof FORMATOS;
export const formatosKeys = Object.keys(FORMATOS) as FormatoPreset[];

const ZOOM = { minimo: 0.25, maximo: 3, paso: 0.1 };
const MARGEN = 64;
const HUECO_MINIMO = 100;

/** An empty field counts as the smallest side. */
export const ladoValido = (puntos: number): number => limitarRango(50, puntos || 0, 5000);

const acotarZoom = (zoom: number): number =>
  limitarRango(ZOOM.minimo, Math.round(zoom * 100) / 100, ZOOM.maximo);

export const zoomSiguiente = (zoom: number, pasos: 1 | -1): number => acotarZoom(zoom + pasos * ZOOM.paso);

/** The zoom that shows the whole sheet in the room there is. */
export function zoomQueCabe(
  hueco: { ancho: number; alto: number },
  hoja: { ancho: number; alto: number },
): number {
  const entra = (lado: 'ancho' | 'alto') => Math.max(HUECO_MINIMO, hueco[lado] - MARGEN) / hoja[lado];
  return acotarZoom(Math.min(entra('ancho'), entra('alto')));
}

/** Rows or columns of a new table. */
export const cuantasCeldas = (escrito: number): number => limitarRango(1, Math.round(escrito || 0), 12);
