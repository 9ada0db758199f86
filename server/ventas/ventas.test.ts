import assert from 'node:assert/strict';
import { test } from 'node:test';
import { turnos } from '../caja/caja.datos.ts';
import { mostrador } from './pruebas.ts';

test('a cash sale goes from draft to paid with the cents of the screen, once', async () => {
  const { vende, pasa, stock, pide, turno } = await mostrador();
  const lineas = [
    { cantidad: 3, precio_unitario: 33.33, descuento_pct: 10 },
    { tipo: 'servicio', inventario_id: null, nombre: 'Flete', precio_unitario: 10.005 },
  ] as const;
  const venta = await vende({ monto_recibido: 500 }, ...lineas);
  const { folio, estado, subtotal, descuento_total, iva_total, total } = venta;
  assert.deepEqual(
    { folio, estado, subtotal, descuento_total, iva_total, total },
    { folio: 'V-00001', estado: 'borrador', subtotal: 110, descuento_total: 10, iva_total: 16, total: 116 },
  );
  assert.equal(await stock('martillo'), 10);

  for (let vez = 0; vez < 2; vez++) {
    assert.equal((await pasa(venta, 'confirmar')).json().venta.estado, 'confirmada');
    assert.equal(await stock('martillo'), 7);
  }
  for (let vez = 0; vez < 2; vez++) {
    const pagada = (await pasa(venta, 'pagar')).json().venta;
    assert.deepEqual([pagada.estado, pagada.monto_recibido, pagada.lineas.length], ['pagada', 500, 2]);
  }
  assert.equal((await pasa(venta, 'confirmar')).json().venta.estado, 'pagada');

  const cierre = await pide('PATCH', `caja/${turno.id}/cerrar`, { monto_cierre: 600 });
  assert.equal(cierre.json().turno.monto_esperado, 616);
  assert.equal(cierre.json().turno.diferencia, -16);
});

test('two cashiers sell the last piece: one sale, one refusal', async () => {
  const { vende, pasa, stock } = await mostrador();
  const ventas = await Promise.all([1, 2].map(() => vende({}, { inventario_id: 'taladro' })));
  const estados = await Promise.all(ventas.map(async (venta) => (await pasa(venta, 'confirmar')).statusCode));
  assert.deepEqual(estados.sort(), [200, 409]);
  assert.equal(await stock('taladro'), 0);
});

test('folios have neither gaps nor doubles, and a repeated request makes no second sale', async () => {
  const { app, pide, duena, vende, cuerpo } = await mostrador();
  await pide('POST', 'ventas', cuerpo({}, { cantidad: 99 }));
  const ventas = await Promise.all(Array.from({ length: 5 }, () => vende()));
  assert.deepEqual(
    ventas.map(({ folio }) => folio),
    ['V-00001', 'V-00002', 'V-00003', 'V-00004', 'V-00005'],
  );
  const repetir = (cambios = {}) =>
    app.inject({
      method: 'POST',
      url: '/pos_server/ventas',
      headers: { authorization: `Bearer ${duena}`, 'idempotency-key': 'una' },
      payload: cuerpo(cambios),
    });
  const [primera, segunda] = [await repetir(), await repetir()];
  assert.equal(primera.json().venta.folio, 'V-00006');
  assert.deepEqual(segunda.json(), primera.json());
  assert.equal((await repetir({ notas: 'otra' })).statusCode, 422);
  assert.equal((await vende()).folio, 'V-00007');
});

test('every refusal says what the sale form looks for, and nothing it would mistake', async () => {
  const { pide, cuerpo, entra, cliente, db } = await mostrador();
  cliente('bloqueado', { tipo: 'bloqueado' });
  cliente('suspendido', { tipo: 'suspendido', moneda: 'MXN', limite_credito: 900 });
  const basico = entra({
    nombre_usuario: 'luis',
    role: 'SECONDARY',
    sucursales: ['s1'],
    permisos: ['ventas.crear'],
  });
  const MARCAS = ['Stock', 'descuento', 'cambio', 'día anterior', 'turno'];
  const casos: [ReturnType<typeof cuerpo>, string, string?][] = [
    [cuerpo({}, { cantidad: 6 }, { cantidad: 5 }), 'Stock'],
    [cuerpo({}, { descuento_pct: 101 }), 'descuento'],
    [cuerpo({ moneda: 'USD' }), 'cambio'],
    [cuerpo({ sucursal_id: 's2' }, { tipo: 'servicio' }), 'turno'],
    [cuerpo({ sucursal_id: 's2' }), 'no es de esta sucursal'],
    [cuerpo({}, { cantidad: 0 }), 'cantidad'],
    [cuerpo({}, { precio_unitario: -1 }), 'negativo'],
    [cuerpo({ lineas: [] }), 'Agrega'],
    [cuerpo({ es_credito: true }), 'cliente'],
    [cuerpo({ cliente_id: 'bloqueado' }), 'bloqueado'],
    [cuerpo({ es_credito: true, cliente_id: 'suspendido' }), 'crédito de este cliente está suspendido'],
    [cuerpo({ es_credito: true, cliente_id: 'rosa' }, { cantidad: 9 }), 'límite de crédito disponible'],
    [cuerpo({}, { descuento_pct: 5 }), 'permiso', basico],
    [cuerpo({ es_credito: true, cliente_id: 'rosa' }), 'permiso', basico],
  ];
  for (const [venta, palabra, quien] of casos) {
    const respuesta = await pide('POST', 'ventas', venta, quien);
    const { message } = respuesta.json();
    assert.ok(respuesta.statusCode >= 400 && message.includes(palabra), `${palabra}: ${message}`);
    const primera = MARCAS.find((marca) => message.includes(marca));
    assert.equal(primera, MARCAS.includes(palabra) ? palabra : undefined, message);
  }

  const [turno] = turnos(db).todas();
  turnos(db).guardar({ ...turno!, fecha_apertura: '2026-01-01T18:00:00Z' });
  assert.match((await pide('POST', 'ventas', cuerpo())).json().message, /día anterior/);
});

test('a cash sale is confirmed only against the open shift of its own branch', async () => {
  const { vende, pasa, abrirCaja, stock } = await mostrador();
  const otra = await abrirCaja('s2');
  const venta = await vende();
  for (const turno_caja_id of [null, otra.id, 'inventado']) {
    assert.equal((await pasa(venta, 'confirmar', { turno_caja_id })).statusCode, 409);
  }
  assert.equal(await stock('martillo'), 10);
  const tarjeta = await vende({ forma_pago_sat: '04' });
  assert.equal((await pasa(tarjeta, 'confirmar', { turno_caja_id: null })).statusCode, 200);
});

test('cancelling gives back what was taken, a draft nothing, a paid sale is not cancelled', async () => {
  const { vende, pasa, cobra, stock } = await mostrador();
  await pasa(await vende({}, { cantidad: 4 }), 'cancelar');
  assert.equal(await stock('martillo'), 10);
  const venta = await vende({}, { cantidad: 4 });
  await pasa(venta, 'confirmar');
  for (let vez = 0; vez < 2; vez++) {
    assert.equal((await pasa(venta, 'cancelar')).json().venta.estado, 'cancelada');
    assert.equal(await stock('martillo'), 10);
  }
  assert.equal((await pasa(venta, 'confirmar')).statusCode, 409);
  assert.equal((await pasa(await cobra(), 'cancelar')).statusCode, 409);
});

test('a return gives back goods and cash, part by part, never more than was sold', async () => {
  const { vende, pasa, cobra, stock, pide, turno } = await mostrador();
  const venta = await cobra({}, { cantidad: 3, precio_unitario: 33.33 });
  const devuelve = (cantidad: number, motivo = 'Roto') =>
    pasa(venta, 'devolver', { motivo, lineas: [{ venta_detalle_id: venta.lineas[0]!.id, cantidad }] });

  assert.equal((await devuelve(1, ' ')).statusCode, 400);
  assert.equal((await devuelve(3.5)).statusCode, 400);
  assert.equal((await devuelve(0)).statusCode, 400);
  const parcial = (await devuelve(1)).json().venta;
  assert.deepEqual([parcial.estado, parcial.lineas[0].cantidad_devuelta], ['parcialmente_devuelta', 1]);
  assert.equal((await devuelve(2.5)).statusCode, 400);
  assert.equal((await devuelve(2 + 1e-10)).json().venta.estado, 'devuelta');
  assert.equal((await devuelve(1)).statusCode, 409);
  assert.equal((await pasa(await vende(), 'devolver', { motivo: 'x', lineas: [] })).statusCode, 409);
  assert.equal(await stock('martillo'), 10);

  const { turno: cerrado } = (await pide('PATCH', `caja/${turno.id}/cerrar`, { monto_cierre: 500 })).json();
  assert.equal(cerrado.diferencia, 0);
});

test('goods sold by weight come back to the gram', async () => {
  const { cobra, pasa, stock } = await mostrador();
  const venta = await cobra({}, { cantidad: 1 });
  const devuelve = async (cantidad: number) => {
    const lineas = [{ venta_detalle_id: venta.lineas[0]!.id, cantidad }];
    return (await pasa(venta, 'devolver', { motivo: 'Sobró', lineas })).json().venta?.estado;
  };
  assert.equal(await devuelve(0.125), 'parcialmente_devuelta');
  assert.equal(await devuelve(0.002), 'parcialmente_devuelta');
  assert.equal(await stock('martillo'), 9.127);
  assert.equal(await devuelve(0.88), undefined);
  assert.equal(await devuelve(0.87), 'devuelta');
  assert.equal(await stock('martillo'), 10);
});

test('a sale in dollars counts in the drawer at the day’s rate, and so do its returns', async () => {
  const { cobra, pasa, pide, turno } = await mostrador();
  await pide('POST', 'tipo-cambio/upsert', { moneda_orig: 'MXN', moneda_dest: 'USD', tasa: 17 });
  const { total } = await cobra({ moneda: 'USD' }, { precio_unitario: 10 });
  assert.equal(total, 11.6);
  await pide('POST', 'tipo-cambio/upsert', { moneda_orig: 'MXN', moneda_dest: 'USD', tasa: 17.1234 });
  const devuelta = await cobra({ moneda: 'USD' }, { cantidad: 3, precio_unitario: 1.01 });
  const lineas = [{ venta_detalle_id: devuelta.lineas[0]!.id, cantidad: 1 }];
  for (let vez = 0; vez < 3; vez++) await pasa(devuelta, 'devolver', { motivo: 'Roto', lineas });
  const cierre = await pide('PATCH', `caja/${turno.id}/cerrar`, { monto_cierre: 697.2 });
  assert.equal(cierre.json().turno.diferencia, 0);
});

test('products are found by words or code, a whole code and favourites first', async () => {
  const { pide, producto } = await mostrador();
  producto('bolsa', 'Clavo 7501234567893-B para martillo', 5, 1);
  const busca = async (q: string) => {
    const { productos, total } = (
      await pide('GET', `ventas/productos-paginados/s1?page=0&pageSize=2&q=${encodeURIComponent(q)}`)
    ).json();
    return [total, ...productos.map((uno: { id: string }) => uno.id)];
  };
  assert.deepEqual(await busca(' una MARTILLO '), [1, 'martillo']);
  assert.deepEqual(await busca('7501234567893'), [2, 'martillo', 'bolsa']);
  assert.deepEqual(await busca(''), [3, 'bolsa', 'martillo']);
  assert.deepEqual((await pide('POST', 'ventas/productos/taladro/favorito', {})).json(), {
    es_favorito: true,
  });
  assert.deepEqual(await busca(''), [3, 'taladro', 'bolsa']);
  assert.deepEqual(await busca('%'), [0]);
});

test('a collaborator sees and sells in his branches only, another company nothing', async () => {
  const { pide, entra, vende, cuerpo } = await mostrador();
  const venta = await vende();
  const permisos = ['ventas.ver', 'ventas.crear'];
  const norte = entra({ nombre_usuario: 'norte', role: 'SECONDARY', sucursales: ['s2'], permisos });
  const ajena = entra({ nombre_usuario: 'ajena', empresa_id: 'e2' });
  const lista = async (quien?: string, filtro = '') =>
    (await pide('GET', `ventas${filtro}`, undefined, quien)).json().ventas.length;
  assert.deepEqual([await lista(), await lista(norte), await lista(ajena)], [1, 0, 0]);
  assert.equal(await lista(undefined, '?estado=pagada'), 0);
  const periodos = [
    'fecha_fin=2020-01-01',
    'fecha_fin=0002-01-01',
    'fecha_inicio=0002-01-01&fecha_fin=9999-12-31',
  ];
  assert.deepEqual(await Promise.all(periodos.map((uno) => lista(undefined, `?${uno}`))), [0, 0, 1]);
  for (const quien of [norte, ajena]) {
    assert.equal((await pide('GET', `ventas/${venta.id}`, undefined, quien)).statusCode, 404);
    assert.equal((await pide('POST', 'ventas', cuerpo(), quien)).statusCode, 404);
  }
});

test('drafts wait on the start screen until they are confirmed', async () => {
  const { vende, pasa, pide } = await mostrador();
  const [primera] = [await vende({ cliente_id: 'rosa' }), await vende()];
  const espera = async () => (await pide('GET', 'inicio/resumen')).json().ventas_borrador;
  const { total, registros } = await espera();
  assert.deepEqual(
    [total, registros[1].cliente_nombre, registros[1].sucursal_nombre],
    [2, 'Cliente rosa', 'Centro'],
  );
  await pasa(primera!, 'confirmar');
  assert.equal((await espera()).total, 1);
});

test('the receipt goes to the address given, sent by somebody known, within limits', async () => {
  const { vende, pide, entra, buzon } = await mostrador();
  const venta = await vende({ monto_recibido: 200 });
  assert.equal((await pide('POST', `ventas/${venta.id}/enviar-ticket`, {})).statusCode, 400);
  await pide('POST', `ventas/${venta.id}/enviar-ticket`, { email: 'rosa@ejemplo.mx' });
  assert.equal(buzon.cartas[0]!.para, 'rosa@ejemplo.mx');
  assert.match(buzon.cartas[0]!.texto, /TOTAL: \$116\.00[^]*Cambio: \$84\.00/);

  const luis = (correo_verificado: boolean) =>
    entra({ id: 'luis', role: 'SECONDARY', permisos: ['ventas.ver'], sucursales: ['s1'], correo_verificado });
  const envia = (como: string) => pide('POST', `ventas/${venta.id}/enviar-ticket`, { email: 'a@b.mx' }, como);
  const sinProbar = await envia(luis(false));
  assert.deepEqual([sinProbar.statusCode, /verifica el tuyo/.test(sinProbar.json().message)], [403, true]);
  const cajero = luis(true);
  const estados = [];
  for (let i = 0; i < 31; i++) estados.push((await envia(cajero)).statusCode);
  assert.deepEqual([estados.indexOf(429), buzon.cartas.length], [30, 31]);
});
