import assert from 'node:assert/strict';
import { test } from 'node:test';
import { servidorDePrueba } from '../pruebas.ts';

function conGoogle() {
  const servidor = servidorDePrueba();
  const { app, buzon } = servidor;
  const enviar = (datos: Record<string, string>) =>
    app.inject({
      method: 'POST',
      url: '/pos_server/auth/google',
      headers: { 'content-type': 'application/x-www-form-urlencoded' },
      payload: String(new URLSearchParams(datos)),
    });
  const destino = async (datos: Record<string, string>) => {
    const { pathname, searchParams } = new URL((await enviar(datos)).headers.location!, 'http://localhost');
    assert.equal(pathname, '/auth/google/callback');
    return Object.fromEntries(searchParams);
  };
  /** The whole way through: the address, then the code of its letter. */
  const entrar = async (correo: string) => {
    await enviar({ correo });
    return destino({ correo, code: /\d{6}/.exec(buzon.cartas.at(-1)!.texto)![0] });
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
