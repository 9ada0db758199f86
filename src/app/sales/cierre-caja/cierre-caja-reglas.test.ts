import assert from 'node:assert/strict';
import { test } from 'node:test';
import {
  diferenciaClass,
  iconoDiferencia,
  importe,
  preguntaRetiro,
  textoDiferencia,
  totalDe,
} from './cierre-caja-reglas.ts';

test('the notice of a close writes the difference with its sign, whatever the currency', () => {
  const casos: [number | null | undefined, string][] = [
    [-12.5, '-$12.50'],
    [1234.5, '+$1234.50'],
    [0, '+$0.00'],
    [null, '+$0.00'],
    [undefined, '+$0.00'],
  ];
  for (const [diferencia, texto] of casos) assert.equal(textoDiferencia(diferencia), texto);
});

test('amounts name their currency by its code', () => {
  assert.equal(preguntaRetiro(1500, 'MXN'), '¿Retirar 1500.00 MXN de la caja?');
  assert.equal(importe(1250.5, 'USD').replace(/\s/g, ' '), 'USD 1,250.50');
  assert.equal(importe(null, 'MXN'), '—');
});

test('withdrawals add up to the cent, also when the server sends them as text', () => {
  const retiro = (monto: number | string) => ({ monto }) as Parameters<typeof totalDe>[0][number];
  assert.equal(totalDe([retiro(0.1), retiro('0.2'), retiro(100)]), 100.3);
});

test('surplus, shortfall, an exact count and no count look different', () => {
  assert.equal(new Set([5, -5, 0, null].map(diferenciaClass)).size, 4);
  assert.deepEqual([5, -5, 0].map(iconoDiferencia), ['trending_up', 'trending_down', 'remove']);
});
