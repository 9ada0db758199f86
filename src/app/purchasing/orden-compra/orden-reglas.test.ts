import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { LineaOrdenCompra, OrdenCompra } from '../data/orden-compra.ts';
import { cifrasDe, pendiente } from './orden-reglas.ts';

const orden = (estado: OrdenCompra['estado'], total: number, created_at: string, fecha_emision?: string) =>
  ({ estado, total, created_at, fecha_emision }) as OrdenCompra;

test('the month is the local one, by the day of issue where there is one', () => {
  const ultimaNoche = new Date(2026, 2, 31, 23, 50).toISOString();
  const ordenes = [
    orden('recibida', 100.1, new Date(2026, 1, 27).toISOString(), ultimaNoche),
    orden('borrador', 200.2, new Date(2026, 2, 1).toISOString()),
    orden('cancelada', 1000, ultimaNoche),
    orden('enviada', 50, new Date(2026, 3, 1, 0, 5).toISOString()),
  ];
  assert.deepEqual(cifrasDe(ordenes, '2026-03-15'), {
    abiertas: 2,
    porRecibir: 1,
    recibidasMes: 1,
    gastoMes: 300.3,
  });
});

test('three deliveries of 0.1 leave nothing of 0.3', () =>
  assert.equal(pendiente({ cantidad: 0.3, cantidad_recibida: 0.1 + 0.1 + 0.1 } as LineaOrdenCompra), 0));
