import assert from 'node:assert/strict';
import { test } from 'node:test';
import { servidorDePrueba } from '../pruebas.ts';

test('units and SAT keys are found by any word, without accents', async () => {
  const { pide } = servidorDePrueba();
  const unidades = async (q: string) =>
    (await pide('GET', `catalogos/unidades-medida?buscar=1&limite=3&q=${encodeURIComponent(q)}`)).json()
      .unidades;
  assert.equal((await unidades('PZA'))[0].nombre, 'Pieza');
  assert.equal((await unidades('')).length, 3);
  assert.ok((await pide('GET', 'catalogos/unidades-medida')).json().unidades.length > 30);

  const claves = async (q: string) =>
    (await pide('GET', `catalogos-din/clave_prod_serv/opciones?q=${encodeURIComponent(q)}`)).json().opciones;
  assert.deepEqual(await claves('martillo una'), [{ id: '27111618', texto: 'Martillo de garra' }]);
  assert.equal((await claves('27111602 — Martillos'))[0].id, '27111602');
  assert.equal((await pide('GET', 'catalogos-din/otro/opciones')).statusCode, 404);

  const [catalogo] = (await pide('GET', 'meta/catalogos')).json().catalogos;
  const pagina = await pide(
    'GET',
    `catalogos-din/${catalogo.codigo}/registros?buscar=martillo&tam=2&dir=desc`,
  );
  const { registros, total, campos } = pagina.json();
  assert.deepEqual([registros.length, registros[0].clave, campos[0].nombre_fisico], [2, '27112705', 'clave']);
  assert.ok(total > 4);
});

test('the SAT lists begin with what the customer form takes for a company', async () => {
  const { pide } = servidorDePrueba();
  const { formas } = (await pide('GET', 'catalogos-sat/formas-pago')).json();
  assert.deepEqual(formas[0], { clave: '01', descripcion: 'Efectivo' });
  const { regimenes } = (await pide('GET', 'catalogos-sat/regimenes')).json();
  assert.equal(regimenes.find((uno: { aplica_moral: boolean }) => uno.aplica_moral).clave, '601');
});
