import assert from 'node:assert/strict';
import { test } from 'node:test';
import { servidorDePrueba } from '../pruebas.ts';

test('keeps one default address and one default contact of each kind', async () => {
  const { pide } = servidorDePrueba();
  const alta = await pide('POST', 'cliente', {
    nombre: ' Rosa ',
    tipo_persona: 'fisica',
    direcciones: [
      {
        direccion: 'Roble 1',
        es_predeterminada: true,
        contactos: [
          { tipo: 'correo', valor: 'rosa@correo.example', es_predeterminado: true },
          { tipo: 'telefono', valor: '5550001111', es_predeterminado: false },
        ],
      },
    ],
  });
  const { id, ...creado } = alta.json().cliente;
  assert.deepEqual(
    [creado.nombre, creado.email, creado.telefono, creado.direccion],
    ['Rosa', 'rosa@correo.example', '5550001111', 'Roble 1'],
  );

  const ruta = `cliente/${id}/direcciones`;
  const { direccion } = (await pide('POST', ruta, { direccion: 'Pino 2' })).json();
  assert.equal(direccion.es_predeterminada, false);
  const nuevo = { tipo: 'telefono', valor: '5550002222' };
  const { contacto } = (await pide('POST', `${ruta}/${direccion.id}/contactos`, nuevo)).json();
  const ver = async () => {
    const { email, telefono, direccion } = (await pide('GET', `cliente/${id}`)).json().cliente;
    return [email, telefono, direccion];
  };
  await pide('PATCH', `${ruta}/${direccion.id}/contactos/${contacto.id}/predeterminado`, {});
  await pide('PATCH', `${ruta}/${direccion.id}/predeterminada`, {});
  assert.deepEqual(await ver(), ['rosa@correo.example', '5550002222', 'Pino 2']);
  await pide('DELETE', `${ruta}/${direccion.id}`);
  assert.deepEqual(await ver(), ['rosa@correo.example', '5550001111', 'Roble 1']);
  assert.equal((await pide('GET', ruta)).json().contactos.length, 2);
});

test('refuses what a customer cannot be, and who may not change him', async () => {
  const { pide, entra } = servidorDePrueba();
  const vendedor = entra({
    nombre_usuario: 'luis',
    role: 'SECONDARY',
    permisos: ['cli.ver', 'cli.crear'],
  });
  const credito = [{ tipo: 'vigente', moneda: 'MXN', limite_credito: 500 }];
  const casos: [object, number, string?][] = [
    [{ nombre: ' ' }, 400],
    [{ nombre: 'Obras', rfc: 'XAXX010101000' }, 400],
    [{ nombre: 'Obras', condiciones_credito: [{ tipo: 'vigente', moneda: 'MXN' }] }, 400],
    [{ nombre: 'Obras', condiciones_credito: credito }, 403, vendedor],
    [{ nombre: 'Obras' }, 200, vendedor],
  ];
  for (const [cuerpo, estado, como] of casos)
    assert.equal((await pide('POST', 'cliente', cuerpo, como)).statusCode, estado, JSON.stringify(cuerpo));
  const { clientes } = (await pide('GET', 'cliente')).json();
  assert.equal(clientes.length, 1);

  const [uno, otro] = [
    await pide('POST', 'cliente/publico-general', {}),
    await pide('POST', 'cliente/publico-general', {}),
  ];
  assert.equal(uno.json().cliente.id, otro.json().cliente.id);
  const ajeno = entra({ id: 'x', empresa_id: 'e2' });
  assert.equal((await pide('PATCH', `cliente/${clientes[0].id}/toggle`, {}, ajeno)).statusCode, 404);
});
