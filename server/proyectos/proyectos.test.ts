/*
 * Tests the project routes through requests to a test server, from creation to archiving, with
 * money, rights and files in between. conProyecto prepares the shared start: stages, one project
 * in branch s1, and helpers to create another or read the first again. Records that other parts
 * own, such as customers, sales and purchase orders, are put straight into their collections. Each
 * test calls conProyecto for its own server, and within a test the steps build on each other, so
 * their order matters.
 */
import assert from 'node:assert/strict';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test } from 'node:test';
import type { ProyectoDetalle } from '../../src/app/projects/data/proyecto.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import { ordenesCompra } from '../orden-compra/orden-compra.datos.ts';
import type { OrdenGuardada } from '../orden-compra/orden-compra.datos.ts';
import { servidorDePrueba } from '../pruebas.ts';
import { ventas } from '../ventas/ventas.datos.ts';
import type { VentaGuardada } from '../ventas/ventas.datos.ts';
import { bitacoraProyecto } from './proyectos.datos.ts';

/** The server with its first stages and one project in the first of them. */
async function conProyecto(...ajustes: Parameters<typeof servidorDePrueba>) {
  const servidor = servidorDePrueba(...ajustes);
  const { pide } = servidor;
  // Sent twice on purpose: the count of five stages in the first test then also proves that the
  // second call added none.
  await pide('POST', 'proyectos/seed-etapas', {});
  await pide('POST', 'proyectos/seed-etapas', {});
  const { etapas } = (await pide('GET', 'proyectos/etapas')).json();
  // The given fields come last and replace the defaults, so a test can spoil exactly one field and
  // leave the others valid.
  const alta = (datos: object) =>
    pide('POST', 'proyectos', {
      nombre: 'Cocina',
      etapa_id: etapas[0].id,
      fecha_inicio: '2026-03-01',
      ...datos,
    });
  const { id } = (await alta({ precio_total: 10_000, sucursal_id: 's1' })).json().proyecto;
  // Reads the project again on each call, by default as the server's own user, or as another one
  // when a token is passed.
  const detalle = async (como?: string): Promise<ProyectoDetalle> =>
    (await pide('GET', `proyectos/${id}`, undefined, como)).json().proyecto;
  return { ...servidor, etapas, alta, id, detalle };
}

test('a project is made, changed, moved and archived, and its log tells it', async () => {
  const { db, pide, etapas, alta, id, detalle } = await conProyecto();
  assert.equal(etapas.length, 5);
  assert.ok(etapas.some((etapa: { es_estado_final: boolean }) => etapa.es_estado_final));
  // Two customers that differ in one condition: c1 can be linked, c2 is blocked. The casts let the
  // test leave out fields it does not need.
  const cliente = { empresa_id: 'e1', nombre: 'Rosa', activo: true, condiciones: [], contactos: [] };
  clientes(db).guardar({ ...cliente, id: 'c1' } as never);
  clientes(db).guardar({ ...cliente, id: 'c2', condiciones: [{ tipo: 'bloqueado' }] } as never);
  const bloqueado = await alta({ cliente_id: 'c2' });
  assert.deepEqual([bloqueado.statusCode, /bloqueado/.test(bloqueado.json().message)], [409, true]);

  // Sends neither date nor price, so the check further down also shows that fields left out of a
  // PUT keep their values. The spaces around the name must be gone by then.
  assert.equal(
    (await pide('PUT', `proyectos/${id}`, { nombre: ' Cocina azul ', cliente_id: 'c1' })).statusCode,
    200,
  );
  await pide('PATCH', `proyectos/${id}/etapa`, { etapa_id: etapas[3].id });
  // The same move again: the log below must still hold one stage line.
  await pide('PATCH', `proyectos/${id}/etapa`, { etapa_id: etapas[3].id });
  const movido = await detalle();
  assert.deepEqual(
    [movido.nombre, movido.nombre_cliente, movido.fecha_inicio, movido.etapa_nombre, movido.precio_total],
    ['Cocina azul', 'Rosa', '2026-03-01', 'Completado', 10_000],
  );
  // Newest first. The PUT left no line here, since changing fields does not write to the project's
  // log.
  assert.deepEqual(
    movido.bitacora.map(({ texto }) => texto),
    ['Etapa: Por iniciar → Completado', 'Proyecto creado por duena'],
  );

  // Each case breaks one field and expects the answer to name it. The end date fails because it
  // lies before the default start of 2026-03-01, not because it is malformed.
  for (const [datos, campo] of [
    [{ nombre: '  ' }, 'nombre'],
    [{ fecha_inicio: '2026-02-31' }, 'fecha_inicio'],
    [{ fecha_inicio: '' }, 'fecha_inicio'],
    [{ fecha_fin: '2026-02-01' }, 'fecha_fin'],
  ] as const) {
    const negada = await alta(datos);
    assert.deepEqual([negada.statusCode, negada.json().campo], [400, campo], JSON.stringify(datos));
  }

  const activos = async () => (await pide('GET', 'proyectos?solo_activos=true')).json().proyectos.length;
  assert.equal(await activos(), 1);
  await pide('PATCH', `proyectos/${id}/archivar`, {});
  assert.equal(await activos(), 0);
  // Archiving hides the project from the active list, but it can still be opened by its id.
  assert.equal((await detalle()).id, id);
});

test('a project counts in pesos what was sold, paid and bought for it, and nothing that was cancelled', async () => {
  const { db, pide, id, detalle, entra } = await conProyecto();
  // Stores a sale directly, so any state can be set up without going through the steps of selling.
  // The folio equals the id, which lets the checks below name sales by either.
  const venta = (datos: Partial<VentaGuardada>) =>
    ventas(db).guardar({
      empresa_id: 'e1',
      sucursal_id: 's1',
      estado: 'pagada',
      folio: datos.id,
      nombre_cliente: 'José',
      proyecto_id: null,
      es_credito: false,
      moneda: 'MXN',
      factor_sucursal: 1,
      total: 1000,
      lineas: [],
      created_at: '2026-03-02T10:00:00Z',
      ...datos,
    } as VentaGuardada);
  const orden = (datos: Partial<OrdenGuardada>) =>
    ordenesCompra(db).guardar({
      empresa_id: 'e1',
      sucursal_id: 's1',
      estado: 'enviada',
      folio: datos.id,
      proveedor_nombre: 'Maderas',
      proyecto_id: null,
      moneda: 'MXN',
      tasa_cambio: 1,
      total: 100,
      created_at: '2026-03-02T10:00:00Z',
      ...datos,
    } as OrdenGuardada);
  // One of four pieces came back, so 750 of the 1000 still counts.
  const devuelta = { total_linea: 1000, cantidad: 4, cantidad_devuelta: 1 };
  // V1 counts in part, V2 is confirmed but not paid, V3 is a draft and V4 is cancelled. The last
  // one belongs to another company and must never turn up.
  venta({ id: 'V1', estado: 'parcialmente_devuelta', lineas: [devuelta] as VentaGuardada['lineas'] });
  venta({ id: 'V2', estado: 'confirmada', total: 500 });
  venta({ id: 'V3', estado: 'borrador' });
  venta({ id: 'V4', estado: 'cancelada' });
  venta({ id: 'ajena', empresa_id: 'e2' });
  // 100 dollars at 17.5 make the 1750 pesos expected below.
  orden({ id: 'OC1', moneda: 'USD', tasa_cambio: 17.5 });
  orden({ id: 'OC2', estado: 'cancelada' });

  // Sorted because the test is about which sales are offered, not their order.
  const ofrecidas = async (q: string) =>
    (await pide('GET', `proyectos/ventas-disponibles?q=${encodeURIComponent(q)}`))
      .json()
      .ventas.map((una: { folio: string }) => una.folio)
      .sort();
  // Searching without the accent finds "José". The draft is offered too; the cancelled sale and
  // the one from the other company are not.
  assert.deepEqual(await ofrecidas('jose'), ['V1', 'V2', 'V3']);
  for (const venta_id of ['V1', 'V2', 'V3'])
    assert.equal((await pide('PATCH', `proyectos/${id}/link-venta`, { venta_id })).statusCode, 200);
  // An empty search would list whatever is free, so this shows that a linked sale is no longer
  // offered.
  assert.deepEqual(await ofrecidas(''), []);
  assert.deepEqual((await pide('GET', 'proyectos/ocs-disponibles?q=madera')).json().ocs, [
    { id: 'OC1', folio: 'OC1', nombre_proveedor: 'Maderas', total: 1750 },
  ]);
  await pide('PATCH', `proyectos/${id}/link-oc`, { oc_id: 'OC1' });

  const vinculado = await detalle();
  // Sold is 750 from V1 plus 500 from V2; the draft adds nothing. Only V1 counts as invoiced, so
  // the margin is 750 - 1750 = -1000 and 10,000 - 750 = 9250 is still missing. Progress is 7.5
  // percent, shown as 7 and not rounded up.
  assert.deepEqual(vinculado.resumen_financiero, {
    precio_pactado: 10_000,
    total_vendido: 1250,
    total_facturado: 750,
    total_costos: 1750,
    margen: -1000,
    progreso_pct: 7,
    falta: 9250,
  });
  // The draft is listed with the project even though it adds nothing to the sums.
  assert.equal(vinculado.ventas.length, 3);

  // Cancelled later, it counts no more.
  orden({ id: 'OC1', moneda: 'USD', tasa_cambio: 17.5, proyecto_id: id, estado: 'cancelada' });
  assert.equal((await detalle()).resumen_financiero?.total_costos, 0);

  // A cancelled sale is known but can't be linked, hence 409; the other company's sale must look
  // as if it did not exist, hence 404.
  for (const [venta_id, estado] of [
    ['V4', 409],
    ['ajena', 404],
  ] as const)
    assert.equal((await pide('PATCH', `proyectos/${id}/link-venta`, { venta_id })).statusCode, estado);
  // The detail of the first project serves as the form for a second, since it already carries a
  // name, stage and start date. V1 belongs to the first project and may not be taken over.
  const otro = (await pide('POST', 'proyectos', { ...vinculado, descripcion: null })).json().proyecto.id;
  assert.equal((await pide('PATCH', `proyectos/${otro}/link-venta`, { venta_id: 'V1' })).statusCode, 409);

  // With proy.ver alone the project opens, but the summary is absent and the lists of sales and
  // files are empty.
  const sinFinanzas = entra({ id: 'luis', role: 'SECONDARY', permisos: ['proy.ver'], sucursales: ['s1'] });
  const suyo = await detalle(sinFinanzas);
  assert.deepEqual([suyo.resumen_financiero, suyo.ventas, suyo.archivos], [undefined, [], []]);
});

test('each step needs its right, its branch and its company', async () => {
  const { db, pide, id, entra, etapas } = await conProyecto();
  const { tarea } = (
    await pide('POST', `proyectos/${id}/tareas`, { titulo: ' Medir ', prioridad: 'alta' })
  ).json();
  // Compares the whole object, so the test fails if the answer starts to carry the company or
  // project id as well.
  assert.deepEqual(tarea, { id: tarea.id, titulo: 'Medir', prioridad: 'alta', estado: 'pendiente' });

  // Stored directly because anotarEnProyecto marks its lines as coming from the team, and this one
  // has to come from the customer.
  bitacoraProyecto(db).guardar({
    id: 'solicitud',
    empresa_id: 'e1',
    proyecto_id: id,
    tipo: 'solicitud_cliente',
    texto: '¿Cuándo?',
    origen: 'cliente',
    autor_nombre: 'Rosa',
    created_at: new Date().toISOString(),
  });
  const esperan = async () => {
    const { comentarios_clientes, proyectos_incompletos } = (await pide('GET', 'inicio/resumen')).json();
    return [comentarios_clientes.total, proyectos_incompletos.total];
  };
  // One customer request is waiting and one project is unfinished; the same check at the end
  // expects both to be gone.
  assert.deepEqual(await esperan(), [1, 1]);

  // Each row holds a request and the one right that should be enough for it. The project is opened
  // twice to show that a task right also lets someone read it. Completing a task and renaming it
  // go to the same address but need different rights. Archiving stays last because the rows run in
  // order on one project and the final count depends on it.
  const pasos: [metodo: 'GET' | 'POST' | 'PUT' | 'PATCH', ruta: string, permiso: string, datos?: object][] = [
    ['GET', `proyectos/${id}`, 'proy.ver'],
    ['GET', `proyectos/${id}`, 'proy.tareas.completar'],
    ['PUT', `proyectos/${id}`, 'proy.editar', { descripcion: 'Nueva' }],
    ['PATCH', `proyectos/${id}/etapa`, 'proy.mover_etapa', { etapa_id: etapas[1].id }],
    ['POST', `proyectos/${id}/tareas`, 'proy.tareas.crear', { titulo: 'Cortar', prioridad: 'baja' }],
    ['PUT', `proyectos/tareas/${tarea.id}`, 'proy.tareas.completar', { estado: 'completada' }],
    ['PUT', `proyectos/tareas/${tarea.id}`, 'proy.tareas.editar', { titulo: 'Medir bien' }],
    ['POST', `proyectos/${id}/comentarios`, 'proy.bitacora.comentar', { texto: 'Listo' }],
    ['PATCH', `proyectos/${id}/archivar`, 'proy.archivar', {}],
  ];
  const ajena = entra({ id: 'ajena', empresa_id: 'e2' });
  // Holds every right in the table but works in branch s2, while the project is in s1. Its 404
  // therefore comes from the branch, not from a missing right.
  const deOtraSucursal = entra({
    id: 'norte',
    role: 'SECONDARY',
    permisos: pasos.map(([, , permiso]) => permiso),
    sucursales: ['s2'],
  });
  for (const [i, [metodo, ruta, permiso, datos]] of pasos.entries()) {
    const con = entra({ id: `con${i}`, role: 'SECONDARY', permisos: [permiso], sucursales: ['s1'] });
    const sin = entra({ id: `sin${i}`, role: 'SECONDARY', permisos: ['ventas.ver'], sucursales: ['s1'] });
    // The refused users go first, so each is tried before the allowed request has changed
    // anything. Lacking the right gives 403; having the wrong branch or company gives 404, as if
    // the project were not there.
    for (const [quien, estado] of [
      [sin, 403],
      [deOtraSucursal, 404],
      [ajena, 404],
      [con, 200],
    ] as const)
      assert.equal((await pide(metodo, ruta, datos, quien)).statusCode, estado, `${metodo} ${ruta}`);
  }

  const etapa = { nombre: 'Cobranza', color: '#112233', es_estado_final: false };
  // Editing projects does not include managing the stages, which has a right of its own.
  for (const [permiso, estado] of [
    ['proy.editar', 403],
    ['proy.etapas.gestionar', 200],
  ] as const) {
    const quien = entra({ id: permiso, role: 'SECONDARY', permisos: [permiso] });
    assert.equal((await pide('POST', 'proyectos/etapas', etapa, quien)).statusCode, estado);
  }

  // An archived project waits for nobody.
  assert.deepEqual(await esperan(), [0, 0]);
});

test('files are kept with their project by whoever was given that right', async (t) => {
  // Uploads go to a temporary folder of this test, which is removed afterwards whether or not the
  // test passes.
  const datos = mkdtempSync(join(tmpdir(), 'talvex-proyectos-'));
  t.after(() => rmSync(datos, { recursive: true, force: true }));
  const { app, id, detalle, entra, pide, duena } = await conProyecto({ datos });
  const subir = async (nombre: string, contenido: string, categoria: string, como = duena) => {
    const forma = new FormData();
    forma.append('archivo', new Blob([contenido]), nombre);
    forma.append('categoria', categoria);
    forma.append('visible_cliente', 'true');
    // Response turns the form into multipart bytes and makes the matching content type. Header and
    // body must come from the same object, because the header names the boundary that separates
    // the parts.
    const cuerpo = new Response(forma);
    return app.inject({
      method: 'POST',
      url: `/pos_server/proyectos/${id}/archivos`,
      headers: { authorization: `Bearer ${como}`, 'content-type': cuerpo.headers.get('content-type')! },
      payload: Buffer.from(await cuerpo.arrayBuffer()),
    });
  };
  // The content is eight characters long, which is the size expected below. The answer also shows
  // that the text 'true' of the form has become a boolean.
  const { documento } = (await subir('plano.pdf', '%PDF-1.4', 'documento')).json();
  assert.deepEqual(
    [documento.nombre, documento.visible_cliente, documento.tamano_bytes],
    ['plano.pdf', true, 8],
  );
  // Named as an image, but its content is not one, so the upload is refused.
  assert.equal((await subir('foto.png', 'no', 'imagen')).statusCode, 400);

  const permisos = ['proy.ver', 'proy.archivos.ver'];
  // May see the files but neither add nor delete them, so reading and changing are shown to be
  // separate rights.
  const lector = entra({ id: 'lector', role: 'SECONDARY', permisos, sucursales: ['s1'] });
  assert.equal((await subir('x.txt', 'x', 'documento', lector)).statusCode, 403);
  assert.equal((await detalle(lector)).archivos.length, 1);
  const ruta = `proyectos/${id}/archivos/${documento.id}`;
  assert.equal((await pide('DELETE', ruta, undefined, lector)).statusCode, 403);
  assert.equal((await pide('DELETE', ruta)).statusCode, 200);
  assert.equal((await detalle()).archivos.length, 0);
  // The file is gone, but the line about its upload stays in the log and is still the newest.
  assert.equal((await detalle()).bitacora[0]?.tipo, 'archivo_subido');
});
