import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { CuentaPorCobrar } from '../../data/cuenta-por-cobrar.ts';
import type { EstadoVenta, LineaVenta } from '../../data/venta.ts';
import { estaVencida } from '../../data/cuenta-por-cobrar.ts';
import { abonoValido, accionesDe, lineasDevolvibles, prepararDevolucion } from './detalle-reglas.ts';

const cuenta = (saldo_pendiente: number, fecha_vencimiento: string | null = null): CuentaPorCobrar => ({
  moneda: 'MXN',
  plazo_pago: null,
  saldo_pendiente,
  fecha_vencimiento,
});

test('each state offers its actions', () => {
  const casos: [EstadoVenta, es_credito: boolean, saldo: number | null, acciones: string][] = [
    ['borrador', true, null, 'confirmar cancelar'],
    ['confirmada', false, null, 'pagar cancelar'],
    ['confirmada', true, null, 'abonar devolver cancelar'],
    ['pagada', true, 0, 'devolver'],
    ['parcialmente_devuelta', false, null, 'devolver'],
    ['parcialmente_devuelta', true, 0, 'devolver'],
    ['parcialmente_devuelta', true, 50, 'abonar devolver'],
    ['devuelta', true, 0, ''],
    ['cancelada', false, null, ''],
  ];
  for (const [estado, es_credito, saldo, acciones] of casos) {
    const ofrecidas = accionesDe({ estado, es_credito }, saldo === null ? null : cuenta(saldo));
    assert.equal(ofrecidas.join(' '), acciones, `${estado} ${es_credito} ${saldo}`);
  }
});

test('a debt is overdue when its local day has passed, and takes at most a cent too much', () => {
  const casos: [vence: string | null, saldo: number, vencida: boolean][] = [
    ['2026-03-10', 100, true],
    ['2026-03-11', 100, false],
    ['2026-03-11T05:59:00Z', 100, true],
    ['2026-03-11T06:00:00Z', 100, false],
    ['2026-03-10', 0, false],
    [null, 100, false],
  ];
  for (const [vence, saldo, vencida] of casos) {
    assert.equal(estaVencida(cuenta(saldo, vence), '2026-03-11'), vencida, `${vence} ${saldo}`);
  }
  const aceptados = [100.01, 100.02, 0.01, 0, -5, null, NaN].filter((n) => abonoValido(n, cuenta(100)));
  assert.deepEqual(aceptados, [100.01, 0.01]);
});

test('a return takes what is left of each line, and nothing else goes out', () => {
  const lineas = lineasDevolvibles([
    { id: 'a', nombre: 'Mazo', cantidad: 3, cantidad_devuelta: 1 },
    { id: 'b', nombre: 'Cable', cantidad: 0.3 },
    { id: 'c', nombre: 'Clavo', cantidad: 2, cantidad_devuelta: 2 },
  ] as LineaVenta[]);
  assert.deepEqual(
    lineas.map(({ id, disponible }) => [id, disponible]),
    [
      ['a', 2],
      ['b', 0.3],
    ],
  );

  const casos: [cantidades: Record<string, number | null>, motivo: string, resultado: unknown][] = [
    [{ a: 9 }, '  ', 'VENTAS.RETURN_MOTIVO_REQUIRED'],
    [{ a: 2.5 }, 'Roto', 'VENTAS.RETURN_QTY_EXCEEDS'],
    [{ a: -1 }, 'Roto', 'VENTAS.RETURN_QTY_EXCEEDS'],
    [{ a: NaN, b: 0.3 }, 'Roto', 'VENTAS.RETURN_QTY_EXCEEDS'],
    [{ a: 0, b: null }, 'Roto', 'VENTAS.RETURN_NO_LINES_SELECTED'],
    [
      { a: null, b: 0.1 + 0.2 },
      ' Roto ',
      { motivo: 'Roto', lineas: [{ venta_detalle_id: 'b', cantidad: 0.1 + 0.2 }] },
    ],
  ];
  for (const [cantidades, motivo, resultado] of casos) {
    assert.deepEqual(prepararDevolucion(lineas, cantidades, motivo), resultado);
  }
});
