import assert from 'node:assert/strict';
import test from 'node:test';
import { celdasDe } from './calendario.ts';
import { diaDe, dinero, fechaLocal, formatFecha, formatFechaHora } from './formatos.ts';
import { lugarJunto } from './lugar.ts';
import { leerMonto } from './monto.ts';
import { ordenadas } from './orden.ts';
import { paginasVisibles } from './paginas.ts';

test('an amount is understood as typed, or refused', () => {
  const casos: [string, number | null | undefined][] = [
    ['', null],
    ['  ', null],
    ['1,250.50', 1250.5],
    ['1.250,50', 1250.5],
    ['0,50', 0.5],
    ['12,5', 12.5],
    ['$ 1,250', 1250],
    ['1,250,000', 1_250_000],
    ['1.250.000', 1_250_000],
    ['.5', 0.5],
    ['80.', 80],
    ['-3.10', -3.1],
    ['1.250', undefined],
    ['0,500', undefined],
    ['1,25,000', undefined],
    ['1,250,50', undefined],
    ['1.2.3', undefined],
    ['12e3', undefined],
    ['.', undefined],
    ['9'.repeat(20), undefined],
    ['doce', undefined],
  ];
  for (const [texto, monto] of casos) assert.equal(leerMonto(texto), monto, `«${texto}»`);
  assert.deepEqual(
    ['1.250', '0.0001', '1,250', '16 %'].map((texto) => leerMonto(texto, 4)),
    [1.25, 0.0001, 1250, 16],
  );
  assert.deepEqual(
    ['12', '12.5', '1.250'].map((texto) => leerMonto(texto, 0)),
    [12, undefined, undefined],
  );
});

test('money and dates are written as in Mexico', () => {
  assert.equal(dinero(1250.5), '$1,250.50');
  assert.equal(dinero('80', 'USD'), 'USD\u00a080.00');
  assert.equal(dinero(null), '—');
  assert.equal(formatFecha('2025-03-09T00:00:00'), '09/03/2025');
  assert.equal(formatFecha('2025-03-09'), '09/03/2025');
  assert.equal(formatFecha('abc'), '');
  assert.equal(formatFechaHora('2025-03-09T07:05:59'), '09/03/2025 07:05');
});

test('a pager shows the ends, the neighbours and the gaps', () => {
  const casos: [Parameters<typeof paginasVisibles>, (number | null)[]][] = [
    [
      [5, 10],
      [0, null, 4, 5, 6, null, 9],
    ],
    [
      [0, 10],
      [0, 1, null, 9],
    ],
    [
      [3, 10],
      [0, null, 2, 3, 4, null, 9],
    ],
    [
      [1, 3],
      [0, 1, 2],
    ],
    [[0, 0], []],
    [
      [5, 10, 2],
      [0, null, 3, 4, 5, 6, 7, null, 9],
    ],
  ];
  for (const [pedido, paginas] of casos) assert.deepEqual(paginasVisibles(...pedido), paginas);
});

test('a month is six weeks from its first Monday on or before the 1st', () => {
  const casos = [
    ['2025-09-01', '2025-09-01', '2025-10-12'],
    ['2025-06-01', '2025-05-26', '2025-07-06'],
    ['2027-02-01', '2027-02-01', '2027-03-14'],
  ];
  for (const [mes, primero, ultimo] of casos) {
    const celdas = celdasDe(fechaLocal(mes), {
      elegida: fechaLocal(mes),
      minima: fechaLocal(ultimo),
      hoy: fechaLocal(primero),
    });
    assert.deepEqual([celdas.length, celdas[0].dia, celdas[41].dia], [42, primero, ultimo]);
    assert.deepEqual(
      celdas.filter((c) => !c.deshabilitado).map((c) => c.dia),
      [ultimo],
    );
    assert.deepEqual(
      celdas.filter((c) => c.esSeleccionado).map((c) => diaDe(c.dt)),
      [mes],
    );
  }
});

test('sorting leaves empty values last and reads accents and numbers as people do', () => {
  const filas = [{ n: 'V-10' }, { n: null }, { n: 'Ánimo' }, { n: 'V-9' }, { n: 'banco' }];
  const por = (sentido: 'asc' | 'desc') =>
    ordenadas(filas, { id: 'n', sentido }, (fila) => fila.n).map((fila) => fila.n);
  assert.deepEqual(por('asc'), ['Ánimo', 'banco', 'V-9', 'V-10', null]);
  assert.deepEqual(por('desc'), ['V-10', 'V-9', 'banco', 'Ánimo', null]);
});

test('a floating box stays inside the window', () => {
  const ventana = { ancho: 400, alto: 600 };
  const caja = { ancho: 250, alto: 300 };
  assert.deepEqual(lugarJunto({ top: 100, bottom: 140, left: 20 }, caja, ventana), { top: 144, left: 20 });
  assert.deepEqual(lugarJunto({ top: 400, bottom: 440, left: 300 }, caja, ventana), { top: 96, left: 142 });
});
