import assert from 'node:assert/strict';
import { test } from 'node:test';
import { requisitosDeModulo } from '../../src/app/core/permisos/modulos-negocio.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import { giros } from '../giros/giros.datos.ts';
import { girosDeFabrica } from '../giros/giros.demo.ts';
import { servidorDePrueba } from '../pruebas.ts';

test('an owner founds one company, and a collaborator none', async () => {
  const { db, pide, entra } = servidorDePrueba();
  const titular = entra({ id: 'nuevo', empresa_id: '', onboarding_step: 'CREATE_EMPRESA' });
  const datos = { nombre: 'Café Nube', nombre_comercial: 'Café Nube', giro: 'restaurant', pais: 'MX' };

  assert.equal((await pide('GET', 'empresa/mine', undefined, titular)).statusCode, 404);
  assert.deepEqual((await pide('GET', 'empresa/all', undefined, titular)).json(), { empresas: [] });
  const sucursal = { nombre: 'Centro' };
  assert.equal((await pide('POST', 'sucursal/create', sucursal, titular)).statusCode, 400);

  const { empresa } = (await pide('POST', 'empresa/create', datos, titular)).json();
  assert.equal(empresa.nombre, 'Café Nube');
  assert.equal(empresa.modulos_activos, undefined);
  assert.deepEqual(
    Object.keys(empresa).sort(),
    ['id', 'nombre', 'nombre_comercial', 'pais'],
    'no internal field',
  );
  assert.equal(usuarios(db).porId('nuevo')?.onboarding_step, 'CREATE_SUCURSAL');

  const otraVez = await pide('POST', 'empresa/create', { ...datos, nombre: 'Café Nube Sur' }, titular);
  assert.equal(otraVez.json().empresa.id, empresa.id, 'a repeated press founds no second company');
  const creada = await pide('POST', 'sucursal/create', { ...sucursal, empresa_id: empresa.id }, titular);
  assert.partialDeepStrictEqual(creada.json().sucursal, {
    empresa_id: empresa.id,
    moneda: 'MXN',
    timezone: 'America/Mexico_City',
    activo: true,
  });

  assert.equal((await pide('POST', 'empresa/create', datos)).statusCode, 409, 'the owner of e1 has his');
  const colaborador = entra({ id: 'col', empresa_id: '', role: 'SECONDARY', permisos: ['empresa.editar'] });
  assert.equal((await pide('POST', 'empresa/create', datos, colaborador)).statusCode, 403);
});

test('a used tax id or e-mail founds no company', async () => {
  const { pide, entra } = servidorDePrueba();
  await pide('PUT', 'empresa/update/e1', { rfc: 'fhe010203ab1', correo_facturacion: 'Pagos@Uno.mx' });
  const titular = entra({ id: 'nuevo', empresa_id: '', onboarding_step: 'CREATE_EMPRESA' });
  for (const repetido of [{ rfc: 'FHE010203AB1' }, { correo_facturacion: 'pagos@uno.mx' }]) {
    const respuesta = await pide('POST', 'empresa/create', { nombre: 'Otra', ...repetido }, titular);
    assert.equal(respuesta.statusCode, 409);
  }
});

test('an update changes what it names, of the own company only', async () => {
  const { pide, entra } = servidorDePrueba();
  const empresa = async () => (await pide('GET', 'empresa/mine')).json().empresa;

  await pide('PUT', 'empresa/update/e1', {
    nombre_comercial: 'La Herradura',
    max_proyectos_por_etapa: 8,
    modulos_activos: ['ventas', 'caja'],
    giro_id: null,
    id_usuario: 'otro',
    activa: false,
  });
  assert.deepEqual(await empresa(), {
    id: 'e1',
    nombre: 'Empresa e1',
    pais: 'MX',
    nombre_comercial: 'La Herradura',
    max_proyectos_por_etapa: 8,
    modulos_activos: ['ventas', 'caja'],
    giro_id: null,
  });
  await pide('PUT', 'empresa/update/e1', { max_proyectos_por_etapa: null, modulos_activos: [] });
  assert.partialDeepStrictEqual(await empresa(), { nombre_comercial: 'La Herradura', modulos_activos: [] });
  assert.equal((await empresa()).max_proyectos_por_etapa, undefined);

  const rechazos: [string, object, number][] = [
    ['e1', { rfc: 'NO-ES-RFC' }, 400],
    ['e1', { codigo_postal: '640' }, 400],
    ['e1', { nombre: ' ' }, 400],
    ['e1', { max_proyectos_por_etapa: 101 }, 400],
    ['e1', { modulos_activos: ['inventario'] }, 400],
    ['e1', { giro_id: 'no-existe' }, 404],
    ['e2', { nombre: 'Ajena' }, 404],
  ];
  for (const [id, cambios, estado] of rechazos)
    assert.equal(
      (await pide('PUT', `empresa/update/${id}`, cambios)).statusCode,
      estado,
      JSON.stringify(cambios),
    );
  const sinDerecho = entra({ id: 'luis', role: 'SECONDARY', permisos: ['empresa.ver'] });
  assert.equal((await pide('PUT', 'empresa/update/e1', { nombre: 'X' }, sinDerecho)).statusCode, 403);
});

test('business types come sorted, without the inactive, and bring what their modules need', async () => {
  const { db, pide } = servidorDePrueba();
  for (const giro of girosDeFabrica) {
    giros(db).guardar({ ...giro, empresa_id: '', orden: -giro.orden });
    for (const modulo of giro.modulos)
      assert.ok(
        requisitosDeModulo(modulo).every((id) => giro.modulos.includes(id)),
        `${giro.clave}: ${modulo}`,
      );
  }
  giros(db).guardar({ ...girosDeFabrica[0]!, empresa_id: '', estado: 'inactivo' });
  const lista = (await pide('GET', 'giros')).json().giros;
  assert.deepEqual(
    lista.map((giro: { id: string }) => giro.id),
    girosDeFabrica
      .slice(1)
      .reverse()
      .map((giro) => giro.id),
  );
});
