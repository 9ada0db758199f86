import assert from 'node:assert/strict';
import { test } from 'node:test';
import { sigueNombrado } from '../db/referencias.ts';
import { servidorDePrueba } from '../pruebas.ts';
import { selloDePrueba } from './sello.pruebas.ts';
import type { ArchivosDelSello } from './sello.ts';

const RFC = 'HML010101AAA';
const bueno = selloDePrueba(RFC);

function servidor() {
  const prueba = servidorDePrueba();
  const sube = async (sello: Partial<ArchivosDelSello>, rfc = RFC, quien = prueba.duena) => {
    const formulario = new FormData();
    formulario.append('rfc', rfc);
    formulario.append('password', sello.password ?? '');
    for (const [campo, archivo] of [
      ['certificado', sello.certificado],
      ['llave', sello.llave],
    ] as const)
      if (archivo) formulario.append(campo, new Blob([new Uint8Array(archivo)]), campo);
    const peticion = new Request('http://x', { method: 'POST', body: formulario });
    return prueba.app.inject({
      method: 'POST',
      url: '/pos_server/facturacion/csd',
      headers: {
        authorization: `Bearer ${quien}`,
        'content-type': peticion.headers.get('content-type')!,
      },
      payload: Buffer.from(await peticion.arrayBuffer()),
    });
  };
  return { ...prueba, sube };
}

test('a digital seal is read, kept closed and registered with the provider', async () => {
  const { db, pide, sube } = servidor();
  assert.deepEqual((await pide('GET', 'facturacion/csd')).json(), { csd: null });
  assert.equal((await pide('POST', 'facturacion/csd/sincronizar', {})).statusCode, 404);

  const csd = { rfc: RFC, no_certificado: '30001000000500003416', sincronizado_pac: false };
  assert.deepEqual((await sube(bueno, RFC.toLowerCase())).json(), { csd });
  const registrado = { csd: { ...csd, sincronizado_pac: true } };
  assert.deepEqual((await pide('POST', 'facturacion/csd/sincronizar', {})).json(), registrado);
  assert.deepEqual((await pide('GET', 'facturacion/csd')).json(), registrado);
  for (const secreto of [bueno.password, bueno.llave.toString('base64').slice(0, 40)])
    assert.equal(sigueNombrado(db, 'e1', secreto, []), false);

  const [sincronizado] = await Promise.all([
    pide('POST', 'facturacion/csd/sincronizar', {}),
    sube(selloDePrueba(RFC)),
  ]);
  assert.equal(sincronizado.statusCode, 200);
  const { csd: nuevo } = (await pide('GET', 'facturacion/csd')).json();
  assert.equal(nuevo.sincronizado_pac, false, 'the provider knows only the one that was replaced');
});

test('a seal that could sign no invoice is refused, and the stored one stays', async () => {
  const { pide, sube, entra } = servidor();
  await sube(bueno);
  const otro = selloDePrueba(RFC);
  const casos: [Partial<ArchivosDelSello>, RegExp, string?][] = [
    [{ ...bueno, password: 'otra' }, /contraseña/],
    [{ ...bueno, llave: otro.llave, password: otro.password }, /no corresponde/],
    [{ ...bueno, certificado: Buffer.from('hola') }, /no es un certificado/],
    [{ ...bueno, llave: bueno.certificado }, /No pudimos abrir la llave/],
    [bueno, /es de HML010101AAA, no de XAXX010101000/, 'XAXX010101000'],
    [selloDePrueba(RFC, { hasta: '2024-01-01' }), /venció/],
    [{ password: 'x' }, /Falta el certificado/],
  ];
  for (const [sello, mensaje, rfc] of casos) {
    const respuesta = await sube(sello, rfc);
    assert.match(respuesta.json().message, mensaje);
    assert.ok([400, 404].includes(respuesta.statusCode));
  }
  assert.equal((await pide('GET', 'facturacion/csd')).json().csd.rfc, RFC);

  const luis = entra({ id: 'luis', role: 'SECONDARY', permisos: ['fact.ver'] });
  assert.equal((await sube(bueno, RFC, luis)).statusCode, 403);
  const ajena = entra({ id: 'ajena', empresa_id: 'e2' });
  assert.deepEqual((await pide('GET', 'facturacion/csd', undefined, ajena)).json(), { csd: null });
});
