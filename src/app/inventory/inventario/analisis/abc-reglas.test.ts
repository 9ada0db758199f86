import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CAMPOS_BASE_INVENTARIO } from '../../data/campos-inventario.ts';
import { lectorProductos } from '../../data/campos-producto.ts';
import { ABC_CRITERIO_DEFAULT, buildAbcRows, criterioValido, partidasDe, totalesAbc } from './abc-reglas.ts';

const clases = (valores: number[]) =>
  buildAbcRows(
    valores.map((valorTotal, i) => ({ label: String(i), skus: 1, unidades: 1, valorTotal })),
    ABC_CRITERIO_DEFAULT,
  )
    .map(({ clase }) => clase)
    .join('');

test('puts rows into classes by the share that they complete', () => {
  assert.equal(clases([20, 50, 30]), 'AAC');
  assert.equal(clases([90, 10]), 'BC');
  assert.equal(clases([0, 0]), 'AA');
  // 47 + 42 + 31 of 150 are 80 %, whatever the order of adding makes of it.
  assert.equal(clases([47, 42, 31, 30]), 'AAAC');
});

test('groups products by their first category', () => {
  const leer = lectorProductos(CAMPOS_BASE_INVENTARIO);
  const producto = (id: string, Categoría: unknown, Stock: number) => ({
    id,
    valores: { Categoría, Stock, 'Precio de venta': 10 },
  });
  const productos = [
    producto('a', ['Bebidas', 'Frías'], 2),
    producto('b', [], 1),
    producto('c', 'Bebidas', 3),
    producto('d', '', 1),
  ];
  assert.deepEqual(partidasDe(productos, leer, 'categoria'), [
    { label: 'Bebidas', skus: 2, unidades: 5, valorTotal: 50 },
    { label: 'Sin categoría', skus: 2, unidades: 2, valorTotal: 20 },
  ]);
  const filas = buildAbcRows(partidasDe(productos, leer, 'producto'), ABC_CRITERIO_DEFAULT);
  const { valorTotal, unidades, clases } = totalesAbc(filas);
  assert.deepEqual([valorTotal, unidades, clases.map(({ count }) => count)], [70, 7, [2, 1, 1]]);
});

test('accepts limits that leave room for three classes', () => {
  const vale = (limiteA: number | null, limiteB: number | null, nombre = 'x') =>
    criterioValido({ id: '', nombre, limiteA, limiteB });
  assert.deepEqual(
    [vale(70, 99.5), vale(70, 70), vale(0, 90), vale(null, 90), vale(80, 100), vale(70, 90, ' ')],
    [true, false, false, false, false, false],
  );
});
