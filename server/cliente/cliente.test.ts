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
    [
      { nombre: 'Obras', direcciones: [{ direccion: 'A', contactos: [{ tipo: 'correo', valor: ' ' }] }] },
      400,
    ],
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

test('calls the tax data complete only when they suit the kind of person', async () => {
  const { pide } = servidorDePrueba();
  const moral = {
    nombre: 'Obras del Valle',
    tipo_persona: 'moral',
    rfc: 'OVA900101AB1',
    razon_social_sat: 'OBRAS DEL VALLE',
    regimen_fiscal: '601',
    codigo_postal_sat: '37160',
    uso_cfdi: 'G03',
  };
  const casos: [object, boolean][] = [
    [{}, true],
    [{ regimen_fiscal: '612' }, false],
    [{ uso_cfdi: 'D01' }, false],
    [{ codigo_postal_sat: '' }, false],
    [{ tipo_persona: 'fisica', rfc: 'OVAL900101AB1', regimen_fiscal: '612' }, true],
  ];
  for (const [cambios, completos] of casos) {
    const { cliente } = (await pide('POST', 'cliente', { ...moral, ...cambios })).json();
    assert.equal(cliente.datos_fiscales_completos, completos, JSON.stringify(cambios));
  }
});

test('lets a customer into the portal, out and in again', async () => {
  const { pide, entra, buzon } = servidorDePrueba();
  const contactos = [{ tipo: 'correo', valor: 'rosa@correo.example' }];
  const alta = async (direcciones: object[]) =>
    (await pide('POST', 'cliente', { nombre: 'Rosa', direcciones })).json().cliente.id as string;
  const [rosa, sinCorreo] = [await alta([{ direccion: 'Roble 1', contactos }]), await alta([])];
  const portal = async (paso: string, id = rosa, quien?: string) => {
    const metodo = paso === 'reenviar-activacion' ? 'POST' : 'PATCH';
    const respuesta = await pide(metodo, `cliente/${id}/portal/${paso}`, {}, quien);
    const { cliente } = respuesta.json();
    return cliente ? [cliente.portal_habilitado, cliente.portal_activo] : respuesta.statusCode;
  };

  assert.equal(await portal('habilitar', sinCorreo), 409);
  assert.equal((await pide('GET', `cliente/${sinCorreo}`)).json().cliente.portal_habilitado, false);
  assert.equal(await portal('reactivar'), 409);
  assert.deepEqual(await portal('habilitar'), [true, true]);
  assert.deepEqual(await portal('reenviar-activacion'), [true, true]);
  assert.deepEqual(await portal('deshabilitar'), [true, false]);
  assert.equal(await portal('reenviar-activacion'), 409);
  assert.deepEqual(await portal('reactivar'), [true, true]);
  const cartas = buzon.cartas.filter(({ para }) => para === 'rosa@correo.example');
  assert.equal(cartas.length, 2);
  assert.match(cartas[0]!.texto, /http:\/\/localhost\/portal\/activar\/[\w-]{43}/);

  const vendedor = entra({ nombre_usuario: 'luis', role: 'SECONDARY', permisos: ['cli.ver', 'cli.editar'] });
  assert.equal(await portal('deshabilitar', rosa, vendedor), 403);
  assert.equal(await portal('deshabilitar', rosa, entra({ id: 'x', empresa_id: 'e2' })), 404);
});
