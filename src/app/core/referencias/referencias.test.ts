import assert from 'node:assert/strict';
import { test } from 'node:test';
import { esUnidadEntera } from './catalogos.ts';
import { factorConversion, monedasConTasa } from './tipo-cambio.ts';

const tasa = (moneda_orig: string, moneda_dest: string, valor: unknown) => ({
  id: `${moneda_orig}${moneda_dest}`,
  moneda_orig,
  moneda_dest,
  tasa: valor as number,
});

test('converts by the direct rate, else by the reverse one', () => {
  const pesos = [tasa('MXN', 'USD', 17)];
  const casos = [
    [[], 'MXN', 'MXN', 1],
    [pesos, 'MXN', 'USD', 1 / 17],
    [pesos, 'USD', 'MXN', 17],
    [pesos, 'MXN', 'EUR', null],
    [[...pesos, tasa('USD', 'MXN', '0.06')], 'USD', 'MXN', 1 / 0.06],
    [[...pesos, tasa('USD', 'MXN', 0)], 'USD', 'MXN', 17],
    [[tasa('USD', 'MXN', 'x')], 'USD', 'MXN', null],
  ] as const;
  for (const [tasas, origen, destino, esperado] of casos)
    assert.equal(factorConversion(tasas, origen, destino), esperado);
});

test('lists the currencies with a rate in order of appearance', () => {
  const tasas = [tasa('MXN', 'USD', 17), tasa('EUR', 'MXN', 0.05), tasa('USD', 'EUR', 1.1)];
  assert.deepEqual(monedasConTasa(tasas, 'MXN'), ['USD', 'EUR']);
  assert.deepEqual(monedasConTasa(tasas, 'JPY'), ['MXN', 'USD', 'EUR']);
});

test('knows whole units by name or abbreviation', () => {
  const unidades = [
    { codigo: 'H87', nombre: 'Pieza', abreviatura: 'pza', es_entera: true },
    { codigo: 'KGM', nombre: 'Kilogramo', abreviatura: 'kg', es_entera: false },
  ];
  const casos = [
    [' PIEZA ', true],
    ['Pza', true],
    ['Pie', false],
    ['kg', false],
    ['', false],
    [null, false],
  ] as const;
  for (const [unidad, esperado] of casos) assert.equal(esUnidadEntera(unidades, unidad), esperado);
});
