import assert from 'node:assert/strict';
import { test } from 'node:test';
import { servidorDePrueba } from '../pruebas.ts';

test('only the operator lists companies; his borrowed session is the owner’s and can be ended', async () => {
  const { entra, pide } = servidorDePrueba();
  const operador = entra({ id: 'op', empresa_id: '', nombre_usuario: 'op', es_superadmin: true });
  entra({ onboarding_step: 'CREATE_SUCURSAL', tutorial_inicio_visto: false });

  assert.equal((await pide('GET', 'admin/empresas')).statusCode, 403);
  const { empresas } = (await pide('GET', 'admin/empresas', undefined, operador)).json();
  assert.deepEqual(
    empresas.map((e: Record<string, unknown>) => [
      e['id'],
      e['activo'],
      e['usuarios_count'],
      e['sucursales_count'],
    ]),
    [
      ['e1', true, 1, 2],
      ['e2', true, 0, 0],
    ],
  );

  assert.equal((await pide('POST', 'admin/empresas/e2/impersonar', {}, operador)).statusCode, 404);
  const { token, usuario, empresa } = (
    await pide('POST', 'admin/empresas/e1/impersonar', {}, operador)
  ).json();
  assert.deepEqual([usuario.id_usuario, empresa.nombre], ['u-duena', 'Empresa e1']);
  const estado = (await pide('GET', 'auth/validateAuth', undefined, token)).json();
  assert.deepEqual([estado.onboarding_step, estado.tutorial_inicio_visto], ['COMPLETED', true]);
  assert.equal((await pide('GET', 'admin/empresas', undefined, token)).statusCode, 403);

  await pide('POST', 'auth/logout', {}, token);
  assert.equal((await pide('GET', 'auth/validateAuth', undefined, token)).statusCode, 401);
  assert.equal((await pide('GET', 'auth/validateAuth', undefined, operador)).statusCode, 200);
});
