/*
 * Sends requests to the inventory and product routes and checks their answers. Each test starts
 * from its own mostrador, but the steps inside a test build on one another: the expected stock,
 * movements and refusals follow from the requests before them, so their order matters.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CAMPOS_BASE_INVENTARIO } from '../../src/app/inventory/data/campos-inventario.ts';
import { mostrador } from '../ventas/pruebas.ts';

/**
 * The numbers are text here, and are stored as numbers: the price is compared with 50 further
 * down.
 */
const martillo = {
  'Nombre del producto': 'Mazo',
  Stock: '8',
  'Precio de venta': '50',
  'Unidad de medida': 'Pieza',
  Categoría: ['Herramienta'],
};

test('creates an inventory with products and follows their stock', async () => {
  const { pide } = await mostrador();
  const nuevo = { sucursal_id: 's1', nombre: 'Bodega', moneda: 'MXN', campos: CAMPOS_BASE_INVENTARIO };
  const { inventario, campos } = (await pide('POST', 'inventario/create', nuevo)).json();
  assert.deepEqual(
    campos.map((campo: { orden: number }) => campo.orden),
    [0, 1, 2, 3, 4, 5, 6, 7, 8],
  );
  // "stock " differs from the base field only in its case and a space at the end, and still counts
  // as a repeated name.
  const repetidos = { ...nuevo, campos: [...nuevo.campos, { nombre: 'stock ', tipo: 'texto' }] };
  assert.equal((await pide('POST', 'inventario/create', repetidos)).statusCode, 400);

  const ruta = `inventario/${inventario.id}/productos`;
  const { producto } = (await pide('POST', ruta, { valores: martillo })).json();
  const cambia = (valores: object) => pide('PUT', `${ruta}/${producto.id}`, { valores });
  // Each is refused for a reason of its own: below zero, half a piece, not a number, the wrong
  // type, and a required field left empty.
  for (const valores of [{ Stock: -1 }, { Stock: 2.5 }, { Stock: 'x' }, { Stock: true }, { Categoría: [] }])
    assert.equal((await cambia(valores)).statusCode, 400, JSON.stringify(valores));
  // Names must be text or a list of texts, and 10,001 characters is one more than allowed.
  for (const nombre of [{ a: 1 }, true, ['Mazo', {}], 'x'.repeat(10_001)])
    assert.equal((await cambia({ 'Nombre del producto': nombre })).statusCode, 400);
  // Only the stock is sent: the price stays, and the SKU that was never given is null.
  const { valores } = (await cambia({ Stock: 3 })).json().producto;
  assert.deepEqual([valores.Stock, valores['Precio de venta'], valores.SKU], [3, 50, null]);
  // An adjustment of two by someone who saw eight: one is left.
  const ajuste = { valores: { Stock: 6 }, cambio_stock: -2 };
  // The stored stock is 3, so the change of -2 leaves 1; the 6 sent along with it is not used.
  assert.equal((await pide('PUT', `${ruta}/${producto.id}`, ajuste)).json().producto.valores.Stock, 1);

  // The newest comes first: 2 out by the adjustment, then 5 out from 8 to 3. The 8 of the new
  // product and the refused changes left no movement.
  const { movimientos } = (await pide('GET', `${ruta}/${producto.id}/movimientos`)).json();
  assert.deepEqual(
    movimientos.map(({ tipo, direccion, cantidad }: Record<string, unknown>) => [tipo, direccion, cantidad]),
    [
      ['ajuste', 'salida', 2],
      ['ajuste', 'salida', 5],
    ],
  );
  // Those movements are the history that keeps the inventory from being deleted.
  assert.equal((await pide('DELETE', `inventario/delete/${inventario.id}`)).statusCode, 409);
});

test('lists what to restock, most sold first, and keeps a sold product', async () => {
  const { pide, cobra } = await mostrador();
  await cobra({}, { cantidad: 6 });
  const ajuste = async (consulta = '') => {
    const { productos, ...resto } = (await pide('GET', `inventario/inv/productos/ajuste${consulta}`)).json();
    return { ...resto, ids: productos.map(({ id }: { id: string }) => id) };
  };
  assert.deepEqual(await ajuste(), { modo: 'reporte', total: 2, ids: ['martillo', 'taladro'] });
  assert.deepEqual(await ajuste('?q=TALA'), { modo: 'busqueda', total: 1, ids: ['taladro'] });
  for (const id of ['martillo', 'taladro'])
    await pide('PUT', `inventario/inv/productos/${id}`, { valores: { Stock: 0 } });
  // With both products at zero the report names its criterion. The total still counts both, while
  // the page size cuts the list to one.
  const sinStock = { modo: 'reporte', criterio: 'sin_stock', total: 2, ids: ['martillo'] };
  assert.deepEqual(await ajuste('?pageSize=1'), sinStock);

  // The sale above left history, so the product is switched off instead of removed and stays in
  // the list as inactive.
  const borrado = await pide('DELETE', 'inventario/inv/productos/martillo');
  assert.deepEqual(borrado.json(), { desactivado: true });
  const { productos } = (await pide('GET', 'inventario/inv/productos')).json();
  assert.equal(productos.find(({ id }: { id: string }) => id === 'martillo').activo, false);
});
