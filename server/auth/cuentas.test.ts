import assert from 'node:assert/strict';
import { test } from 'node:test';
import { empresas } from '../empresa/empresa.datos.ts';
import { servidorDePrueba } from '../pruebas.ts';
import { cifrarAhora } from './password.ts';

const password_hash = cifrarAhora('anterior');

test('a forgotten password is replaced with the code of the letter, and ends the open sessions', async () => {
  const { buzon, entra, pide } = servidorDePrueba();
  const sesion = entra({ nombre_usuario: 'ana', password_hash });
  const olvide = async (nombre_usuario: string) =>
    (await pide('POST', 'auth/olvide-password', { nombre_usuario }, null)).body;
  const confirma = async (nombre_usuario: string, code: string, nueva_password = 'nueva#26') =>
    (
      await pide('POST', 'auth/confirmar-reset-password', { nombre_usuario, code, nueva_password }, null)
    ).json();
  const codigo = () => /\d{6}/.exec(buzon.cartas.at(-1)!.texto)![0];

  assert.equal(await olvide('nadie'), await olvide('ana'));
  assert.equal(buzon.cartas.length, 1);
  assert.equal((await confirma('ana', codigo(), 'con ñ')).message, 'VALIDATION.PASSWORD_INVALID');
  for (const nombre of ['nadie', 'ana']) {
    const respuestas = [];
    for (let i = 0; i < 6; i++) respuestas.push((await confirma(nombre, 'malo')).message.slice(11));
    assert.deepEqual(respuestas, [...Array(4).fill('CODE_INVALID'), 'CODE_BLOCKED', 'CODE_BLOCKED']);
  }
  await olvide('ana');
  assert.deepEqual(await confirma('ana', ` ${codigo()}`), { verified: true });
  assert.equal((await pide('GET', 'auth/validateAuth', undefined, sesion)).statusCode, 401);
  const entrar = async (password: string) =>
    (await pide('POST', 'auth/login', { nombre_usuario: 'ana', password }, null)).statusCode;
  assert.deepEqual([await entrar('anterior'), await entrar('nueva#26')], [401, 200]);
});

test('a stranger neither takes over an account nor keeps its owner out', async () => {
  const { app, buzon, entra, pide } = servidorDePrueba();
  entra({ nombre_usuario: 'josé', password_hash });
  const alta = {
    username: 'JOSÉ\t',
    correo: 'otro@ejemplo.mx',
    password: 'otro-123',
    telefono: '5511112222',
  };
  const gemelo = await pide('POST', 'auth/registerPrimaryUser', alta, null);
  assert.equal(gemelo.json().message, 'VALIDATION.USERNAME_TAKEN');

  const desde = (remoteAddress: string, ruta: string, datos: object) =>
    app.inject({
      method: 'POST',
      url: `/pos_server/auth/${ruta}`,
      remoteAddress,
      payload: { nombre_usuario: 'josé', ...datos },
    });
  const entrar = async (ip: string, password: string) => (await desde(ip, 'login', { password })).statusCode;
  await Promise.all(Array.from({ length: 10 }, () => entrar('198.51.100.9', 'adivina')));
  assert.equal(await entrar('198.51.100.9', 'anterior'), 429);
  assert.equal(await entrar('198.51.100.1', 'anterior'), 200);

  await desde('198.51.100.1', 'olvide-password', {});
  const code = /\d{6}/.exec(buzon.cartas.at(-1)!.texto)![0];
  await desde('198.51.100.9', 'olvide-password', {});
  const confirma = async (ip: string, code: string) =>
    (await desde(ip, 'confirmar-reset-password', { code, nueva_password: 'nueva#26' })).json().verified;
  await Promise.all(Array.from({ length: 6 }, () => confirma('198.51.100.9', 'malo')));
  assert.equal(await confirma('198.51.100.1', code), true);
});

test('the owner looks after collaborators; they look after themselves', async () => {
  const { entra, pide } = servidorDePrueba();
  const alta = { username: 'beto', password: 'beto-123', zona_horaria: '', primaryUser: 'ajena' };
  const { id_usuario } = (await pide('POST', 'auth/registerSecondaryUser', alta)).json();
  const lista = (await pide('GET', 'auth/getUsers')).json().users;
  const beto = lista.find((u: { id_usuario: string }) => u.id_usuario === id_usuario);
  assert.deepEqual([beto.role, beto.permisos.length, beto.telefono], ['SECONDARY', 14, '']);
  assert.equal((await pide('POST', 'auth/registerSecondaryUser', alta)).statusCode, 403);

  const suyo = (
    await pide('POST', 'auth/login', { nombre_usuario: 'beto', password: 'beto-123' }, null)
  ).json().token;
  const editar = (id: string, cambios: object, como?: string) =>
    pide(
      'PUT',
      `auth/updateUser/${id}`,
      { username: 'beto', correo: '', password: '', telefono: '', ...cambios },
      como,
    );
  assert.equal((await editar('u-duena', { password: 'robada#1' }, suyo)).statusCode, 403);
  assert.equal((await pide('POST', 'auth/registerSecondaryUser', alta, suyo)).statusCode, 403);
  const ajena = entra({ id: 'ajena', empresa_id: 'e2', nombre_usuario: 'ajena', correo: 'a@e2.example' });
  assert.equal((await editar(id_usuario, {}, ajena)).statusCode, 404);

  assert.equal((await editar(id_usuario, { password: 'propia#1' }, suyo)).statusCode, 200);
  assert.equal((await pide('GET', 'auth/validateAuth', undefined, suyo)).statusCode, 200);
  const ocupado = await editar(id_usuario, { correo: 'U-Duena@ejemplo.mx' }, suyo);
  assert.deepEqual([ocupado.statusCode, ocupado.json().message], [409, 'VALIDATION.EMAIL_TAKEN']);

  const duena = { id_usuario: 'u-duena', nombre_usuario: 'duena', role: 'PRIMARY', enabled: true };
  const visto = (await pide('GET', 'auth/getUsers', undefined, suyo)).json().users;
  assert.deepEqual([visto[0], visto[1].role, visto[1].permisos.length], [duena, 'SECONDARY', 14]);
  assert.deepEqual((await pide('GET', 'auth/getOneUser/u-duena', undefined, suyo)).json().user, duena);

  await pide('PATCH', `auth/changeEnabledUser/${id_usuario}`, { enabled: false });
  assert.equal((await pide('GET', 'auth/validateAuth', undefined, suyo)).statusCode, 401);
});

test('an owner elsewhere joins by invitation, once', async () => {
  const { buzon, db, entra, pide } = servidorDePrueba();
  const sesion = entra({ id: 'eva', empresa_id: 'e2', nombre_usuario: 'eva', correo: 'eva@e2.example' });
  const ayudante = entra({ id: 'ayu', empresa_id: 'e2', nombre_usuario: 'ayu', role: 'SECONDARY' });
  entra({ id: 'caja', nombre_usuario: 'caja', role: 'SECONDARY', correo: '' });
  const permisos = ['config.usuarios', 'ventas.ver'];
  const jefe = entra({ id: 'jefe', nombre_usuario: 'jefe', role: 'SECONDARY', permisos });

  const edicion = { username: 'caja 1', correo: 'eva@e2.example', password: '', telefono: '' };
  const { pendiente } = (await pide('PUT', 'auth/updateUser/caja', edicion, jefe)).json();
  assert.equal(pendiente, true);
  const id = /confirmar-empleado\/(\S+)/.exec(buzon.cartas.at(-1)!.texto)![1]!;

  const leer = async (de: string) =>
    (await pide('GET', `auth/invitacion-empleado/${de}`, undefined, null)).json();
  const aceptar = (de: string) => pide('POST', `auth/confirmar-empleado/${de}`, {}, null);
  assert.deepEqual(await leer(id), {
    valido: true,
    message: '',
    empresaNombre: 'Empresa e1',
    correo: 'eva@e2.example',
  });
  await pide('PUT', 'permisos/usuario/jefe', { permisos: ['ventas.ver'] });
  assert.match((await leer(id)).message, /ya no administra usuarios/);
  assert.equal((await aceptar(id)).statusCode, 409);
  await pide('PUT', 'permisos/usuario/jefe', { permisos });
  assert.equal((await aceptar(id)).statusCode, 200);

  const { users } = (await pide('GET', 'auth/getUsers')).json();
  const eva = users.find((u: { id_usuario: string }) => u.id_usuario === 'eva');
  assert.deepEqual([eva.role, eva.enabled, eva.permisos], ['SECONDARY', true, ['ventas.ver']]);
  assert.equal(empresas(db).porId('e2')?.activa, false);
  for (const vieja of [sesion, ayudante])
    assert.equal((await pide('GET', 'auth/validateAuth', undefined, vieja)).statusCode, 401);

  for (const muerta of [id, 'inventada']) {
    const { valido, message } = await leer(muerta);
    const rechazo = await aceptar(muerta);
    assert.deepEqual([valido, rechazo.statusCode, rechazo.json().message], [false, 409, message]);
  }
});
