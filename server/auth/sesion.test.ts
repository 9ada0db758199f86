import assert from 'node:assert/strict';
import { test } from 'node:test';
import { servidorDePrueba } from '../pruebas.ts';
import { cifrarAhora } from './password.ts';

const password_hash = cifrarAhora('secreta#1');

test('a session lives from the sign-in to the sign-out', async () => {
  const { entra, pide } = servidorDePrueba();
  entra({ id: 'luis', nombre_usuario: 'Luis', password_hash, role: 'SECONDARY' });

  const entrada = await pide('POST', 'auth/login', { nombre_usuario: 'luis ', password: 'secreta#1' }, null);
  assert.equal(entrada.statusCode, 200);
  const { token, user, onboarding_step } = entrada.json();
  assert.deepEqual([user, onboarding_step], ['luis', 'COMPLETED']);

  const estado = await pide('GET', 'auth/validateAuth', undefined, token);
  assert.deepEqual(estado.json(), {
    onboarding_step: 'COMPLETED',
    zona_horaria: 'America/Mexico_City',
    tutorial_inicio_visto: true,
  });
  const { user: ficha } = (await pide('GET', 'auth/getOneUser/luis', undefined, token)).json();
  assert.equal(ficha.nombre_usuario, 'Luis');
  assert.equal('password_hash' in ficha, false);

  assert.equal((await pide('POST', 'auth/logout', {}, token)).statusCode, 200);
  assert.equal((await pide('GET', 'auth/validateAuth', undefined, token)).statusCode, 401);
});

test('wrong credentials, a disabled account and too many tries are told apart', async () => {
  const { entra, pide } = servidorDePrueba();
  entra({ nombre_usuario: 'ana', password_hash });
  entra({ nombre_usuario: 'pedro', password_hash, enabled: false });
  const entrar = async (nombre_usuario: string, password: string) =>
    (await pide('POST', 'auth/login', { nombre_usuario, password }, null)).statusCode;

  assert.equal(await entrar('nadie', 'secreta#1'), 401);
  assert.equal(await entrar('pedro', 'otra'), 401);
  assert.equal(await entrar('pedro', 'secreta#1'), 403);

  const muchas = await Promise.all(Array.from({ length: 12 }, () => entrar('ana', 'adivina')));
  assert.deepEqual([muchas.filter((s) => s === 401).length, muchas.filter((s) => s === 429).length], [10, 2]);
  assert.equal(await entrar('ana', 'secreta#1'), 429);
});

test('the operator needs the code of his letter, a few tries and one use', async () => {
  const { buzon, entra, pide } = servidorDePrueba();
  entra({ id: 'op', nombre_usuario: 'operador', empresa_id: '', password_hash, es_superadmin: true });
  const retar = async () => {
    const reto = await pide(
      'POST',
      'auth/login',
      { nombre_usuario: 'operador', password: 'secreta#1' },
      null,
    );
    assert.deepEqual(reto.json(), { requiere_2fa: true, id_usuario: 'op', nombre_usuario: 'operador' });
    return /\d{6}/.exec(buzon.cartas.at(-1)!.texto)![0];
  };
  const probar = (code: string) => pide('POST', 'auth/verificar-2fa', { id_usuario: 'op', code }, null);

  const codigo = await retar();
  const mala = await probar('0000');
  assert.deepEqual(mala.json(), { verified: false, message: 'Código inválido' });
  const buena = (await probar(` ${codigo} `)).json();
  assert.equal(buena.verified, true);
  assert.equal((await pide('GET', 'auth/validateAuth', undefined, buena.token)).statusCode, 200);
  assert.equal((await probar(codigo)).statusCode, 429);

  const otro = await retar();
  for (let i = 0; i < 5; i++) await probar('malo');
  assert.equal((await probar(otro)).statusCode, 429);
});

test('another company sees none of our users', async () => {
  const { entra, pide } = servidorDePrueba();
  const ajena = entra({ id: 'ajena', empresa_id: 'e2', nombre_usuario: 'ajena' });
  assert.equal((await pide('GET', 'auth/getOneUser/u-duena', undefined, ajena)).statusCode, 404);
  const { users } = (await pide('GET', 'auth/getUsers', undefined, ajena)).json();
  assert.deepEqual(
    users.map((u: { id_usuario: string }) => u.id_usuario),
    ['ajena'],
  );
});
