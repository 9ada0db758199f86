/*
 * Runs the lot rules through the test server: a sale and its cancellation, counts by hand, edits
 * of lots and goods received. The tests start from conLotes, which divides a stock of ten
 * completely, so legado begins at 0. The steps inside a test build on each other, and the expected
 * numbers hold only in that order.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { EstadoLotes } from '../../src/app/inventory/data/lote.ts';
import { buscarProducto, recibirMercancia } from '../inventario/existencias.ts';
import { mostrador } from '../ventas/pruebas.ts';

const RUTA = 'lotes/inv/producto/martillo';
/**
 * Shortens a state to stock, unassigned stock and the quantities of the lots in order of expiry.
 */
const corto = ({ stock, legado, lotes }: EstadoLotes) => [stock, legado, lotes.map((lote) => lote.cantidad)];

/** Ten hammers in two lots, of which the second expires first. */
async function conLotes() {
  const servidor = await mostrador();
  const { pide } = servidor;
  await pide('POST', `${RUTA}/activar`, {});
  const lotes = [
    { folio: ' Lote A ', cantidad: 6, fecha_caducidad: '2027-05-01' },
    { folio: 'Lote B', cantidad: 4, fecha_caducidad: '2027-01-31' },
  ];
  const asignados: EstadoLotes = (await pide('POST', `${RUTA}/asignar`, { lotes })).json();
  const estado = async (): Promise<EstadoLotes> => (await pide('GET', RUTA)).json();
  // Sends the counted total, not a difference.
  const ajusta = (Stock: number) => pide('PUT', 'inventario/inv/productos/martillo', { valores: { Stock } });
  return { ...servidor, asignados, estado, ajusta };
}

test('stock leaves the lot that expires first and comes back to it', async () => {
  const { pide, pasa, vende, estado, ajusta, asignados } = await conLotes();
  assert.deepEqual(
    asignados.lotes.map(({ folio, cantidad }) => [folio, cantidad]),
    [
      ['Lote B', 4],
      ['Lote A', 6],
    ],
  );
  const venta = await vende({}, { cantidad: 5 });
  await pasa(venta, 'confirmar');
  // The five sold took all 4 of Lote B and 1 of Lote A. The emptied lot is not listed, hence a
  // single quantity.
  assert.deepEqual(corto(await estado()), [5, 0, [5]]);
  await pasa(venta, 'cancelar');
  assert.deepEqual(corto(await estado()), [10, 0, [4, 6]]);
  await ajusta(7);
  // Nothing lies outside the lots yet, so the missing 3 come out of Lote B, which expires first.
  assert.deepEqual(corto(await estado()), [7, 0, [1, 6]]);
  // What is counted too much is in no lot, and is the first to go at the next count.
  await ajusta(9);
  assert.deepEqual(corto(await estado()), [9, 2, [1, 6]]);
  await ajusta(8);
  assert.deepEqual(corto(await estado()), [8, 1, [1, 6]]);
  const { movimientos } = (await pide('GET', 'inventario/inv/productos/martillo/movimientos')).json();
  // One for the sale, one for its cancellation and three for the counts.
  assert.equal(movimientos.length, 5);
});

test('lots hold no more than the stock', async () => {
  const { pide, estado, asignados } = await conLotes();
  const [b, a] = asignados.lotes;
  const cambia = (id: string, cambios: object) =>
    pide('PUT', `${RUTA}/lote/${id}`, { ...b, ...cambios }).then(({ statusCode }) => statusCode);
  // All ten pieces are in lots, so Lote B can't grow from 4 to 5.
  assert.equal(await cambia(b!.id, { cantidad: 5 }), 409);
  assert.equal(await cambia(b!.id, { fecha_caducidad: '2027-02-31' }), 400);
  assert.equal(await cambia('otro', {}), 404);
  assert.equal(await cambia(b!.id, { cantidad: 1, fecha_caducidad: null }), 200);
  // Lote B lost its date and now sorts last. The 3 pieces taken from it are unassigned, which lets
  // Lote A rise to 6 + 3 = 9 next.
  assert.deepEqual(corto(await estado()), [10, 3, [6, 1]]);
  assert.equal(await cambia(a!.id, { cantidad: 9 }), 200);

  const asigna = (cantidad: number) =>
    pide('POST', `${RUTA}/asignar`, { lotes: [{ folio: 'C', cantidad }] }).then(
      ({ statusCode }) => statusCode,
    );
  assert.deepEqual([await asigna(0), await asigna(0.001)], [400, 409]);
  assert.equal(await cambia(a!.id, { cantidad: 6 }), 200);
  // Lote A is back at 6, so 3 pieces are free, and the surplus of 0.00005 is trimmed away.
  assert.equal(await asigna(3.00005), 200);
  assert.deepEqual(corto(await estado()), [10, 0, [6, 1, 3]]);
});

test('goods received make a lot of their own', async () => {
  const { db, estado } = await conLotes();
  const datos = { valor: 0, moneda: 'MXN', documento_id: 'oc1' };
  const recibe = (id: string, lote?: { folio: string; fecha_caducidad: string | null }) =>
    recibirMercancia(db, buscarProducto(db, 'e1', id)!, { ...datos, cantidad: 2, ...(lote && { lote }) });
  recibe('martillo');
  recibe('martillo', { folio: 'lote b', fecha_caducidad: '2027-01-31' });
  // The second delivery found Lote B by date and by folio regardless of capitals, giving 4 + 2.
  // The one that named no lot became Lote C, undated and therefore last.
  assert.deepEqual(
    (await estado()).lotes.map(({ folio, cantidad }) => [folio, cantidad]),
    [
      ['Lote B', 6],
      ['Lote A', 6],
      ['Lote C', 2],
    ],
  );
});
