/*
 * Plants the demonstration company in a fresh in-memory database and checks that its records agree
 * with each other. For two moments of the same day it compares shifts with their cash events, the
 * stored expected cash with a new calculation, and stock with the sum of its movements.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { movimientosCaja, retiros, turnos } from '../caja/caja.datos.ts';
import { efectivoEsperado } from '../caja/caja.rules.ts';
import { abrirBase } from '../db/abrir.ts';
import { sembrarDemo } from '../db/demo.ts';
import { mapProductoVenta } from '../../src/app/inventory/data/campos-producto.ts';
import { diaLocal } from '../fechas.ts';
import { lotesDe } from '../lotes/lotes.datos.ts';
import { sumaDe } from '../lotes/lotes.rules.ts';
import {
  filaProducto,
  inventarios,
  movimientosInventario,
  productos,
} from '../inventario/inventario.datos.ts';

test('the demonstration company adds up, also when planted just after midnight', () => {
  // The second moment is 00:05 at six hours behind UTC. Both must give the same local dates for
  // the open shifts.
  for (const hoy of [new Date('2026-03-11T21:00:00Z'), new Date('2026-03-11T06:05:00Z')]) {
    const db = abrirBase(':memory:');
    sembrarDemo(db, 'secreta', hoy);

    const abiertos = turnos(db).lista('emp-demo', { donde: { estado: 'abierto' } });
    assert.deepEqual(
      abiertos.map(({ sucursal_id, fecha_apertura }) => [sucursal_id, diaLocal(fecha_apertura)]).sort(),
      [
        ['suc-centro', '2026-03-11'],
        ['suc-norte', '2026-03-10'],
      ],
    );
    // Without this, empty lists would let the loop below pass with nothing checked.
    assert.ok(movimientosCaja(db).contar('emp-demo') && retiros(db).contar('emp-demo'));
    for (const suceso of [...movimientosCaja(db).lista('emp-demo'), ...retiros(db).lista('emp-demo')]) {
      const { fecha_apertura, fecha_cierre } = turnos(db).porId(suceso.turno_id)!;
      // An open shift has no closing time, so the moment of planting bounds it. ISO strings in UTC
      // sort as text in order of time.
      const fin = fecha_cierre ?? hoy.toISOString();
      assert.ok(fecha_apertura <= suceso.created_at && suceso.created_at <= fin, suceso.id);
    }
    for (const turno of turnos(db).lista('emp-demo', { donde: { estado: 'cerrado' } })) {
      assert.equal(efectivoEsperado(db, turno), turno.monto_esperado, turno.id);
    }

    // Rebuilds stock from the movements: 10 in, 3 out and 2 in must leave 9.
    const saldo = new Map<string, number>();
    for (const { producto_id, direccion, cantidad } of movimientosInventario(db).lista('emp-demo')) {
      const cambio = direccion === 'entrada' ? cantidad : -cantidad;
      saldo.set(producto_id, (saldo.get(producto_id) ?? 0) + cambio);
    }
    const porId = new Map(
      inventarios(db)
        .lista('emp-demo')
        .map((uno) => [uno.id, uno]),
    );
    const todos = productos(db).lista('emp-demo');
    // The other branch has some of them too, brought by transfers.
    assert.ok(todos.length > 600);
    // Products outnumber barcodes because the copies in the other branch share theirs.
    assert.equal(new Set(todos.map(({ valores }) => valores['Código de barras'])).size, 600);
    for (const producto of todos) {
      const visto = mapProductoVenta(filaProducto(porId.get(producto.inventario_id)!, producto));
      assert.ok(visto.precio_venta > 0 && visto.imagen, visto.nombre);
      // Only active products have to match their movements.
      if (producto.activo) assert.equal(saldo.get(producto.id), visto.stock, visto.nombre);
      // Lots may cover less than the stock, but not more.
      assert.ok(sumaDe(lotesDe(db, producto)) <= visto.stock, visto.nombre);
    }
  }
});
