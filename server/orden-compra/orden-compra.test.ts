import assert from 'node:assert/strict';
import { test } from 'node:test';
import { servidorDePrueba } from '../pruebas.ts';

const CAMPOS = [
  { nombre: 'Nombre del producto', tipo: 'texto' },
  { nombre: 'Stock', tipo: 'numero' },
  { nombre: 'Precio de venta', tipo: 'moneda' },
].map((campo, orden) => ({ ...campo, orden, requerido: false, es_base: true, visible_online: true }));

async function conProveedor() {
  const servidor = servidorDePrueba();
  const { pide } = servidor;
  const inventario = (
    await pide('POST', 'inventario/create', {
      sucursal_id: 's1',
      nombre: 'General',
      moneda: 'MXN',
      publicar_internet: false,
      campos: CAMPOS.map((campo) => ({
        ...campo,
        catalogo_relacionado_id: null,
        catalogo_relacionado_campo_texto: null,
      })),
    })
  ).json().inventario;
  const crea = async (nombre: string) =>
    (
      await pide('POST', `inventario/${inventario.id}/productos`, {
        valores: { 'Nombre del producto': nombre, Stock: 1, 'Precio de venta': 20 },
      })
    ).json().producto.id as string;
  const [clavo, cable] = [await crea('Clavo'), await crea('Cable')];
  const proveedor = (
    await pide('POST', 'proveedor', { nombre_comercial: 'Aceros', email: 'ventas@aceros.example' })
  ).json().proveedor;
  const stock = async (id: string) =>
    (await pide('GET', `inventario/${inventario.id}/productos`))
      .json()
      .productos.find((uno: { id: string }) => uno.id === id).valores['Stock'];
  const linea = (inventario_id: string, cantidad: number, unidad?: string) => ({
    tipo: 'producto',
    inventario_id,
    cantidad,
    unidad,
    precio_unitario: 10,
    iva_pct: 16,
  });
  const orden = {
    sucursal_id: 's1',
    proveedor_id: proveedor.id,
    moneda: 'MXN',
    es_credito: false,
    forma_pago_sat: '03',
    tasa_cambio: 17.5,
    iva_pct: 16,
    fecha_entrega_est: '2026-03-15',
    lineas: [linea(clavo, 10, 'Pieza'), linea(cable, 0.3, 'Metro')],
  };
  return { ...servidor, inventario, proveedor, clavo, cable, stock, orden };
}

test('an order is issued once, received in parts and never beyond what was ordered', async () => {
  const { pide, buzon, orden, inventario, clavo, cable, stock, proveedor } = await conProveedor();
  const { oc } = (await pide('POST', 'orden-compra', orden)).json();
  assert.equal(oc.total, 119.48);
  assert.equal(oc.tasa_cambio, 1);
  assert.equal((await pide('POST', `orden-compra/${oc.id}/recibir`, { recepciones: [] })).statusCode, 400);

  for (let vez = 0; vez < 2; vez++)
    assert.equal((await pide('PATCH', `orden-compra/${oc.id}/emitir`, {})).json().oc.estado, 'enviada');
  assert.equal(buzon.cartas.length, 1);
  assert.equal(buzon.cartas[0]!.adjuntos?.[0]?.contenido.subarray(0, 5).toString(), '%PDF-');
  assert.equal((await pide('PUT', `orden-compra/${oc.id}`, orden)).statusCode, 409);

  const [clavos, metros] = oc.lineas as { id: string }[];
  const recibe = (linea_id: string, cantidad_nueva: number) =>
    pide('POST', `orden-compra/${oc.id}/recibir`, { recepciones: [{ linea_id, cantidad_nueva }] });
  assert.match((await recibe(clavos!.id, 12)).json().message, /Clavo.* 10 /);
  assert.match((await recibe(clavos!.id, 2.5)).json().message, /entero/);
  assert.equal((await recibe(clavos!.id, 10)).json().oc.estado, 'recibida_parcial');
  assert.equal((await recibe(clavos!.id, 10)).statusCode, 409);
  for (let vez = 0; vez < 3; vez++) assert.equal((await recibe(metros!.id, 0.1)).statusCode, 200);
  assert.equal((await pide('GET', `orden-compra/${oc.id}`)).json().oc.estado, 'recibida');
  assert.deepEqual([await stock(clavo), await stock(cable)], [11, 1.3]);

  const { articulos } = (await pide('GET', `proveedor/${proveedor.id}/articulos`)).json();
  assert.deepEqual(
    articulos.map(({ nombre, folio }: { nombre: string; folio: string }) => [nombre, folio]),
    [
      ['Clavo', oc.folio],
      ['Cable', oc.folio],
    ],
  );
  const { proveedores, ordenes } = (
    await pide('GET', `inventario/${inventario.id}/productos/${clavo}/proveedores`)
  ).json();
  assert.deepEqual([proveedores[0].nombre_proveedor, proveedores[0].monto_total], ['Aceros', 116]);
  assert.equal(ordenes[0].folio, oc.folio);
});

test('an order that changes its branch buys what that branch keeps, at the price that was agreed', async () => {
  const { pide, orden, clavo } = await conProveedor();
  const { oc } = (await pide('POST', 'orden-compra', orden)).json();
  const enNorte = { ...orden, sucursal_id: 's2', lineas: [orden.lineas[0]] };
  assert.match((await pide('PUT', `orden-compra/${oc.id}`, enNorte)).json().message, /En Norte no hay/);

  const campos = CAMPOS.map((campo) => ({
    ...campo,
    catalogo_relacionado_id: null,
    catalogo_relacionado_campo_texto: null,
  }));
  const { id } = (
    await pide('POST', 'inventario/create', { sucursal_id: 's2', nombre: 'Norte', moneda: 'MXN', campos })
  ).json().inventario;
  const valores = { 'Nombre del producto': 'clavo', Stock: 0, 'Precio de venta': 99 };
  const suyo = (await pide('POST', `inventario/${id}/productos`, { valores })).json().producto;
  const [linea] = (await pide('PUT', `orden-compra/${oc.id}`, enNorte)).json().oc.lineas;
  assert.deepEqual([linea.inventario_id, linea.precio_unitario], [suyo.id, 10]);
  assert.notEqual(suyo.id, clavo);
});

test('an order that was not sent stays a draft; others’ orders and suppliers do not exist', async () => {
  const { pide, entra, orden, proveedor } = await conProveedor();
  await pide('PUT', `proveedor/${proveedor.id}`, { nombre_comercial: 'Aceros' });
  const { oc } = (await pide('POST', 'orden-compra', orden)).json();
  assert.match((await pide('PATCH', `orden-compra/${oc.id}/emitir`, {})).json().message, /no tiene correo/);
  assert.equal((await pide('GET', `orden-compra/${oc.id}`)).json().oc.estado, 'borrador');
  assert.equal(
    (await pide('PATCH', `orden-compra/${oc.id}/emitir`, { enviar_email: false })).json().oc.estado,
    'enviada',
  );

  const ajena = entra({ id: 'ajena', empresa_id: 'e2' });
  const norte = entra({ id: 'norte', role: 'SECONDARY', permisos: ['oc.ver'], sucursales: ['s2'] });
  for (const quien of [ajena, norte])
    assert.equal((await pide('GET', `orden-compra/${oc.id}/pdf`, undefined, quien)).statusCode, 404);
  assert.equal((await pide('GET', `proveedor/${proveedor.id}`, undefined, ajena)).statusCode, 404);
  assert.equal((await pide('PATCH', `orden-compra/${oc.id}/cancelar`, {}, norte)).statusCode, 403);
});
