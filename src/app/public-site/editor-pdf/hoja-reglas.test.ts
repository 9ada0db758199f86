/*
 * Checks the limits of the pure rules for zoom, sheet sides and table cells, including input that
 * is not a number.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { cuantasCeldas, ladoValido, zoomQueCabe, zoomSiguiente } from './hoja-reglas.ts';

test('zoom, sheet and table keep to their limits', () => {
  let zoom = 1;
  for (let paso = 0; paso < 10; paso++) zoom = zoomSiguiente(zoom, 1);
  assert.equal(zoom, 2);
  // A zoom already beyond the range of the steps stays where it is and is not pulled back to 2.
  assert.deepEqual([zoomSiguiente(3, 1), zoomSiguiente(0.25, -1)], [3, 0.25]);

  const carta = { ancho: 612, alto: 792 };
  assert.equal(zoomQueCabe({ ancho: 1300, alto: 856 }, carta), 1);
  assert.equal(zoomQueCabe({ ancho: 90, alto: 90 }, carta), 0.25);
  assert.deepEqual([10, NaN, 842, 9000].map(ladoValido), [50, 50, 842, 5000]);
  assert.deepEqual([0, NaN, 2.6, 20].map(cuantasCeldas), [1, 1, 3, 12]);
});
