import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Venta } from '../../data/venta.ts';
import { cifrasDe, filtrarVentas, ventasDelDia } from './lista-reglas.ts';

const venta = (cambios: Partial<Venta>) =>
  ({ folio: 'V-1', estado: 'pagada', total: 100, sucursal_id: 'centro', ...cambios }) as Venta;

test('the filters narrow the list together, and the search finds what people type', () => {
  const ventas = [
    venta({ folio: 'V-10', nombre_cliente: 'José Núñez' }),
    venta({ folio: 'V-11', nombre_cliente: null, estado: 'borrador' }),
    venta({ folio: 'V-12', nombre_cliente: 'Ana', sucursal_id: 'norte' }),
  ];
  const casos: [estado: string, sucursal: string, search: string, folios: string[]][] = [
    ['', '', '', ['V-10', 'V-11', 'V-12']],
    ['', '', '  ', ['V-10', 'V-11', 'V-12']],
    ['', '', 'v-1', ['V-10', 'V-11', 'V-12']],
    ['', '', 'jose n', ['V-10']],
    ['pagada', '', '', ['V-10', 'V-12']],
    ['pagada', 'norte', 'v-1', ['V-12']],
    ['borrador', 'norte', '', []],
  ];
  for (const [estado, sucursal, search, folios] of casos) {
    const halladas = filtrarVentas(ventas, { estado, sucursal, search });
    assert.deepEqual(
      halladas.map(({ folio }) => folio),
      folios,
    );
  }
});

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
