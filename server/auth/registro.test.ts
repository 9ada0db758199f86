import assert from 'node:assert/strict';
import { mock, test } from 'node:test';
import { servidorDePrueba } from '../pruebas.ts';

const datos = {
  username: 'rosa',
  correo: 'Rosa@cafe.example',
  password: 'cafe-2026',
  telefono: '5510002000',
  lada_code: 52,
  zona_horaria: 'America/Tijuana',
  acepta_terminos: true,
};

/** A new owner, signed in, with the codes that reach her. */
async function duenaNueva() {
  const servidor = servidorDePrueba();
  const { buzon, pide } = servidor;
  assert.equal((await pide('POST', 'auth/registerPrimaryUser', datos, null)).statusCode, 200);
  const credenciales = { nombre_usuario: datos.username, password: datos.password };
  const entrada = (await pide('POST', 'auth/login', credenciales, null)).json();
  return {
    ...servidor,
    entrada,
    id: entrada.user as string,
    como: <T extends 'GET' | 'POST' | 'PUT' | 'PATCH'>(metodo: T, ruta: string, cuerpo?: unknown) =>
      pide(metodo, ruta, cuerpo, entrada.token),
    codigo: () => /\d{6}/.exec(buzon.cartas.at(-1)!.texto)![0],
    ficha: async () =>
      (await pide('GET', `auth/getOneUser/${entrada.user}`, undefined, entrada.token)).json().user,
  };
}

test('a new owner starts unproven, alone, and is told every conflict at once', async () => {
  const { entrada, como, ficha, pide } = await duenaNueva();
  assert.equal(entrada.onboarding_step, 'VERIFY_CONTACT');
  const { correo, correo_verificado, telefono_verificado, role, zona_horaria } = await ficha();
  assert.deepEqual(
    [correo, correo_verificado, telefono_verificado, role, zona_horaria],
    ['rosa@cafe.example', false, false, 'PRIMARY', 'America/Tijuana'],
  );
  assert.equal((await como('GET', 'auth/getUsers')).json().users.length, 1);

  const repetida = await pide(
    'POST',
    'auth/registerPrimaryUser',
    { ...datos, username: 'ROSA', password: 'ñ' },
    null,
  );
  assert.deepEqual(
    [repetida.statusCode, repetida.json().message.split(' | ')],
    [
      409,
      ['USERNAME_TAKEN', 'EMAIL_TAKEN', 'PHONE_TAKEN', 'PASSWORD_INVALID'].map(
        (motivo) => `VALIDATION.${motivo}`,
      ),
    ],
  );
  for (const malo of [
    { telefono: '55-1000' },
    { correo: 'sin arroba' },
    { username: '  ' },
    { zona_horaria: 'Luna' },
  ]) {
    assert.equal(
      (await pide('POST', 'auth/registerPrimaryUser', { ...datos, ...malo }, null)).statusCode,
      400,
    );
  }
});

test('a code proves only the contact it was sent to, and only for a while', async (t) => {
  const { como, codigo, ficha, id } = await duenaNueva();
  const email = datos.correo;

  assert.deepEqual((await como('POST', 'email/sendCodeEmail', { email })).json(), { attemptsLeft: 4 });
  const primero = codigo();
  const fallo = await como('POST', 'email/verifyCodeEmail', { email, code: '0000' });
  assert.deepEqual([fallo.statusCode, fallo.json().attemptsLeft], [400, 4]);

  await como('PATCH', `auth/updateContactInfo/${id}`, { correo: 'otra@cafe.example' });
  const viejo = await como('POST', 'email/verifyCodeEmail', { email, code: primero });
  assert.deepEqual([viejo.statusCode, (await ficha()).correo_verificado], [400, false]);
  assert.equal((await como('POST', 'email/sendCodeEmail', { email })).statusCode, 400);

  const nuevo = { email: 'otra@cafe.example' };
  await como('POST', 'email/sendCodeEmail', nuevo);
  assert.equal((await como('POST', 'email/verifyCodeEmail', { ...nuevo, code: codigo() })).statusCode, 200);
  assert.equal((await ficha()).correo_verificado, true);

  const numero = { lada_code: 52, phone: datos.telefono };
  await como('POST', 'sms/sendCodePhone', numero);
  mock.timers.enable({ apis: ['Date'], now: Date.now() + 11 * 60_000 });
  t.after(() => mock.timers.reset());
  const tarde = await como('POST', 'sms/verifyCodePhone', { ...numero, code: codigo() });
  assert.deepEqual([tarde.statusCode, tarde.json().attemptsLeft], [400, 0]);
  await como('POST', 'sms/sendCodePhone', numero);
  assert.equal((await como('POST', 'sms/verifyCodePhone', { ...numero, code: codigo() })).statusCode, 200);
  assert.equal((await ficha()).telefono_verificado, true);

  await como('PATCH', `auth/updateContactInfo/${id}`, { telefono: datos.telefono, lada_code: 1 });
  const { correo_verificado, telefono_verificado } = await ficha();
  assert.deepEqual([correo_verificado, telefono_verificado], [true, false]);
});

test('codes wear out: five tries each, five letters an hour', async () => {
  const { como, codigo } = await duenaNueva();
  const email = datos.correo;
  await como('POST', 'email/sendCodeEmail', { email });
  const quedan = [];
  for (let i = 0; i < 5; i++)
    quedan.push((await como('POST', 'email/verifyCodeEmail', { email, code: 'x' })).json().attemptsLeft);
  assert.deepEqual(quedan, [4, 3, 2, 1, 0]);
  assert.equal((await como('POST', 'email/verifyCodeEmail', { email, code: codigo() })).statusCode, 400);

  const envios = [];
  for (let i = 0; i < 5; i++) envios.push((await como('POST', 'email/sendCodeEmail', { email })).statusCode);
  assert.deepEqual(envios, [200, 200, 200, 200, 429]);
});

test('the sign-up never goes backwards, and a collaborator founds no company', async () => {
  const { como, entra, pide } = await duenaNueva();
  const paso = async (step: string) =>
    (await como('POST', 'auth/onboardingStep', { step })).json().onboarding_step;
  assert.deepEqual(
    [await paso('CREATE_SUCURSAL'), await paso('CREATE_EMPRESA'), await paso('COMPLETED')],
    ['CREATE_SUCURSAL', 'CREATE_SUCURSAL', 'COMPLETED'],
  );
  assert.equal((await como('GET', 'auth/validateAuth')).json().tutorial_inicio_visto, false);
  await como('POST', 'auth/tutorialInicioVisto', {});
  assert.equal((await como('GET', 'auth/validateAuth')).json().tutorial_inicio_visto, true);

  const colaborador = entra({ id: 'c', role: 'SECONDARY', onboarding_step: 'VERIFY_CONTACT' });
  const suyo = await pide('POST', 'auth/onboardingStep', { step: 'CREATE_EMPRESA' }, colaborador);
  assert.equal(suyo.json().onboarding_step, 'VERIFY_CONTACT');
});

test('time zones are listed without a session', async () => {
  const { pide } = servidorDePrueba();
  const zonas = (await pide('GET', 'tools/zona_horaria', undefined, null)).json();
  assert.equal(zonas[0].nombre, 'America/Mexico_City');
  const nombres = new Set(zonas.map((zona: { nombre: string }) => zona.nombre));
  for (const nombre of ['America/Argentina/Buenos_Aires', 'Europe/Madrid', 'UTC'])
    assert.ok(nombres.has(nombre), nombre);
  assert.equal(nombres.size, zonas.length);
});
