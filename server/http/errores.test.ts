import assert from 'node:assert/strict';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, test } from 'node:test';
import { gunzipSync } from 'node:zlib';
import { servidorDePrueba } from '../pruebas.ts';
import { servirSitio } from './sitio.ts';

test('whatever is wrong with a request is said in Spanish', async () => {
  const { app, duena } = servidorDePrueba();
  const tasa = (valor: string) => `{"moneda_orig":"USD","moneda_dest":"MXN","tasa":${valor}}`;
  const casos: (readonly [string, string, number, string, string?])[] = [
    ['auth/login', '{"nombre_usuario":"ana"}', 400, 'Falta un dato obligatorio.', 'body/password'],
    ['auth/onboardingStep', '{"step":"OTRO"}', 400, 'Un dato no es válido.', 'body/step'],
    ...['"18"', 'true', 'null'].map(
      (valor) => ['tipo-cambio/upsert', tasa(valor), 400, 'Un dato no es válido.', 'body/tasa'] as const,
    ),
    ['tipo-cambio/upsert', tasa('1e300'), 400, 'Un número es demasiado grande.', 'body/tasa'],
    [
      'calendario/reuniones',
      '{"titulo":"x","fecha_inicio":"2026-12-31T23:59:60Z","fecha_fin":"2026-12-31T23:59:60Z","asistentes":["a"]}',
      400,
      'Una fecha no es válida.',
      'body/fecha_inicio',
    ],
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

test('a form that ends halfway is refused wherever files are taken', async () => {
  const { app, duena } = servidorDePrueba();
  for (const ruta of ['facturacion/csd', 'inventario/importar-excel/analizar']) {
    const respuesta = await app.inject({
      method: 'POST',
      url: `/pos_server/${ruta}`,
      headers: { 'content-type': 'multipart/form-data; boundary=x', authorization: `Bearer ${duena}` },
      payload: '--x\r\nContent-Disp',
    });
    assert.equal(respuesta.statusCode, 400, ruta);
    assert.match(respuesta.json().message, /incompleto/);
  }
});

test('an address without end, a foreign name and a page for whoever accepts anything', async () => {
  const { app, pide } = servidorDePrueba({ sitio: 'https://talvex.mx' });
  const carpeta = mkdtempSync(join(tmpdir(), 'talvex-'));
  after(() => rmSync(carpeta, { recursive: true }));
  writeFileSync(join(carpeta, 'index.html'), `<!doctype html>${'hola '.repeat(400)}`);
  servirSitio(app, carpeta);
  const casos: [string, string, string, number][] = [
    ['/ventas', 'talvex.mx', '*/*', 200],
    ['/ventas', '127.0.0.1:4300', 'text/html', 200],
    ['/ventas', 'talvex.mx.ladron.mx', '*/*', 421],
    ['/main-ABC.js', 'localhost', '*/*', 404],
    ['/ventas', 'localhost', 'image/png', 404],
    ['/pos_server/nada', 'localhost', 'application/json, */*', 404],
  ];
  for (const [url, host, accept, estado] of casos) {
    const respuesta = await app.inject({ url, headers: { host, accept, 'accept-encoding': 'gzip, br;q=0' } });
    assert.equal(respuesta.statusCode, estado, `${host}${url}`);
    if (estado === 200) assert.match(gunzipSync(respuesta.rawPayload).toString(), /^<!doctype html>/);
  }
  assert.equal((await pide('GET', 'ventas/productos-paginados/s1?page=2')).statusCode, 200);
  assert.equal((await pide('GET', 'ventas/productos-paginados/s1?page=1e308')).statusCode, 400);
});
