import assert from 'node:assert/strict';
import { test } from 'node:test';
import { servidorDePrueba } from '../pruebas.ts';

const ids = (respuesta: { json(): { sucursales: { id: string }[] } }) =>
  respuesta.json().sucursales.map((sucursal) => sucursal.id);

test('everyone works in the switched-on branches that are his', async () => {
  const { pide, entra } = servidorDePrueba();
  const luis = entra({ id: 'luis', role: 'SECONDARY', sucursales: ['s2'] });
  assert.deepEqual(ids(await pide('GET', 'sucursal/mis-sucursales')), ['s1', 's2']);
  assert.deepEqual(ids(await pide('GET', 'sucursal/mis-sucursales', undefined, luis)), ['s2']);

  await pide('PATCH', 'sucursal/toggle/s2', {});
  assert.deepEqual(ids(await pide('GET', 'sucursal/mis-sucursales')), ['s1']);
  assert.deepEqual(ids(await pide('GET', 'sucursal/mis-sucursales', undefined, luis)), []);
  assert.deepEqual(ids(await pide('GET', 'sucursal/all')), ['s1', 's2']);
});

test('an edit keeps what a branch never changes, and a branch in use stays', async () => {
  const { pide, entra } = servidorDePrueba();
  const alta = { empresa_id: 'e1', nombre: 'Sur', clave: 'S-3', moneda: 'USD', ciudad: 'Puebla' };
  const { sucursal } = (await pide('POST', 'sucursal/create', alta)).json();
  assert.equal((await pide('POST', 'sucursal/create', { ...alta, moneda: 'ZZZ' })).statusCode, 400);
  const cambios = { nombre: 'Sur 2', timezone: '', moneda: 'EUR', clave: 'X', activo: false };
  const editada = await pide('PUT', `sucursal/update/${sucursal.id}`, cambios);
  assert.deepEqual(editada.json().sucursal, { ...sucursal, nombre: 'Sur 2' });

  entra({ id: 'luis', role: 'SECONDARY', sucursales: ['s1'] });
  assert.equal((await pide('DELETE', 'sucursal/delete/s1')).statusCode, 409);
  assert.equal((await pide('DELETE', `sucursal/delete/${sucursal.id}`)).statusCode, 200);
  assert.equal((await pide('GET', `sucursal/${sucursal.id}`)).statusCode, 404);
});

test('bad data, missing rights and other companies are refused', async () => {
  const { pide, entra } = servidorDePrueba();
  const ajena = entra({ id: 'ajena', empresa_id: 'e2' });
  const luis = entra({ id: 'luis', role: 'SECONDARY', permisos: ['suc.ver'] });
  const casos: [string | undefined, 'POST' | 'PUT' | 'GET' | 'PATCH', string, object | undefined, number][] =
    [
      [undefined, 'POST', 'create', { nombre: '  ' }, 400],
      [undefined, 'POST', 'create', { nombre: 'Sur', codigo_postal: '123' }, 400],
      [undefined, 'POST', 'create', { nombre: 'Sur', timezone: 'Luna/Mar' }, 400],
      [undefined, 'POST', 'create', { nombre: 'Sur', empresa_id: 'e2' }, 404],
      [luis, 'POST', 'create', { nombre: 'Sur' }, 403],
      [luis, 'PATCH', 'toggle/s1', {}, 403],
      [ajena, 'PUT', 'update/s1', { nombre: 'Mía' }, 404],
      [ajena, 'GET', 's1', undefined, 404],
      [ajena, 'GET', 'byEmpresa/e1', undefined, 404],
    ];
  for (const [quien, metodo, ruta, cuerpo, estado] of casos)
    assert.equal((await pide(metodo, `sucursal/${ruta}`, cuerpo, quien)).statusCode, estado, ruta);
});
