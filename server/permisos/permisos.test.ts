/*
 * Sends requests to a test server and checks who may hand out rights, branches, accounts and
 * groups of rights. Each test sets up its own server with servidorDePrueba, adds people with
 * entra, and passes what entra returned as the last argument of pide to act as that person.
 * Without that argument the request runs as the owner, duena. Requests within a test share one
 * database, so their order matters: later expectations rest on what earlier requests stored.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { auditorias } from '../auditoria/auditoria.datos.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import { servidorDePrueba } from '../pruebas.ts';
import { gruposPermisos } from './permisos.datos.ts';

test('rights and branches are given by who may, and work at the next request', async () => {
  const { db, pide, entra } = servidorDePrueba();
  const luis = entra({ id: 'luis', role: 'SECONDARY', permisos: ['ventas.ver'] });
  entra({ id: 'ajena', role: 'SECONDARY', empresa_id: 'e2' });

  // Reading the groups serves as the probe: its status tells whether the rights luis holds at that
  // moment let him in, with the same login throughout.
  const lee = async () => (await pide('GET', 'permisos/catalogos/all', undefined, luis)).statusCode;
  assert.equal(await lee(), 403);
  assert.equal((await pide('PUT', 'permisos/usuario/luis', { permisos: ['perm.ver'] })).statusCode, 200);
  assert.equal(await lee(), 200);
  // The list sent replaces the old one rather than adding to it, so perm.ver is gone and the next
  // read has to fail again.
  await pide('PUT', 'permisos/usuario/luis', { permisos: ['inv.ver'] });
  const rechazo = await pide('GET', 'permisos/catalogos/all', undefined, luis);
  // The refusal has to name the missing right in words a person can read, not just return 403.
  assert.deepEqual([rechazo.statusCode, /Ver permisos/.test(rechazo.json().message)], [403, true]);
  // The query asks for the owner, yet the answer must hold the rights of luis: the login decides
  // whose rights are read.
  assert.deepEqual((await pide('GET', 'permisos/mios?id_usuario=u-duena', undefined, luis)).json(), {
    role: 'SECONDARY',
    permisos: ['inv.ver'],
  });
  await pide('PUT', 'permisos/usuario/luis/sucursales', { sucursales: ['s2'] });
  // By now luis holds only inv.ver, and he can still read his own branches.
  const suyas = await pide('GET', 'permisos/usuario/luis/sucursales', undefined, luis);
  assert.deepEqual(suyas.json(), { sucursales: ['s2'] });

  // The last entry belongs to the second assignment, from perm.ver to inv.ver. The partial
  // comparison looks at the listed fields alone, so others in the entry do not disturb it.
  const hechos = auditorias(db).lista('e1', { donde: { accion: 'ASIGNAR_PERMISOS_USUARIO' } });
  assert.partialDeepStrictEqual(hechos.at(-1), {
    id_registro: 'luis',
    nombre_usuario_ejecutor: 'duena',
    datos_anteriores: { permisos: ['perm.ver'] },
    datos_nuevos: { permisos: ['inv.ver'] },
  });

  // These run as the owner. A right that does not exist and a change to the owner's own rights are
  // bad requests, while a person of company e2 and the branch s9 are answered as not found.
  const casos: [string, object, number][] = [
    ['luis', { permisos: ['no.existe'] }, 400],
    ['u-duena', { permisos: [] }, 400],
    ['ajena', { permisos: [] }, 404],
    ['luis/sucursales', { sucursales: ['s9'] }, 404],
  ];
  for (const [ruta, cuerpo, estado] of casos)
    assert.equal((await pide('PUT', `permisos/usuario/${ruta}`, cuerpo)).statusCode, estado, ruta);
});

test('no road leads to more rights, branches or accounts than one holds', async () => {
  const { db, pide, entra } = servidorDePrueba();
  // The rights for managing people, branches and groups. Rita holds these plus ventas.ver and
  // works in s1 alone, so inv.ver and s2 are what she must not be able to obtain or pass on.
  const MANDO = [
    'config.usuarios',
    'perm.usuarios.asignar',
    'suc.asignar_usuarios',
    'perm.catalogos.gestionar',
  ];
  const persona = (id: string, permisos: string[], sucursales = ['s1']) =>
    entra({ id, nombre_usuario: id, role: 'SECONDARY', permisos, sucursales });
  const rita = persona('rita', [...MANDO, 'ventas.ver']);
  // Each person differs from rita in one respect: luis holds inv.ver, nora also works in s2, beto
  // has nothing that she lacks, and jefe manages people and holds inv.ver besides.
  persona('luis', ['ventas.ver', 'inv.ver']);
  persona('nora', ['ventas.ver'], ['s1', 's2']);
  persona('beto', ['ventas.ver']);
  persona('jefe', [...MANDO, 'inv.ver']);
  // The groups are stored directly instead of through the routes, because gerente has to contain
  // inv.ver, which rita could not have put there.
  for (const [id, permisos] of [
    ['caja', ['ventas.ver']],
    ['gerente', [...MANDO, 'inv.ver']],
  ] as const)
    gruposPermisos(db).guardar({
      id,
      empresa_id: 'e1',
      nombre: id,
      descripcion: '',
      permisos: [...permisos],
    });

  // The body carries a new username and password, so a request that went through would hand the
  // account to whoever knows them.
  const cuenta = (cambios: object = {}) => ({ username: 'otra', password: 'robada#1', ...cambios });
  // The cases run in this order as rita, and the successful ones change the data for the rest.
  // After his 200, luis still holds inv.ver, so his account stays out of her reach; beto gains
  // only config.usuarios, which she holds too, so his account stays within it.
  const intentos: ['PUT' | 'POST' | 'PATCH', string, object, number][] = [
    // To herself, and to others.
    ['PUT', 'permisos/usuario/rita', { permisos: [...MANDO, 'ventas.ver', 'inv.ver'] }, 403],
    ['PUT', 'permisos/usuario/rita/sucursales', { sucursales: ['s1', 's2'] }, 403],
    ['PUT', 'permisos/usuario/beto', { permisos: ['ventas.ver', 'inv.ver'] }, 403],
    ['PUT', 'permisos/usuario/beto/sucursales', { sucursales: ['s2'] }, 403],
    ['PUT', 'permisos/usuario/beto', { permisos: ['ventas.ver', 'config.usuarios'] }, 200],
    // What somebody has may stay; who manages people is not cut down to size first.
    ['PUT', 'permisos/usuario/luis', { permisos: ['inv.ver'] }, 200],
    ['PUT', 'permisos/usuario/jefe', { permisos: ['config.usuarios'] }, 403],
    ['PUT', 'permisos/usuario/jefe/sucursales', { sucursales: [] }, 403],
    // The accounts of those who hold more, or work elsewhere too.
    ['PUT', 'auth/updateUser/luis', cuenta(), 403],
    ['PUT', 'auth/updateUser/nora', cuenta(), 403],
    ['PATCH', 'auth/changeEnabledUser/jefe', { enabled: false }, 403],
    ['PATCH', 'auth/changeEnabledUser/luis', { enabled: true }, 403],
    ['PUT', 'auth/updateUser/beto', cuenta({ username: 'beto' }), 200],
    // The owner.
    ['PUT', 'auth/updateUser/u-duena', cuenta(), 403],
    ['PATCH', 'auth/changeEnabledUser/u-duena', { enabled: false }, 403],
    ['PUT', 'permisos/usuario/u-duena', { permisos: [] }, 403],
    // Groups that somebody else will give.
    ['POST', 'permisos/catalogos/create', { nombre: 'Todo', permisos: ['inv.ver'] }, 403],
    ['PUT', 'permisos/catalogos/update/caja', { nombre: 'caja', permisos: ['ventas.ver', 'inv.ver'] }, 403],
    ['PUT', 'permisos/catalogos/update/gerente', { nombre: 'caja', permisos: [...MANDO, 'inv.ver'] }, 403],
    ['PUT', 'permisos/catalogos/update/caja', { nombre: 'caja', permisos: [] }, 200],
  ];
  for (const [metodo, ruta, cuerpo, estado] of intentos) {
    const { statusCode, body } = await pide(metodo, ruta, cuerpo, rita);
    // Several cases share a route and differ only in the body, so the message carries both,
    // together with the answer, to tell which one failed.
    assert.equal(statusCode, estado, `${ruta} ${JSON.stringify(cuerpo)}: ${body}`);
  }

  // The request names no rights, and the account ends up with ventas.ver and none of the managing
  // rights of rita.
  const { id_usuario } = (await pide('POST', 'auth/registerSecondaryUser', cuenta(), rita)).json();
  assert.deepEqual(
    usuarios(db).porId(id_usuario)?.permisos,
    ['ventas.ver'],
    'a second account holds no more',
  );
});

test('groups are kept per company', async () => {
  const { pide, entra } = servidorDePrueba();
  const crear = await pide('POST', 'permisos/catalogos/create', { nombre: 'Nuevo grupo', permisos: [] });
  const { id } = crear.json().catalogo;
  // The update sends no description, and the list below must show it as an empty string under the
  // unchanged id.
  const cambios = { nombre: 'Caja', permisos: ['caja.ver', 'caja.abrir'] };
  await pide('PUT', `permisos/catalogos/update/${id}`, cambios);
  const grupos = async (quien?: string) =>
    (await pide('GET', 'permisos/catalogos/all', undefined, quien)).json().catalogos;
  assert.deepEqual(await grupos(), [{ id, descripcion: '', ...cambios }]);

  const ajena = entra({ id: 'ajena', empresa_id: 'e2' });
  // The other company gets an empty list rather than a refusal.
  assert.deepEqual(await grupos(ajena), []);
  const borra = (quien?: string) => pide('DELETE', `permisos/catalogos/delete/${id}`, undefined, quien);
  // The foreign deletion is tried first: the 200 for the owner afterwards shows that the 404 left
  // the group in place.
  assert.equal((await borra(ajena)).statusCode, 404);
  assert.equal((await borra()).statusCode, 200);
  assert.deepEqual(await grupos(), []);
});
