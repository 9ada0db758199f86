import { CAMPOS_BASE_DISPONIBLES, CAMPOS_BASE_OBLIGATORIOS } from '../../data/importacion-excel.ts';
import type {
  AccionColumna,
  AnalisisExcel,
  ColumnaExcel,
  MapeoColumna,
  TipoNuevaColumna,
} from '../../data/importacion-excel.ts';

/** A column under review: what was proposed for it and what the user makes of it. */
export interface FilaMapeo extends ColumnaExcel {
  accion: AccionColumna;
  campoEtiquetaFinal: string;
  tipoFinal: TipoNuevaColumna;
  requeridoFinal: boolean;
  /** The column's first value. */
  ejemplo: string;
}

export function aFilaMapeo(columna: ColumnaExcel, filas: AnalisisExcel['filas']): FilaMapeo {
  const lleno = filas.map((fila) => fila[columna.columna]).find((valor) => valor != null && valor !== '');
  return {
    ...columna,
    accion: columna.accionSugerida,
    campoEtiquetaFinal: columna.campoEtiqueta || columna.columna,
    tipoFinal: columna.tipoInferido ?? 'texto',
    requeridoFinal: false,
    ejemplo: lleno === undefined ? '' : String(lleno),
  };
}

export const camposBaseUsados = (filas: readonly FilaMapeo[]): ReadonlySet<string> =>
  new Set(filas.filter(({ accion }) => accion === 'base').map((fila) => fila.campoEtiquetaFinal));

/** Another action brings its own target along: the next free field, or the column's own name. */
export function conAccion(fila: FilaMapeo, accion: AccionColumna, usados: ReadonlySet<string>): FilaMapeo {
  const destino = {
    base: CAMPOS_BASE_DISPONIBLES.find((campo) => !usados.has(campo)) ?? 'Nombre del producto',
    nueva: fila.columna,
    omitir: fila.campoEtiquetaFinal,
  };
  return { ...fila, accion, campoEtiquetaFinal: destino[accion] };
}

/** The obligatory fields that no column fills yet. */
export const camposFaltantes = (usados: ReadonlySet<string>): string[] =>
  CAMPOS_BASE_OBLIGATORIOS.filter((campo) => !usados.has(campo));

export const mapeoDe = (filas: readonly FilaMapeo[]): MapeoColumna[] =>
  filas.map(({ columna, accion, campoEtiquetaFinal, tipoFinal, requeridoFinal }) => ({
    columna,
    accion,
    campoEtiqueta: campoEtiquetaFinal,
    ...(accion === 'nueva' && { tipo: tipoFinal, requerido: requeridoFinal }),
  }));
