import assert from 'node:assert/strict';
import { test } from 'node:test';
import { servidorDePrueba } from '../pruebas.ts';

function conGoogle() {
  const servidor = servidorDePrueba();
  const { app, buzon } = servidor;
  const enviar = (datos: Record<string, string>, vinculo = '', sitio = 'same-origin') =>
    app.inject({
      method: 'POST',
      url: `/pos_server/auth/google?vinculo=${vinculo}`,
      headers: { 'content-type': 'application/x-www-form-urlencoded', 'sec-fetch-site': sitio },
      payload: String(new URLSearchParams(datos)),
    });
  const destino = async (datos: Record<string, string>, vinculo?: string, sitio?: string) => {
    const respuesta = await enviar(datos, vinculo, sitio);
    const { pathname, searchParams } = new URL(respuesta.headers.location!, 'http://localhost');
    assert.equal(pathname, '/auth/google/callback');
    return Object.fromEntries(searchParams);
  };
  /** The whole way through: the address, then the code of its letter. */
  const entrar = async (correo: string, vinculo?: string) => {
    await enviar({ correo }, vinculo);
    return destino({ correo, code: /\d{6}/.exec(buzon.cartas.at(-1)!.texto)![0] }, vinculo);
  };
  return { ...servidor, enviar, destino, entrar };
}

test('Google signs in whoever holds the address, and opens an account for a new one', async () => {
  const { entra, pide, entrar } = conGoogle();
  const sesion = entra({ id: 'ana', nombre_usuario: 'ana', correo: 'ana@gmail.example' });
  assert.deepEqual((await pide('GET', 'auth/google/estado', undefined, sesion)).json(), {
    conectado: false,
    google_email: null,
  });
  const conocida = await entrar('Ana@gmail.example');
  assert.deepEqual([conocida['user'], conocida['onboarding_step']], ['ana', 'COMPLETED']);
  const estado = () => pide('GET', 'auth/google/estado', undefined, conocida['token']);
  assert.deepEqual((await estado()).json(), { conectado: true, google_email: 'ana@gmail.example' });
  await pide('POST', 'auth/google/desconectar', {}, conocida['token']);
  assert.equal((await estado()).json().conectado, false);

  const nueva = await entrar('nueva@gmail.example');
  assert.equal(nueva['onboarding_step'], 'VERIFY_CONTACT');
  const { user } = (await pide('GET', `auth/getOneUser/${nueva['user']}`, undefined, nueva['token'])).json();
  assert.deepEqual([user.role, user.correo_verificado, user.telefono], ['PRIMARY', true, '']);
});

test('Google refusals carry their reason back', async () => {
  const { entra, destino, entrar, enviar } = conGoogle();
  const correo = 'x@gmail.example';
  assert.deepEqual(await destino({ correo: '', accion: 'cancelar' }), { google_error: 'cancelado' });
  assert.deepEqual(await destino({ correo, accion: 'sin_codigo' }), { google_error: 'correo_no_verificado' });

  entra({ id: 'a', nombre_usuario: 'a', correo: 'a@gmail.example', correo_verificado: false });
  entra({ id: 'b', nombre_usuario: 'b', correo: 'b@gmail.example', google_email: 'otra@gmail.example' });
  entra({ id: 'op', nombre_usuario: 'op', correo: 'op@gmail.example', es_superadmin: true });
  for (const [quien, google_error] of [
    ['a', 'correo_pendiente_verificar'],
    ['b', 'correo_ya_vinculado'],
    ['op', 'no_disponible'],
  ] as const)
    assert.deepEqual(await entrar(`${quien}@gmail.example`), { google_error });

  const sinLetra = await enviar({ correo: '"><script>@x', code: '123456' });
  assert.equal(sinLetra.statusCode, 200);
  assert.doesNotMatch(sinLetra.body, /<script/);
  assert.match(String(sinLetra.headers['content-security-policy']), /default-src 'none'; style-src 'nonce-/);
});

test('a signed-in user links any Google account of his that nobody else comes in with', async () => {
  const { entra, pide, entrar, destino } = conGoogle();
  const ana = entra({ id: 'ana', nombre_usuario: 'ana', correo: 'ana@uno.example' });
  entra({ id: 'b', nombre_usuario: 'b', correo: 'b@gmail.example' });
  const vinculo = async () => (await pide('POST', 'auth/google/vincular', {}, ana)).json().vinculo as string;

  const ajeno = { google_error: 'correo_ya_vinculado' };
  assert.deepEqual(await entrar('b@gmail.example', await vinculo()), ajeno);
  const marca = await vinculo();
  assert.equal((await entrar('ana.personal@gmail.example', marca))['user'], 'ana');
  const estado = { conectado: true, google_email: 'ana.personal@gmail.example' };
  assert.deepEqual((await pide('GET', 'auth/google/estado', undefined, ana)).json(), estado);

  const vencido = { google_error: 'vinculo_vencido' };
  const correo = 'otra@gmail.example';
  assert.deepEqual(await destino({ correo }, marca), vencido, 'a mark serves once');
  assert.deepEqual(await destino({ correo }, await vinculo(), 'cross-site'), vencido);
});
