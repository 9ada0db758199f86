import assert from 'node:assert/strict';
import { test } from 'node:test';
import { servidorDePrueba } from '../pruebas.ts';

test('whatever is wrong with a request is said in Spanish', async () => {
  const { app, duena } = servidorDePrueba();
  const casos: [string, string, number, string, string?][] = [
    ['auth/login', '{"nombre_usuario":"ana"}', 400, 'Falta un dato obligatorio.', 'body/password'],
    ['auth/onboardingStep', '{"step":"OTRO"}', 400, 'Un dato no es válido.', 'body/step'],
    ['auth/login', '{', 400, 'No entendimos la petición.'],
    ['auth/login', `{"nombre_usuario":"${'a'.repeat(70_000)}"}`, 413, 'Lo que enviaste es demasiado grande.'],
    ['nada', '{}', 404, 'No existe esa dirección'],
  ];
  for (const [ruta, payload, estado, message, campo] of casos) {
    const respuesta = await app.inject({
      method: 'POST',
      url: `/pos_server/${ruta}`,
      headers: { 'content-type': 'application/json', authorization: `Bearer ${duena}` },
      payload,
    });
    assert.equal(respuesta.statusCode, estado);
    assert.deepEqual(respuesta.json(), { message, ...(campo && { campo }) });
    assert.equal(respuesta.headers['cache-control'], 'no-store');
  }
});
