/*
 * Checks the start screen through real requests against a test server. The first test covers what
 * a summary includes: blocks by permission, records by branch and tasks by assignee. The second
 * follows a message and two alerts from open to closed, and checks that another company or a user
 * without rights cannot reach them.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { alertas } from '../alertas/alertas.datos.ts';
import { mensajesCatalogo } from '../catalogo-mensajes/mensajes.datos.ts';
import { servidorDePrueba } from '../pruebas.ts';
import { pendientes } from './pendientes.ts';

test('the summary holds the blocks of one’s rights, branches and tasks', async () => {
  const { db, pide, entra } = servidorDePrueba();
  const pedido = {
    bloque: 'cotizaciones_catalogo',
    fila: { folio: 'CAT-1', total: 10, moneda: 'MXN', created_at: '' },
  } as const;
  // One quotation in each branch, so a user limited to `s2` must count one where the default user
  // counts two.
  for (const sucursal_id of ['s1', 's2'])
    pendientes(db).guardar({ ...pedido, id: sucursal_id, empresa_id: 'e1', sucursal_id });

  const luis = entra({
    id: 'luis',
    role: 'SECONDARY',
    permisos: ['catalogo.cotizaciones.ver', 'calendario.ver'],
    sucursales: ['s2'],
  });
  // Six tasks for luis is one more than a block shows, which separates the total from the rows.
  // The seventh is the single task the default user finds below.
  for (const id of ['luis', 'luis', 'luis', 'luis', 'luis', 'luis', 'u-duena'])
    await pide('POST', 'calendario/tareas', {
      titulo: 'Contar tornillos',
      fecha_inicio: '2026-03-02',
      fecha_fin: '2026-03-02',
      asignados: [id],
    });
  const suyo = (await pide('GET', 'inicio/resumen', undefined, luis)).json();
  assert.deepEqual(Object.keys(suyo).sort(), [
    'cotizaciones_catalogo',
    'mis_tareas_pendientes',
    'proximas_citas',
  ]);
  assert.equal(suyo.cotizaciones_catalogo.total, 1);
  assert.equal(suyo.mis_tareas_pendientes.total, 6);
  // The rows stop at `FILAS`, while the total above still counts all six.
  assert.equal(suyo.mis_tareas_pendientes.registros.length, 5);
  // A block the user may see is present even when it has nothing to show.
  assert.deepEqual(suyo.proximas_citas, { total: 0, registros: [] });

  const completo = (await pide('GET', 'inicio/resumen')).json();
  assert.equal(Object.keys(completo).length, 9);
  assert.equal(completo.cotizaciones_catalogo.total, 2);
  assert.equal(completo.mis_tareas_pendientes.total, 1);
});

test('a message marked read and an alert resolved leave the start screen', async () => {
  const { db, pide, entra } = servidorDePrueba();
  const ajena = entra({ id: 'ajena', empresa_id: 'e2' });
  mensajesCatalogo(db).guardar({
    id: 'm1',
    empresa_id: 'e1',
    cliente_nombre: 'Rosa',
    tipo: 'queja',
    mensaje: 'Llegó roto',
    created_at: '2026-03-01T10:00:00Z',
    leido: false,
  });
  const alerta = { empresa_id: 'e1', resuelta: false };
  alertas(db).guardar({
    ...alerta,
    id: 'a1',
    titulo: 'Silicón por caducar',
    updated_at: '2026-03-01T10:00:00Z',
  });
  // Newer than `a1`, so it leads the open list, and the only one with a `motivo`, so it is the
  // only one among the failed.
  alertas(db).guardar({
    ...alerta,
    id: 'a2',
    titulo: 'Pintura',
    updated_at: '2026-03-02T10:00:00Z',
    motivo: 'Sin correo',
  });

  // Reads all three places at once, so the states before and after are compared whole.
  const leer = async () => ({
    mensajes: (await pide('GET', 'inicio/resumen')).json().mensajes_catalogo.total,
    abiertas: (await pide('GET', 'alertas/sin-resolver')).json().alertas.map((a: { id: string }) => a.id),
    fallidas: (await pide('GET', 'alertas/fallidas')).json().alertas.length,
  });
  assert.deepEqual(await leer(), { mensajes: 1, abiertas: ['a2', 'a1'], fallidas: 1 });

  // The user of the other company tries first, while the record is still open, and gets the answer
  // for something that does not exist. The same request from the default user then succeeds.
  for (const ruta of ['catalogo-mensajes/m1/leido', 'alertas/a2/resolver']) {
    assert.equal((await pide('POST', ruta, {}, ajena)).statusCode, 404);
    assert.equal((await pide('POST', ruta, {})).statusCode, 200);
  }
  assert.deepEqual(await leer(), { mensajes: 0, abiertas: ['a1'], fallidas: 0 });

  // Without inventory rights the open alerts come back as an empty list, but the blocking settings
  // are refused outright.
  const almacen = entra({ id: 'sin-inventario', role: 'SECONDARY' });
  assert.deepEqual((await pide('GET', 'alertas/sin-resolver', undefined, almacen)).json(), { alertas: [] });
  assert.equal((await pide('GET', 'alertas/config-bloqueo', undefined, almacen)).statusCode, 403);
  await pide('PUT', 'alertas/config-bloqueo', { alertas_bloqueadas: true });
  assert.deepEqual((await pide('GET', 'alertas/config-bloqueo')).json(), { alertas_bloqueadas: true });
});
