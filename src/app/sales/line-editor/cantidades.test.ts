import assert from 'node:assert/strict';
import { test } from 'node:test';
import { ajustarCantidad, recalcularLinea } from './cantidades.ts';
import { nuevaLineaServicio } from './linea-documento.ts';
import type { LineaDocumento } from './linea-documento.ts';

const linea = (cantidad: number, cambios: Partial<LineaDocumento> = {}): LineaDocumento => ({
  ...nuevaLineaServicio(16),
  tipo: 'producto',
  inventario_id: 'p1',
  precio_unitario: 10,
  cantidad,
  ...cambios,
});
const cantidades = ({ lineas }: { lineas: LineaDocumento[] }) => lineas.map((una) => una.cantidad);

test('steps a quantity within the stock of all lines of the product', () => {
  const casos: [string, number[], 1 | -1, number | null, number[], number?][] = [
    ['one more', [1], 1, 2, [2]],
    ['no more than there are', [2], 1, 2, [2], 2],
    ['the other line counts', [2, 3], 1, 5, [2, 3], 5],
    ['no limit', [2], 1, null, [3]],
    ['one less is always possible', [9], -1, 2, [8]],
    ['the last one goes', [1, 4], -1, 5, [4]],
    ['so does a fraction', [0.5], -1, 5, []],
  ];
  for (const [caso, de, paso, stock, esperadas, soloHay] of casos) {
    const cambio = ajustarCantidad(
      de.map((cantidad) => linea(cantidad)),
      0,
      paso,
      stock,
      true,
    );
    assert.deepEqual([cantidades(cambio), cambio.soloHay], [esperadas, soloHay], caso);
  }
});

test('brings a changed line back to whole pieces and to the stock', () => {
  const piezas = [{ codigo: 'H87', nombre: 'Pieza', es_entera: true }];
  const de = (cantidad: number, stock: number | null, unidad = '') =>
    recalcularLinea([linea(4), linea(cantidad, { unidad })], 1, stock, true, piezas);
  assert.deepEqual([cantidades(de(3, 5)), de(3, 5).soloHay], [[4, 1], 5]);
  assert.deepEqual(cantidades(de(1, 3)), [4, 0]);
  assert.deepEqual(cantidades(de(2.5, null, 'pieza')), [4, 3]);
  assert.deepEqual(cantidades(de(0.4, null, 'Pieza')), [4, 1]);
  assert.deepEqual(cantidades(de(2.5, null, 'kg')), [4, 2.5]);
  assert.equal(de(3, null).lineas[1]?._total_linea, 34.8);
});
