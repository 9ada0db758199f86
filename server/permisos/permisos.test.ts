import assert from 'node:assert/strict';
import { test } from 'node:test';
import { auditorias } from '../auditoria/auditoria.datos.ts';
import { servidorDePrueba } from '../pruebas.ts';

test('rights and branches are given by who may, and never to oneself', async () => {
  const { db, pide, entra } = servidorDePrueba();
  const ana = entra({ id: 'ana', role: 'SECONDARY', permisos: ['perm.usuarios.asignar', 'ventas.ver'] });
  const luis = entra({ id: 'luis', role: 'SECONDARY', permisos: ['ventas.ver'] });
  entra({ id: 'ajena', role: 'SECONDARY', empresa_id: 'e2' });

  assert.equal((await pide('PUT', 'permisos/usuario/luis', { permisos: ['inv.ver'] }, ana)).statusCode, 200);
  assert.deepEqual((await pide('GET', 'permisos/mios?id_usuario=ana', undefined, luis)).json(), {
    role: 'SECONDARY',
    permisos: ['inv.ver'],
  });
  await pide('PUT', 'permisos/usuario/luis/sucursales', { sucursales: ['s2'] });
  const suyas = await pide('GET', 'permisos/usuario/luis/sucursales', undefined, luis);
  assert.deepEqual(suyas.json(), { sucursales: ['s2'] });

  const [ultimo] = auditorias(db).lista('e1', { donde: { accion: 'ASIGNAR_PERMISOS_USUARIO' } });
  assert.partialDeepStrictEqual(ultimo, {
    id_registro: 'luis',
    nombre_usuario_ejecutor: 'duena',
    datos_anteriores: { permisos: ['ventas.ver'] },
    datos_nuevos: { permisos: ['inv.ver'] },
  });

  const casos: [string | undefined, string, object, number][] = [
    [ana, 'ana', { permisos: ['perm.usuarios.asignar', 'ventas.crear'] }, 403],
    [ana, 'ana', { permisos: ['perm.usuarios.asignar'] }, 200],
    [luis, 'ana', { permisos: [] }, 403],
    [ana, 'luis/sucursales', { sucursales: [] }, 403],
    [undefined, 'luis', { permisos: ['no.existe'] }, 400],
    [undefined, 'u-duena', { permisos: [] }, 400],
    [undefined, 'ajena', { permisos: [] }, 404],
    [undefined, 'luis/sucursales', { sucursales: ['s9'] }, 404],
  ];
  for (const [quien, ruta, cuerpo, estado] of casos)
    assert.equal((await pide('PUT', `permisos/usuario/${ruta}`, cuerpo, quien)).statusCode, estado, ruta);
});

test('groups are kept per company', async () => {
  const { pide, entra } = servidorDePrueba();
  const crear = await pide('POST', 'permisos/catalogos/create', { nombre: 'Nuevo grupo', permisos: [] });
  const { id } = crear.json().catalogo;
  const cambios = { nombre: 'Caja', permisos: ['caja.ver', 'caja.abrir'] };
  await pide('PUT', `permisos/catalogos/update/${id}`, cambios);
  const grupos = async (quien?: string) =>
    (await pide('GET', 'permisos/catalogos/all', undefined, quien)).json().catalogos;
  assert.deepEqual(await grupos(), [{ id, descripcion: '', ...cambios }]);

  const ajena = entra({ id: 'ajena', empresa_id: 'e2' });
  assert.deepEqual(await grupos(ajena), []);
  const borra = (quien?: string) => pide('DELETE', `permisos/catalogos/delete/${id}`, undefined, quien);
  assert.equal((await borra(ajena)).statusCode, 404);
  assert.equal((await borra()).statusCode, 200);
  assert.deepEqual(await grupos(), []);
});
