import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Venta } from '../../data/venta.ts';
import { cifrasDe, ventasDelDia } from './lista-reglas.ts';

const venta = (cambios: Partial<Venta>) =>
  ({ folio: 'V-1', estado: 'pagada', total: 100, sucursal_id: 'centro', ...cambios }) as Venta;

test('today is the local day, and each figure counts its own states', () => {
  const ayer = new Date(2026, 2, 10, 23, 59).toISOString();
  const hoy = new Date(2026, 2, 11, 0, 1).toISOString();
  const ventas = [venta({ created_at: ayer }), venta({ folio: 'V-2', created_at: hoy })];
  assert.deepEqual(
    ventasDelDia(ventas, '2026-03-11').map(({ folio }) => folio),
    ['V-2'],
  );

  const cifras = cifrasDe([
    venta({ total: 10.1 }),
    venta({ total: 20.2, es_credito: true }),
    venta({ total: 30, es_credito: true, estado: 'confirmada' }),
    venta({ total: 40, estado: 'borrador' }),
    venta({ total: 1000, estado: 'cancelada' }),
  ]);
  assert.deepEqual(cifras, {
    ventas: 4,
    vendido: 100.3,
    cobrado: 30.3,
    creditos: 1,
    creditoPendiente: 30,
    ticketPromedio: 25.08,
  });
  assert.equal(cifrasDe([]).ticketPromedio, 0);
});
