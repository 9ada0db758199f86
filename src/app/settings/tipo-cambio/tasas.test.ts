/*
 * Checks how rates are written and which currency a new rate leads to.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { formatTasa, primeraMonedaDistinta } from './tasas.ts';

// The second rate has eight decimals and is rounded up at the sixth.
test('a rate shows its cents and what it is stored with', () => {
  assert.deepEqual([17.5, 0.05882353, 1234.5].map(formatTasa), ['17.50', '0.058824', '1,234.50']);
});

test('a new rate leads to dollars, or to another currency than its own', () => {
  // The last two cases have no codes, which leaves the fallbacks.
  const casos: [string[], string, string][] = [
    [['MXN', 'EUR', 'USD'], 'MXN', 'USD'],
    [['USD', 'MXN', 'EUR'], 'USD', 'MXN'],
    [['MXN', 'EUR'], 'MXN', 'EUR'],
    [[], 'MXN', 'USD'],
    [[], 'USD', 'MXN'],
  ];
  for (const [codigos, moneda, otra] of casos) assert.equal(primeraMonedaDistinta(codigos, moneda), otra);
});
