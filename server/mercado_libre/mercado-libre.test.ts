import assert from 'node:assert/strict';
import { test } from 'node:test';
import { sigueNombrado } from '../db/referencias.ts';
import { servidorDePrueba } from '../pruebas.ts';

test('a marketplace account is linked in a window that answers the one that opened it', async () => {
  const { app, db, pide, entra } = servidorDePrueba();
  const cuenta = async () => (await pide('GET', 'mercado_libre/cuenta')).json().cuenta;
  assert.equal((await pide('GET', 'mercado_libre/oauth/connect')).statusCode, 409, 'no app yet');
  const credenciales = { client_id: ' 123 ', client_secret: ' muy-secreto ' };
  const estado = { configurado: true, client_id: '123' };
  assert.deepEqual((await pide('PUT', 'mercado_libre/credenciales-app', credenciales)).json(), estado);
  assert.equal(sigueNombrado(db, 'e1', 'muy-secreto', []), false);

  const visita = async (datos: Record<string, string>, url?: string) => {
    url ??= (await pide('GET', 'mercado_libre/oauth/connect')).json().url as string;
    const respuesta = await app.inject({
      method: 'POST',
      url: url.replace(/^http:\/\/[^/]+/, ''),
      headers: { 'content-type': 'application/x-www-form-urlencoded' },
      payload: new URLSearchParams(datos).toString(),
    });
    return { url, respuesta };
  };
  await visita({ accion: 'cancelar', apodo: '' });
  assert.equal(await cuenta(), null);
  const { url, respuesta } = await visita({ apodo: 'HERRADURA_MX' });
  assert.match(respuesta.body, /opener\?\.postMessage\(\{"tipo":"mercadolibre-oauth"\}, location\.origin\)/);
  assert.equal(respuesta.headers['cross-origin-opener-policy'], 'unsafe-none');
  assert.partialDeepStrictEqual(await cuenta(), { estado: 'activo', nickname: 'HERRADURA_MX' });
  await visita({ apodo: 'OTRA' }, url);
  assert.equal((await cuenta()).nickname, 'HERRADURA_MX', 'an address serves once');

  const ajena = entra({ id: 'ajena', empresa_id: 'e2' });
  assert.equal((await pide('GET', 'mercado_libre/cuenta', undefined, ajena)).json().cuenta, null);
  const mira = entra({ id: 'luis', role: 'SECONDARY', permisos: ['config.integraciones.mercadolibre.ver'] });
  assert.equal((await pide('POST', 'mercado_libre/oauth/disconnect', {}, mira)).statusCode, 403);
  await pide('POST', 'mercado_libre/oauth/disconnect', {});
  assert.equal(await cuenta(), null);
});

test('a company searches through its own account or the one of the platform', async () => {
  const { db, pide } = servidorDePrueba();
  const deFabrica = { conectado: false, conectado_at: null, usando_default: true };
  assert.deepEqual((await pide('GET', 'apify/estado')).json(), deFabrica);
  assert.equal((await pide('PUT', 'apify/token', { api_token: '  ' })).statusCode, 400);
  const propia = { conectado: true, usando_default: false };
  assert.partialDeepStrictEqual(
    (await pide('PUT', 'apify/token', { api_token: 'tok-secreto' })).json(),
    propia,
  );
  assert.equal(sigueNombrado(db, 'e1', 'tok-secreto', []), false);
  await pide('POST', 'apify/desconectar', {});
  assert.deepEqual((await pide('GET', 'apify/estado')).json(), deFabrica);
});
