/*
 * Checks the pure rules behind the product list: totals, prices in another currency, and late
 * lists merged with recent changes.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CAMPOS_BASE_INVENTARIO } from '../../data/campos-inventario.ts';
import { lectorProductos } from '../../data/campos-producto.ts';
import { conCambios, enMoneda, monedasDisponibles, statsProductos } from './productos-reglas.ts';

const producto = (id: string, valores: Record<string, unknown> = {}) => ({ id, valores });

test('counts what runs out and adds up what the stock is worth', () => {
  // The worth is 3 × 10 + 3 × 2.5 = 37.5: a price given as text counts, and 0 × 99 adds nothing.
  const productos = [
    producto('a', { Stock: 3, 'Precio de venta': 10 }),
    producto('b', { Stock: 3, 'Stock mínimo': 2, 'Precio de venta': '2.5' }),
    producto('c', { Stock: '' }),
    producto('d', { Stock: 0, 'Precio de venta': 99 }),
    producto('e'),
  ];
  assert.deepEqual(statsProductos(productos, lectorProductos(CAMPOS_BASE_INVENTARIO)), {
    total: 5,
    sinStock: 2,
    stockBajo: 1,
    valorTotal: 37.5,
  });
});

test('shows prices in a currency that has a rate, else as they are', () => {
  const tasas = [
    { id: '1', moneda_orig: 'MXN', moneda_dest: 'USD', tasa: 20 },
    { id: '2', moneda_orig: 'EUR', moneda_dest: 'USD', tasa: 0.9 },
  ];
  // EUR is left out because its rate has no MXN on either side.
  assert.deepEqual(monedasDisponibles(tasas, 'MXN'), ['MXN', 'USD']);
  // 950.5 / 20 = 47.525, rounded to cents. The first dot in the pattern accepts whatever space the
  // formatter puts after the code.
  assert.match(enMoneda(tasas, 'MXN', 'USD')(950.5), /USD.47\.53/);
  assert.equal(enMoneda(tasas, 'MXN', 'EUR')(950.5), '$950.5');
  // Zero is a price; empty, null and unreadable values get a dash.
  assert.deepEqual(['', null, 'abc', 0].map(enMoneda(tasas, 'MXN', 'MXN')), ['—', '—', '—', '$0']);
});

test('lays what was saved meanwhile over a list that comes late', () => {
  const lista = [producto('a'), producto('b'), producto('c')];
  const cambios = new Map([
    ['b', producto('b', { Stock: 1 })],
    ['c', null],
    ['n1', producto('n1')],
    ['n2', producto('n2')],
    ['fue', null],
  ]);
  // The later addition leads, `b` is replaced in its place, `c` is dropped, and deleting the
  // unlisted `fue` has no effect.
  assert.deepEqual(
    conCambios(lista, cambios).map(({ id, valores }) => [id, valores['Stock']]),
    [
      ['n2', undefined],
      ['n1', undefined],
      ['a', undefined],
      ['b', 1],
    ],
  );
});
