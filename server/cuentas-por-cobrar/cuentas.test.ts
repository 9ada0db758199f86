import assert from 'node:assert/strict';
import { test } from 'node:test';
import { mostrador } from '../ventas/pruebas.ts';

test('a sale on credit is owed, paid off in parts and then a paid sale', async () => {
  const { vende, pasa, pide, turno, entra } = await mostrador();
  const venta = await vende({ es_credito: true, cliente_id: 'rosa' }, { cantidad: 5 });
  await pasa(venta, 'confirmar');
  assert.equal((await pasa(venta, 'pagar')).statusCode, 409);

  const ruta = `cuentas-por-cobrar/venta/${venta.id}`;
  const cuenta = async () => (await pide('GET', ruta)).json();
  const abona = async (monto: number, forma_pago_sat = '01') =>
    (await pide('POST', `${ruta}/abonos`, { monto, forma_pago_sat })).statusCode;
  assert.equal((await cuenta()).cuenta.saldo_pendiente, 580);
  assert.match((await cuenta()).cuenta.fecha_vencimiento, /^\d{4}-\d\d-\d\d$/);
  const saldo = (await pide('GET', 'cuentas-por-cobrar/cliente/rosa/saldo')).json().saldos;
  assert.deepEqual(
    saldo.map((uno: { moneda: string; saldo_pendiente: number }) => [uno.moneda, uno.saldo_pendiente]),
    [['MXN', 580]],
  );

  for (const monto of [0, -5, 580.02]) assert.equal(await abona(monto), 400);
  assert.equal(await abona(10, ''), 400);
  assert.equal(await abona(180), 200);
  assert.equal((await pasa(venta, 'cancelar')).statusCode, 409);
  const { resumen, documentos } = (await pide('GET', 'cuentas-por-cobrar/reporte')).json();
  assert.deepEqual(
    [resumen[0].nombre, resumen[0].saldo_pendiente, documentos.length],
    ['Cliente rosa', 400, 1],
  );

  const norte = entra({ id: 'norte', role: 'SECONDARY', sucursales: ['s2'], permisos: ['cxc.ver'] });
  const ajeno = (await pide('GET', 'cuentas-por-cobrar/reporte', undefined, norte)).json();
  assert.deepEqual(ajeno, { resumen: [], documentos: [] });

  assert.equal(await abona(400.01, '03'), 200);
  assert.equal(await abona(0.01), 400);
  assert.deepEqual([(await cuenta()).cuenta.saldo_pendiente, (await cuenta()).abonos.length], [0, 2]);
  assert.equal((await pide('GET', `ventas/${venta.id}`)).json().venta.estado, 'pagada');
  const { abonos } = (await pide('GET', 'cuentas-por-cobrar/reporte/abonos')).json();
  assert.deepEqual(abonos.map((uno: { monto: number }) => uno.monto).sort(), [180, 400]);

  const cierre = await pide('PATCH', `caja/${turno.id}/cerrar`, { monto_cierre: 680 });
  assert.equal(cierre.json().turno.diferencia, 0);
});

test('returning part of a credit sale lowers the debt, and the rest can still be paid', async () => {
  const { vende, pasa, pide } = await mostrador();
  const venta = await vende({ es_credito: true, cliente_id: 'rosa' }, { cantidad: 5 });
  await pasa(venta, 'confirmar');
  const lineas = [{ venta_detalle_id: venta.lineas[0]!.id, cantidad: 2 }];
  await pasa(venta, 'devolver', { motivo: 'Sobraron', lineas });
  const ruta = `cuentas-por-cobrar/venta/${venta.id}`;
  assert.equal((await pide('GET', ruta)).json().cuenta.saldo_pendiente, 348);
  await pide('POST', `${ruta}/abonos`, { monto: 348, forma_pago_sat: '03' });
  assert.equal((await pide('GET', `ventas/${venta.id}`)).json().venta.estado, 'parcialmente_devuelta');
});

test('returns hand back no more cash than came in', async () => {
  const { vende, pasa, pide, turno } = await mostrador();
  const venta = await vende({ es_credito: true, cliente_id: 'rosa' }, { cantidad: 5 });
  await pasa(venta, 'confirmar');
  for (const [monto, forma_pago_sat] of [
    [150, '01'],
    [430, '03'],
  ] as const)
    await pide('POST', `cuentas-por-cobrar/venta/${venta.id}/abonos`, { monto, forma_pago_sat });
  const lineas = [{ venta_detalle_id: venta.lineas[0]!.id, cantidad: 1 }];
  for (let vez = 0; vez < 3; vez++) await pasa(venta, 'devolver', { motivo: 'Sobraron', lineas });
  const cierre = await pide('PATCH', `caja/${turno.id}/cerrar`, { monto_cierre: 500 });
  assert.equal(cierre.json().turno.diferencia, 0);
});

test('a customer has one credit for each currency and one block', async () => {
  const { pide } = await mostrador();
  const agrega = async (datos: object) => (await pide('POST', 'cliente/rosa/credito', datos)).statusCode;
  assert.equal(await agrega({ tipo: 'vigente', moneda: 'MXN', limite_credito: 50 }), 409);
  assert.equal(await agrega({ tipo: 'vigente', moneda: 'USD', limite_credito: 0 }), 400);
  assert.equal(await agrega({ tipo: 'vigente', moneda: 'USD', limite_credito: 50 }), 200);
  assert.equal(await agrega({ tipo: 'contado', limite_credito: 0 }), 400);
  assert.equal(await agrega({ tipo: 'bloqueado', limite_credito: 0 }), 200);
  assert.equal(await agrega({ tipo: 'bloqueado', limite_credito: 0 }), 409);
  const limite = await pide('PATCH', 'cliente/rosa/credito/rosa-0/limite', { limite_credito: -1 });
  assert.equal(limite.statusCode, 400);
  assert.equal((await pide('PATCH', 'cliente/rosa/credito/rosa-0', { tipo: 'suspendido' })).statusCode, 200);
});

test('a limit counts what is still owed in its currency, to the cent', async () => {
  const { vende, pasa, pide, cuerpo } = await mostrador();
  await pide('POST', 'tipo-cambio/upsert', { moneda_orig: 'MXN', moneda_dest: 'USD', tasa: 17 });
  await pide('POST', 'cliente/rosa/credito', { tipo: 'vigente', moneda: 'USD', limite_credito: 900 });
  const servicio = (precio_unitario: number) => ({
    tipo: 'servicio' as const,
    inventario_id: undefined,
    nombre: 'Corte',
    iva_pct: 0,
    precio_unitario,
  });
  const credito = { es_credito: true, cliente_id: 'rosa' };
  const fia = async (monto: number, cambios = {}) => {
    const venta = await vende({ ...credito, ...cambios }, servicio(monto));
    await pasa(venta, 'confirmar');
    return venta;
  };
  const pagada = await fia(600);
  await pide('POST', `cuentas-por-cobrar/venta/${pagada.id}/abonos`, { monto: 600, forma_pago_sat: '03' });
  await pasa(await fia(300), 'cancelar');
  await fia(500, { moneda: 'USD' });

  const unCentavoMas = await pide('POST', 'ventas', cuerpo(credito, servicio(1000.01)));
  assert.equal(unCentavoMas.statusCode, 409);
  await fia(1000);
  const { saldos } = (await pide('GET', 'cuentas-por-cobrar/cliente/rosa/saldo')).json();
  assert.deepEqual(
    saldos.map((uno: { saldo_pendiente: number }) => uno.saldo_pendiente),
    [1000, 500],
  );
});
