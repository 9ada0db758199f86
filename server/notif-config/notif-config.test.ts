import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CONFIG_INICIAL } from '../../src/app/settings/data/config-notificaciones.ts';
import { sigueNombrado } from '../db/referencias.ts';
import { servidorDePrueba } from '../pruebas.ts';

const conServidor = { ...CONFIG_INICIAL, smtp_host: 'smtp.uno.mx', smtp_user: 'ventas@uno.mx' };

test("everybody keeps his own notices, and the mail server's password stays closed", async () => {
  const { db, pide, entra } = servidorDePrueba();
  const luis = entra({ id: 'luis', role: 'SECONDARY' });
  assert.deepEqual((await pide('GET', 'notif-config')).json(), { config: null });

  const config = { ...conServidor, notif_cotizacion_sms: false };
  const guardada = await pide('PUT', 'notif-config', { ...config, smtp_pass: 'muy-secreta' });
  assert.deepEqual(guardada.json(), { config });
  assert.deepEqual((await pide('GET', 'notif-config')).json(), { config });
  assert.deepEqual((await pide('GET', 'notif-config', undefined, luis)).json(), { config: null });
  assert.equal(sigueNombrado(db, 'e1', 'muy-secreta', []), false);

  const sinServidor = { ...CONFIG_INICIAL, usar_smtp_propio: true, smtp_pass: null };
  assert.equal((await pide('PUT', 'notif-config', sinServidor)).statusCode, 400);
});

test('the stored password is used with the server and user it was typed for, and with no other', async () => {
  const { buzon, pide } = servidorDePrueba();
  const prueba = async (cambio: object = {}) =>
    (
      await pide('POST', 'notif-config/test', {
        smtp_host: conServidor.smtp_host,
        smtp_port: 587,
        smtp_secure: false,
        smtp_user: conServidor.smtp_user,
        smtp_pass: '__NGC_LVQRZ__',
        ...cambio,
      })
    ).statusCode;

  assert.equal(await prueba(), 400, 'none is stored');
  await pide('PUT', 'notif-config', { ...conServidor, smtp_pass: 'muy-secreta' });
  await pide('PUT', 'notif-config', { ...conServidor, smtp_pass: null });
  assert.equal(await prueba(), 200, 'saving without a password has kept it');
  assert.equal(await prueba({ smtp_host: 'smtp.ladron.mx' }), 400);
  await pide('PUT', 'notif-config', { ...conServidor, smtp_host: 'smtp.ladron.mx', smtp_pass: null });
  assert.equal(await prueba({ smtp_host: 'smtp.ladron.mx' }), 400);
  assert.equal(await prueba({ smtp_host: 'smtp.ladron.mx', smtp_pass: 'la suya' }), 200);
  assert.doesNotMatch(JSON.stringify(buzon.cartas), /muy-secreta/);
});
