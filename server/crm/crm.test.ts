/*
 * Checks that a CRM link greets its user on the first visit, is refused on the second, and cannot
 * be asked for without a session.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { servidorDePrueba } from '../pruebas.ts';

test('the link into the CRM opens once, for whom it was made', async () => {
  const { app, pide } = servidorDePrueba();
  const { url } = (await pide('POST', 'crm/sso', {})).json();
  // The host is taken off because the request is injected into the app by its path.
  const entrada = url.replace('http://localhost', '');
  const primera = await app.inject(entrada);
  assert.equal(primera.statusCode, 200);
  assert.match(primera.body, /Hola, duena/);
  assert.equal((await app.inject(entrada)).statusCode, 403);
  assert.equal((await pide('POST', 'crm/sso', {}, null)).statusCode, 401);
});
