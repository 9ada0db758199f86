import assert from 'node:assert/strict';
import { test } from 'node:test';
import { diaLocal, entreDias, inicioDelDia } from '../fechas.ts';
import { servidorDePrueba } from '../pruebas.ts';

const usd = (tasa: number, fecha?: string) => ({ moneda_orig: 'MXN', moneda_dest: 'USD', tasa, fecha });

test('a rate replaces the one of its pair and date, and holds today', async () => {
  const { pide, entra } = servidorDePrueba();
  const primera = (await pide('POST', 'tipo-cambio/upsert', usd(17))).json().tasa;
  const segunda = (await pide('POST', 'tipo-cambio/upsert', usd(18))).json().tasa;
  assert.equal(segunda.id, primera.id);
  await pide('POST', 'tipo-cambio/upsert', usd(12, '2020-05-01'));

  const tasas = async (query = '') => (await pide('GET', `tipo-cambio${query}`)).json().tasas;
  assert.deepEqual(
    (await tasas()).map((una: { tasa: number }) => una.tasa),
    [18],
  );
  assert.equal((await tasas('?fecha=2020-05-01'))[0].tasa, 12);

  const ajena = entra({ nombre_usuario: 'ajena', empresa_id: 'e2' });
  assert.deepEqual((await pide('GET', 'tipo-cambio', undefined, ajena)).json().tasas, []);
  assert.equal((await pide('DELETE', `tipo-cambio/${segunda.id}`, undefined, ajena)).statusCode, 404);
  const cajero = entra({ nombre_usuario: 'cajero', role: 'SECONDARY' });
  assert.equal((await pide('POST', 'tipo-cambio/upsert', usd(1), cajero)).statusCode, 403);
  assert.equal((await pide('POST', 'tipo-cambio/upsert', usd(0))).statusCode, 400);
});

test('a day is the day of its place', () => {
  assert.equal(diaLocal('2026-03-02T05:30:00Z', 'America/Mexico_City'), '2026-03-01');
  assert.equal(inicioDelDia('2026-03-02', 'America/Mexico_City').toISOString(), '2026-03-02T06:00:00.000Z');
  assert.equal(inicioDelDia('2026-07-02', 'America/Tijuana').toISOString(), '2026-07-02T07:00:00.000Z');
  assert.deepEqual(entreDias('2026-03-02', '2026-03-02', 'America/Mexico_City'), [
    '2026-03-02T06:00:00.000Z',
    '2026-03-03T05:59:59.999Z',
  ]);
});
