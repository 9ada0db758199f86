import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CONFIG_INICIAL } from '../../src/app/settings/data/config-notificaciones.ts';
import { mostrador } from '../ventas/pruebas.ts';

test('a branch has one open shift, and withdrawals lower what is expected in the drawer', async () => {
  const { pide, turno, cobra } = await mostrador();
  const abre = (monto_apertura: number | null, sucursal_id = 's1') =>
    pide('POST', 'caja/abrir', { sucursal_id, monto_apertura });
  const segundo = await abre(100);
  assert.deepEqual([segundo.statusCode, segundo.json().turno_id], [409, turno.id]);
  assert.equal((await abre(null, 's2')).statusCode, 400);
  assert.equal((await abre(-1, 's2')).statusCode, 400);
  const dobles = await Promise.all([abre(0, 's2'), abre(0, 's2')]);
  assert.deepEqual(dobles.map(({ statusCode }) => statusCode).sort(), [200, 409]);

  await cobra({ monto_recibido: 1000 });
  const retira = async (monto: number) =>
    (await pide('POST', `caja/${turno.id}/retiros`, { monto, motivo: 'Caja fuerte' })).statusCode;
  assert.deepEqual([await retira(0), await retira(616.01), await retira(600)], [400, 409, 200]);
  assert.equal((await pide('GET', `caja/${turno.id}/retiros`)).json().retiros[0].monto, 600);

  assert.equal((await pide('PATCH', `caja/${turno.id}/cerrar`, { monto_cierre: null })).statusCode, 400);
  const { turno: cerrado } = (await pide('PATCH', `caja/${turno.id}/cerrar`, { monto_cierre: 20 })).json();
  assert.deepEqual([cerrado.monto_esperado, cerrado.diferencia, cerrado.estado], [16, 4, 'cerrado']);
  assert.equal((await pide('PATCH', `caja/${turno.id}/cerrar`, { monto_cierre: 20 })).statusCode, 409);
  assert.equal((await pide('GET', 'caja/activo?sucursal_id=s1')).json().turno, null);
  const { sucursales } = (await pide('GET', 'caja/mis-sucursales-con-turno')).json();
  assert.deepEqual(
    sucursales.map(({ id }: { id: string }) => id),
    ['s2'],
  );
});

test('differences are for those who may see them', async () => {
  const { pide, turno, entra } = await mostrador();
  await pide('PATCH', `caja/${turno.id}/cerrar`, { monto_cierre: 400 });
  const cajero = entra({
    nombre_usuario: 'luis',
    role: 'SECONDARY',
    sucursales: ['s1'],
    permisos: ['caja.ver', 'caja.abrir', 'caja.cerrar'],
  });
  const diferencia = async (quien?: string) =>
    (await pide('GET', 'caja/turnos/s1', undefined, quien)).json().turnos[0].diferencia;
  assert.deepEqual([await diferencia(), await diferencia(cajero)], [-100, null]);
  const suyo = await pide('POST', 'caja/abrir', { sucursal_id: 's1', monto_apertura: 50 }, cajero);
  const cierre = await pide('PATCH', `caja/${suyo.json().turno.id}/cerrar`, { monto_cierre: 40 }, cajero);
  assert.deepEqual([cierre.json().turno.diferencia, await diferencia()], [null, -10]);
  assert.equal((await pide('GET', 'caja/turnos/s2', undefined, cajero)).statusCode, 404);
});

test('a closed shift is reported to those who may see its difference, by the ways they chose', async () => {
  const { pide, turno, entra, buzon } = await mostrador();
  const persona = (id: string, permisos: string[], sucursales = ['s1']) =>
    entra({ id, nombre_usuario: id, role: 'SECONDARY', permisos, sucursales });
  persona('cajero', ['caja.ver']);
  persona('lejana', ['caja.diferencia.ver'], ['s2']);
  const gerente = persona('gerente', ['caja.diferencia.ver']);
  const config = { ...CONFIG_INICIAL, notif_cierre_caja_sms: false };
  await pide('PUT', 'notif-config', config, gerente);
  buzon.cartas.length = 0;

  await pide('PATCH', `caja/${turno.id}/cerrar`, { monto_cierre: 400 });
  assert.deepEqual(
    buzon.cartas.map(({ para }) => para),
    ['u-duena@ejemplo.mx', '+52 5512345678', 'gerente@ejemplo.mx'],
  );
  assert.match(buzon.cartas[0]!.texto, /Diferencia: -\$100\.00/);
});
