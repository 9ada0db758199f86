import assert from 'node:assert/strict';
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, test } from 'node:test';
import { empresas } from '../empresa/empresa.datos.ts';
import { servidorDePrueba } from '../pruebas.ts';
import { traerImagen } from './proxy-imagen.ts';
import { direccionPublica } from './red-publica.ts';

const datos = mkdtempSync(join(tmpdir(), 'talvex-'));
after(() => rmSync(datos, { recursive: true }));

const PNG = Buffer.concat([Buffer.from('89504e470d0a1a0a', 'hex'), Buffer.alloc(40)]);

function servidor(espacioMB = 100) {
  const prueba = servidorDePrueba({ datos, espacioMB });
  const sube = async (
    contenido: Buffer,
    nombre = 'foto.png',
    token = prueba.duena,
    ruta = 'archivos/upload',
    campos = {},
  ) => {
    const cuerpo = new FormData();
    cuerpo.append('archivo', new Blob([new Uint8Array(contenido)], { type: 'image/png' }), nombre);
    for (const [campo, valor] of Object.entries({ carpeta: '../../etc', ...campos }))
      cuerpo.append(campo, String(valor));
    const peticion = new Request('http://x', { method: 'POST', body: cuerpo });
    return prueba.app.inject({
      method: 'POST',
      url: `/pos_server/${ruta}`,
      headers: {
        authorization: `Bearer ${token}`,
        'content-type': peticion.headers.get('content-type')!,
      },
      payload: Buffer.from(await peticion.arrayBuffer()),
    });
  };
  return { ...prueba, sube };
}

test('a picture is stored by its content, served safely and deleted by its company alone', async () => {
  const { app, db, pide, entra, sube } = servidor();
  const { url, key } = (await sube(PNG, 'foto.html')).json();
  assert.match(url, /^\/archivos\/[\w-]+\.png$/);
  const servida = await app.inject(url);
  assert.equal(servida.headers['content-type'], 'image/png');
  assert.equal(servida.headers['x-content-type-options'], 'nosniff');
  assert.deepEqual(servida.rawPayload, PNG);
  const copia = await pide('GET', `archivos/proxy-imagen?url=${encodeURIComponent(url)}`);
  assert.deepEqual(copia.rawPayload, PNG);

  const ajena = entra({ id: 'ajena', empresa_id: 'e2' });
  const borra = async (consulta: string, quien?: string) =>
    (await pide('DELETE', `archivos?${consulta}`, undefined, quien)).json().eliminado;
  assert.equal(await borra(`key=${key}`, ajena), false);
  empresas(db).guardar({ ...empresas(db).porId('e1')!, logo_url: url });
  assert.equal(await borra(`key=${key}`), false, 'the company still shows it');
  empresas(db).guardar({ ...empresas(db).porId('e1')!, logo_url: '' });
  assert.equal(await borra(`url=${encodeURIComponent(`http://otro.mx${url}`)}`), false);
  assert.equal(await borra(`url=${encodeURIComponent(url)}`), true);
  assert.equal((await app.inject(url)).statusCode, 404);
});

test('an SVG is served where no script of it can run; other files and sizes are refused', async () => {
  const { app, sube } = servidor();
  const svg = await sube(Buffer.from('<?xml version="1.0"?><svg xmlns="http://www.w3.org/2000/svg"/>'));
  const servido = await app.inject(svg.json().url);
  assert.equal(servido.headers['content-type'], 'image/svg+xml');
  assert.equal(servido.headers['content-disposition'], 'attachment');
  assert.match(String(servido.headers['content-security-policy']), /default-src 'none'.*sandbox/);

  const antes = readdirSync(join(datos, 'archivos'));
  assert.equal((await sube(Buffer.from('<html><script>alert(1)</script>'))).statusCode, 400);
  assert.equal((await sube(Buffer.from('<!---->'.repeat(580) + 'x'))).statusCode, 400);
  assert.equal((await sube(Buffer.concat([PNG, Buffer.alloc(11 * 1024 * 1024)]))).statusCode, 413);
  assert.deepEqual(readdirSync(join(datos, 'archivos')), antes);
});

test('a company keeps so much and no more, none before it is registered; half a form is refused', async () => {
  const { app, duena, entra, sube } = servidor(1);
  const grande = Buffer.concat([PNG, Buffer.alloc(600 * 1024)]);
  const juntas = await Promise.all([sube(grande), sube(grande)]);
  assert.deepEqual(juntas.map(({ statusCode }) => statusCode).sort(), [200, 413]);
  const nueva = entra({ id: 'nueva', empresa_id: 'sin-registrar' });
  assert.equal((await sube(PNG, 'a.png', nueva)).statusCode, 403);
  const mitad = await app.inject({
    method: 'POST',
    url: '/pos_server/archivos/upload',
    headers: { authorization: `Bearer ${duena}`, 'content-type': 'multipart/form-data; boundary=x' },
    payload: '--x\r\nContent-Disposition: form-data; name="archivo"; filename="a.png"\r\n\r\nabc',
  });
  assert.equal(mitad.statusCode, 400);
});

test('pictures come from public addresses only', async () => {
  const { pide } = servidorDePrueba();
  for (const direccion of [
    'http://127.0.0.1/',
    'http://localhost:4300/',
    'http://2130706433/',
    'http://10.1.2.3/a.png',
    'http://100.64.0.1/',
    'http://169.254.169.254/latest/meta-data',
    'http://192.168.1.1/',
    'http://0.0.0.0/',
    'http://[::1]/',
    'http://[::ffff:10.0.0.1]/',
    'http://[fd00::1]/',
    'http://[fe80::1]/',
    'http://[64:ff9b::a00:1]/',
    'file:///etc/passwd',
    'nada',
  ]) {
    const respuesta = await pide('GET', `archivos/proxy-imagen?url=${encodeURIComponent(direccion)}`);
    assert.equal(respuesta.statusCode, 400, direccion);
  }
  for (const publica of ['http://8.8.8.8/', 'https://[2606:4700::1111]/'])
    assert.ok(await direccionPublica(new URL(publica)), publica);
});

test('a redirect is checked like the first address', async () => {
  const sitio = createServer((request, response) => {
    const destino = { '/cerca': '/foto', '/dentro': 'http://127.0.0.2/foto', '/vueltas': '/vueltas' }[
      request.url!
    ];
    if (destino) response.writeHead(302, { location: destino }).end();
    else response.writeHead(200, { 'content-type': 'text/html' }).end(request.url === '/foto' ? PNG : 'hola');
  }).listen(0, '127.0.0.1');
  await new Promise((resolve) => sitio.once('listening', resolve));
  const trae = (ruta: string) =>
    traerImagen(
      `http://127.0.0.1:${(sitio.address() as AddressInfo).port}${ruta}`,
      ({ address }) => address === '127.0.0.1',
    );
  try {
    assert.deepEqual(await trae('/cerca'), { tipo: 'image/png', datos: PNG });
    await assert.rejects(trae('/dentro'), { statusCode: 400 });
    await assert.rejects(trae('/vueltas'), { statusCode: 502 });
    await assert.rejects(trae('/pagina'), { statusCode: 502 });
  } finally {
    sitio.close();
  }
});

test('a product has pictures and documents, and they go with it', async () => {
  const { app, pide, sube } = servidor();
  const campos = [{ nombre: 'Nombre', tipo: 'texto' }];
  const nuevo = { sucursal_id: 's1', nombre: 'Bodega', campos };
  const { inventario } = (await pide('POST', 'inventario/create', nuevo)).json();
  const productos = `inventario/${inventario.id}/productos`;
  const { producto } = (await pide('POST', productos, { valores: { Nombre: 'Mazo' } })).json();
  const ruta = `${productos}/${producto.id}/archivos`;

  const pagina = Buffer.from('<script>alert(1)</script>');
  assert.equal((await sube(pagina, 'a.png', undefined, ruta, { categoria: 'imagen' })).statusCode, 400);
  await sube(PNG, 'a.png', undefined, ruta, { categoria: 'imagen', visible_publico: 'true' });
  await sube(pagina, 'ficha.html', undefined, ruta, { categoria: 'documento' });
  const { archivos } = (await pide('GET', ruta)).json();
  assert.deepEqual(
    archivos.map((uno: Record<string, unknown>) => [uno['nombre'], uno['categoria'], uno['visible_publico']]),
    [
      ['ficha.html', 'documento', false],
      ['a.png', 'imagen', true],
    ],
  );
  assert.equal((await app.inject(archivos[0].url)).headers['content-disposition'], 'attachment');
  assert.deepEqual((await pide('DELETE', `${productos}/${producto.id}`)).json(), {});
  for (const { url } of archivos) assert.equal((await app.inject(url)).statusCode, 404);
});
