import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CAMPOS_BASE_INVENTARIO } from '../../src/app/inventory/data/campos-inventario.ts';
import type { TraspasoConLineas } from '../../src/app/inventory/data/traspaso.ts';
import { mostrador } from '../ventas/pruebas.ts';

/** The counter's inventory and a second one in the other branch, which knows the drill by another price. */
async function bodega() {
  const servidor = await mostrador();
  const { pide } = servidor;
  const nuevo = { sucursal_id: 's2', nombre: 'Bodega', moneda: 'MXN', campos: CAMPOS_BASE_INVENTARIO };
  const { id } = (await pide('POST', 'inventario/create', nuevo)).json().inventario;
  const taladro = {
    'Nombre del producto': 'TALADRO con cambio de velocidad ',
    'Precio de venta': 1400,
    'Unidad de medida': 'Pieza',
    Categoría: ['Eléctrica'],
  };
  await pide('POST', `inventario/${id}/productos`, { valores: taladro });
  const manda = (lineas: [string, number][], inventario_destino_id: string = id) =>
    pide('POST', 'traspasos', {
      inventario_origen_id: 'inv',
      inventario_destino_id,
      lineas: lineas.map(([producto_origen_id, cantidad]) => ({ producto_origen_id, cantidad })),
    });
  const existencias = async (inventario: string): Promise<Record<string, number>> => {
    const { productos } = (await pide('GET', `inventario/${inventario}/productos`)).json();
    return Object.fromEntries(
      productos.map(({ valores }: { valores: Record<string, unknown> }) => [
        valores['Nombre del producto'],
        valores['Stock'] ?? 0,
      ]),
    );
  };
  return { ...servidor, id, manda, existencias };
}

test('a transfer moves stock once, into new products and known ones', async () => {
  const { pide, id, manda, existencias } = await bodega();
  const { traspaso, lineas }: TraspasoConLineas = (
    await manda([
      ['martillo', 3],
      ['taladro', 1],
    ])
  ).json();
  assert.deepEqual(
    lineas.map(({ estado, diferencias }) => [estado, diferencias?.map(({ etiqueta }) => etiqueta)]),
    [
      ['nueva', undefined],
      ['con_diferencias', ['Nombre del producto', 'Precio de venta', 'Unidad de medida', 'Categoría']],
    ],
  );
  const paso = async (cual: string, datos = {}) =>
    (await pide('POST', `traspasos/${traspaso.id}/${cual}`, datos)).statusCode;
  assert.equal(await paso('confirmar'), 409);
  assert.equal(await paso(`lineas/${lineas[1]!.id}/resolver`, { accion: 'aceptar_cambios' }), 200);
  assert.deepEqual(await Promise.all([paso('confirmar'), paso('confirmar')]), [200, 200]);
  assert.equal(await paso('cancelar'), 409);
  const taladro = 'Taladro con cambio de velocidad';
  assert.deepEqual(await existencias('inv'), { 'Martillo de uña': 7, [taladro]: 0 });
  assert.deepEqual(await existencias(id), { 'Martillo de uña': 3, [taladro]: 1 });

  const { rows } = (await pide('GET', `traspasos?estado=confirmado&inventario_id=${id}&limit=5`)).json();
  assert.deepEqual([rows.length, rows[0].folio, rows[0].lineas], [1, 'TR-00001', undefined]);
  assert.deepEqual((await pide('GET', 'traspasos?limit=0')).json(), { rows: [] });
});

test('two products that are one in the destination add up there', async () => {
  const { pide, producto, manda, existencias, id } = await bodega();
  producto('otro', 'Martillo de uña', 5, 100);
  const { traspaso } = (
    await manda([
      ['martillo', 2],
      ['otro', 3],
    ])
  ).json();
  const antes = (await manda([['martillo', 1]])).json().traspaso;
  for (const uno of [antes, traspaso]) await pide('POST', `traspasos/${uno.id}/confirmar`, {});
  assert.equal((await existencias(id))['Martillo de uña'], 6);
});

test('what was sold meanwhile is missing, and the refusal says of what', async () => {
  const { pide, manda, cobra, existencias } = await bodega();
  const { traspaso } = (await manda([['martillo', 9]])).json();
  await cobra({}, { cantidad: 7 });
  const respuesta = await pide('POST', `traspasos/${traspaso.id}/confirmar`, {});
  assert.equal(respuesta.json().message, 'Stock insuficiente: de «Martillo de uña» quedan 3.');
  assert.equal((await existencias('inv'))['Martillo de uña'], 3);
});

test('lots travel with their dates', async () => {
  const { pide, id, manda } = await bodega();
  const lotes = [{ folio: 'A', cantidad: 4, fecha_caducidad: '2027-01-31' }];
  await pide('POST', 'lotes/inv/producto/martillo/activar', {});
  await pide('POST', 'lotes/inv/producto/martillo/asignar', { lotes });
  const { traspaso } = (await manda([['martillo', 6]])).json();
  await pide('POST', `traspasos/${traspaso.id}/confirmar`, {});
  const { productos } = (await pide('GET', `inventario/${id}/productos`)).json();
  const llegado = productos.find((uno: { valores: { Stock: number } }) => uno.valores.Stock === 6);
  const estado = (await pide('GET', `lotes/${id}/producto/${llegado.id}`)).json();
  assert.deepEqual([estado.stock, estado.legado, estado.lotes[0].folio], [6, 2, 'A']);
});

test('refuses what cannot be transferred, and whoever has no part in it', async () => {
  const { entra, pide, manda } = await bodega();
  const casos: [[string, number][], string?][] = [
    [[['martillo', 11]]],
    [[['martillo', 0]]],
    [[['otro', 1]]],
    [[['martillo', 1]], 'inv'],
    [
      [
        ['martillo', 1],
        ['martillo', 1],
      ],
    ],
  ];
  for (const [lineas, destino] of casos)
    assert.notEqual((await manda(lineas, destino)).statusCode, 200, JSON.stringify(lineas));

  const { traspaso } = (await manda([['martillo', 1]])).json();
  const ajeno = entra({ id: 'x', empresa_id: 'e2' });
  const deOtraSucursal = entra({ id: 'y', role: 'SECONDARY', permisos: ['traspaso.ver'], sucursales: [] });
  for (const quien of [ajeno, deOtraSucursal]) {
    assert.equal((await pide('GET', `traspasos/${traspaso.id}`, undefined, quien)).statusCode, 404);
    assert.deepEqual((await pide('GET', 'traspasos', undefined, quien)).json(), { rows: [] });
  }
});
