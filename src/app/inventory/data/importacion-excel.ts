import type { TipoCampoInventario } from '../../core/referencias/catalogos.ts';
import { CAMPOS_BASE_INVENTARIO } from './campos-inventario.ts';

/** What becomes of a column: it fills a base field, makes a field of its own, or is left out. */
export type AccionColumna = 'base' | 'nueva' | 'omitir';

/** A new field takes any type but a list. */
export type TipoNuevaColumna = Exclude<TipoCampoInventario, 'lista'>;
export const TIPOS_NUEVA_COLUMNA: readonly TipoNuevaColumna[] = [
  'texto',
  'numero',
  'moneda',
  'fecha',
  'booleano',
];

/** The base fields that a column can fill, in the order in which they are offered. */
export const CAMPOS_BASE_DISPONIBLES: readonly string[] = [
  'Nombre del producto',
  'SKU',
  'Precio de venta',
  'Stock',
  'Unidad de medida',
  'Categoría',
  'Código de barras',
  'Imagen',
  'Descripción',
];

export const CAMPOS_BASE_OBLIGATORIOS: readonly string[] = CAMPOS_BASE_INVENTARIO.filter(
  ({ requerido }) => requerido,
).map(({ nombre }) => nombre);

export interface ColumnaExcel {
  /** The header; also the column's key in every row. */
  columna: string;
  accionSugerida: AccionColumna;
  /** The proposed field. */
  campoEtiqueta: string | null;
  tipoInferido: TipoNuevaColumna | null;
  /** From 0 to 1 for a guess; null when the column was recognised. */
  confianza: number | null;
}

export type FilaExcel = Record<string, unknown>;

export interface AnalisisExcel {
  ok: boolean;
  /** Why the workbook cannot be imported. */
  erroresEstructura: string[];
  columnas: ColumnaExcel[];
  /** Those below the headers, in their order; empty ones too, so that each keeps its number. */
  filas: FilaExcel[];
}

export interface MapeoColumna {
  columna: string;
  accion: AccionColumna;
  campoEtiqueta: string;
  /** For a new field. */
  tipo?: TipoNuevaColumna;
  requerido?: boolean;
}

export interface ImportacionExcel {
  sucursal_id: string;
  nombre: string;
  moneda: string;
  mapeo: MapeoColumna[];
  filas: FilaExcel[];
  nombre_archivo: string;
}

export interface ResultadoImportacionExcel {
  insertados: number;
  omitidos: number;
  errores: { fila: number; motivo: string }[];
}
