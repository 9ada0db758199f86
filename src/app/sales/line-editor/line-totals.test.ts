import assert from 'node:assert/strict';
import { test } from 'node:test';
import { redondearCentavos } from '../../core/ui/monto.ts';
import { nuevaLineaServicio } from './linea-documento.ts';
import { calcularLinea, cambiarMoneda, totalesVenta } from './line-totals.ts';

test('rounds to cents by the double-precision value, halves upwards', () => {
  const casos = [
    [1.005, 1],
    [2.675, 2.68],
    [8.345, 8.35],
    [0.145, 0.14],
    [-0.125, -0.12],
    [0.3 - 0.1 - 0.2, 0],
  ] as const;
  for (const [monto, esperado] of casos) assert.equal(redondearCentavos(monto), esperado, String(monto));
});

test('computes a line: quantity, price, discount, VAT', () => {
  const casos: [number, number, number | null, number, boolean, number[]][] = [
    [2, 99.99, 10, 16, true, [199.98, 20, 28.8, 208.78]],
    [2, 99.99, 10, 16, false, [199.98, 0, 32, 231.98]],
    [3, 10.005, 0, 16, true, [30.02, 0, 4.8, 34.82]],
    [0.5, 25, null, 16, true, [12.5, 0, 2, 14.5]],
    [4, 12.5, 10, 0, true, [50, 5, 0, 45]],
  ];
  for (const [cantidad, precio_unitario, descuento_pct, iva_pct, conDescuento, esperado] of casos) {
    const linea = { cantidad, precio_unitario, descuento_pct, iva_pct };
    const { _subtotal, _descuento_linea, _iva_linea, _total_linea } = calcularLinea(linea, conDescuento);
    assert.deepEqual([_subtotal, _descuento_linea, _iva_linea, _total_linea], esperado);
  }
});

test('sums a sale gross of its discounts', () => {
  const lineas = [
    { _subtotal: 10.1, _descuento_linea: 1.01, _iva_linea: 1.45, _total_linea: 10.54 },
    { _subtotal: 20.2, _descuento_linea: 0, _iva_linea: 3.23, _total_linea: 23.43 },
  ];
  assert.deepEqual(totalesVenta(lineas), { subtotal: 30.3, descuento: 1.01, iva: 4.68, total: 33.97 });
});

test('prices products again in another currency, and nothing else', () => {
  const tasas = [{ id: '1', moneda_orig: 'MXN', moneda_dest: 'USD', tasa: 17 }];
  const servicio = { ...nuevaLineaServicio(16), precio_unitario: 170 };
  const producto = { ...servicio, tipo: 'producto' as const, _precio_original: 170 };
  assert.equal(cambiarMoneda(servicio, tasas, 'USD').precio_unitario, 170);
  assert.equal(cambiarMoneda(producto, tasas, 'EUR').precio_unitario, 170);
  const enDolares = cambiarMoneda(producto, tasas, 'USD');
  assert.deepEqual([enDolares.precio_unitario, enDolares._total_linea], [10, 11.6]);
  assert.equal(cambiarMoneda(enDolares, tasas, 'MXN').precio_unitario, 170);
});
