/*
 * Follows two columns through the mapping rules: from proposal to review row, through changes of
 * action, to the mapping that is sent.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { ColumnaExcel } from '../../data/importacion-excel.ts';
import { aFilaMapeo, camposBaseUsados, camposFaltantes, conAccion, mapeoDe } from './mapeo-reglas.ts';

/**
 * Builds a proposal with neither field nor type, so a test names just what matters to it.
 */
const columna = (nombre: string, cambios: Partial<ColumnaExcel> = {}): ColumnaExcel => ({
  columna: nombre,
  accionSugerida: 'base',
  campoEtiqueta: null,
  tipoInferido: null,
  confianza: null,
  ...cambios,
});

test('a column keeps one target of its own through every change of mind', () => {
  // Null and "" count as empty but 0 does not, which is why the sample is '0'.
  const filas = [{ Artículo: null }, { Artículo: '' }, { Artículo: 0 }];
  const nombre = aFilaMapeo(columna('Artículo', { campoEtiqueta: 'Nombre del producto' }), filas);
  assert.equal(nombre.ejemplo, '0');
  const color = aFilaMapeo(columna('Color', { accionSugerida: 'omitir' }), filas);

  const usados = camposBaseUsados([nombre, color]);
  assert.deepEqual(camposFaltantes(usados), ['Unidad de medida', 'Categoría']);
  const base = conAccion(color, 'base', usados);
  // 'Nombre del producto' is taken by the other column, so the next free field is 'SKU'. It is not
  // among the missing ones above, hence not obligatory.
  assert.equal(base.campoEtiquetaFinal, 'SKU');
  assert.equal(conAccion(base, 'omitir', usados).campoEtiquetaFinal, 'SKU');
  assert.deepEqual(mapeoDe([base, conAccion(base, 'nueva', usados)]), [
    { columna: 'Color', accion: 'base', campoEtiqueta: 'SKU' },
    { columna: 'Color', accion: 'nueva', campoEtiqueta: 'Color', tipo: 'texto', requerido: false },
  ]);
});
