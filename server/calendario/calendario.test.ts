/*
 * Checks the staff's calendar through its routes: which events a range returns, what an edit may
 * keep, who sees whose events, and how holidays are counted. Each test starts its own server and
 * adds the users it needs with entra, whose result is passed to pide to act as that user; without
 * it the calls here act for the owner. The last test also calls saldoVacaciones directly, to
 * choose the day it counts from.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { clientes } from '../cliente/cliente.datos.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import { servidorDePrueba } from '../pruebas.ts';
import { saldoVacaciones } from './vacaciones.ts';

/**
 * A valid body; a test overrides just the field it is about.
 */
const tarea = (cambios: object = {}) => ({
  titulo: 'Pagar IMSS',
  fecha_inicio: '2026-03-05',
  fecha_fin: '2026-03-05',
  asignados: ['u-duena'],
  proyecto_id: null,
  ...cambios,
});
const reunion = (cambios: object = {}) => ({
  titulo: 'Avance',
  fecha_inicio: '2026-03-05T15:00:00.000Z',
  fecha_fin: '2026-03-05T16:00:00.000Z',
  asistentes: ['u-duena'],
  proyecto_id: null,
  cliente_id: null,
  ...cambios,
});

test('a day has no zone, and a range holds whatever touches it', async () => {
  const { pide, entra } = servidorDePrueba();
  entra({ id: 'luis', nombre_usuario: 'luis' });
  // id_usuario is no field of a task; it is sent to see that it does not come back in the answer.
  const { evento } = (await pide('POST', 'calendario/tareas', { ...tarea(), id_usuario: 'u-duena' })).json();
  assert.partialDeepStrictEqual(evento, {
    tipo: 'tarea',
    fecha_inicio: '2026-03-05T00:00:00',
    fecha_fin: '2026-03-05T00:00:00',
    todo_el_dia: true,
    asistentes: [{ usuario_id: 'u-duena' }],
  });
  assert.equal('id_usuario' in evento || 'empresa_id' in evento, false);
  // Six hours behind UTC this runs from 22:00 on the 4th to 02:00 on the 5th, so both days must
  // show it.
  const noche = { titulo: 'Noche', fecha_inicio: '2026-03-05T04:00:00Z', fecha_fin: '2026-03-05T08:00:00Z' };
  await pide('POST', 'calendario/reuniones', reunion(noche));
  const vacacion = { usuario_id: 'luis', fecha_inicio: '2026-03-02', fecha_fin: '2026-03-08' };
  await pide('POST', 'calendario/vacaciones', vacacion);

  const titulos = async (desde: string, hasta: string, mas = '') => {
    const respuesta = await pide('GET', `calendario/eventos?desde=${desde}&hasta=${hasta}${mas}`);
    return respuesta.json().eventos.map(({ titulo }: { titulo: string }) => titulo);
  };
  // Sorted by the text of the start: "2026-03-05" is a prefix of "2026-03-05T04:00…" and so the
  // task comes before the night meeting.
  const todos = ['Vacaciones: luis', 'Pagar IMSS', 'Noche'];
  assert.deepEqual(await titulos('2026-03-05', '2026-03-05'), todos);
  // The task starts on the 5th, within the widened range but after the last day asked for, so it
  // is dropped.
  assert.deepEqual(await titulos('2026-03-04', '2026-03-04'), ['Vacaciones: luis', 'Noche']);
  // The widened range starts at 2026-03-08T10:00, and a holiday ending on "2026-03-08" sorts
  // before that.
  assert.deepEqual(await titulos('2026-03-09', '2026-03-31'), []);
  assert.deepEqual(await titulos('2026-03-01', '2026-03-31', '&tipo=tarea'), ['Pagar IMSS']);
  assert.deepEqual(await titulos('2026-03-01', '2026-03-31', '&usuario_id=luis'), ['Vacaciones: luis']);

  // She takes part in nothing and lacks the right to see all; managing holidays shows her the
  // holiday and neither of the other two.
  const gestora = entra({
    id: 'rh',
    nombre_usuario: 'rh',
    role: 'SECONDARY',
    permisos: ['calendario.vacaciones.gestionar'],
  });
  const suyos = await pide('GET', 'calendario/eventos?desde=2026-03-05&hasta=2026-03-05', undefined, gestora);
  assert.deepEqual(
    suyos.json().eventos.map(({ tipo }: { tipo: string }) => tipo),
    ['vacacion'],
  );
  // A well-formed date, yet a start this far back is refused.
  const desdeSiempre = { ...vacacion, fecha_inicio: '0026-03-02' };
  assert.equal((await pide('POST', 'calendario/vacaciones', desdeSiempre)).statusCode, 400);
  const alReves = await pide('POST', 'calendario/vacaciones', { ...vacacion, fecha_fin: '2026-03-01' });
  assert.equal(alReves.statusCode, 400);
  assert.match(alReves.json().message, /último día/);
});

test('an edit keeps whom and what the event named, also those switched off since', async () => {
  const { db, pide, entra } = servidorDePrueba();
  entra({ id: 'luis', nombre_usuario: 'luis' });
  entra({ id: 'ajeno', empresa_id: 'e2' });
  const { cliente } = (await pide('POST', 'cliente', { nombre: 'Rosa' })).json();
  const datos = reunion({ asistentes: ['luis'], cliente_id: cliente.id });
  const { evento } = (await pide('POST', 'calendario/reuniones', datos)).json();
  // Done after the meeting was saved: the person is disabled and the client deleted while the
  // event still names both.
  usuarios(db).guardar({ ...usuarios(db).porId('luis')!, enabled: false });
  clientes(db).borrar('e1', cliente.id);

  const cambia = (cambios: object) =>
    pide('PUT', `calendario/reuniones/${evento.id}`, { ...datos, ...cambios });
  const cambiada = (await cambia({ titulo: 'Otro' })).json().evento;
  // Comparing the whole event proves that nothing but the title moved.
  assert.deepEqual(cambiada, { ...evento, titulo: 'Otro' });
  // Someone from another company next to a person who may stay, nobody at all, and a blank title.
  for (const ajeno of [{ asistentes: ['luis', 'ajeno'] }, { asistentes: [] }, { titulo: ' ' }])
    assert.equal((await cambia(ajeno)).statusCode, 400);
  // The very same body fails for a new event, since there is no earlier one whose people could be
  // kept.
  assert.equal((await pide('POST', 'calendario/reuniones', datos)).statusCode, 400);
  // A changed client is looked up again, and an unknown one gives 404, where a wrong person gives
  // 400.
  assert.equal((await cambia({ cliente_id: 'de-nadie' })).statusCode, 404);

  assert.equal((await pide('DELETE', `calendario/reuniones/${evento.id}`)).json().evento.estado, 'cancelado');
  // The id exists, but it is a meeting and not an appointment.
  assert.equal((await pide('DELETE', `calendario/citas/${evento.id}`)).statusCode, 404);
});

test('without the right to see all, the calendar is one’s own', async () => {
  const { pide, entra } = servidorDePrueba();
  const permisos = ['calendario.ver', 'calendario.tarea.crear', 'calendario.tarea.completar'];
  const luis = entra({ id: 'luis', nombre_usuario: 'luis', role: 'SECONDARY', permisos });
  const ajena = entra({ id: 'ajena', empresa_id: 'e2' });
  const crea = async (asignados: string[], como?: string) =>
    (await pide('POST', 'calendario/tareas', tarea({ asignados }), como)).json().evento.id as string;
  // One assigned to him, one he made for somebody else, and one he has no part in. He should see
  // the first two.
  const [suya, delegada, otra] = [
    await crea(['luis']),
    await crea(['u-duena'], luis),
    await crea(['u-duena']),
  ];

  const lista = async (como: string) =>
    (await pide('GET', 'calendario/eventos?desde=2026-03-05&hasta=2026-03-05', undefined, como))
      .json()
      .eventos.map(({ id }: { id: string }) => id);
  // All fall on the same day, so their order says nothing and both sides are sorted.
  assert.deepEqual((await lista(luis)).sort(), [suya, delegada].sort());
  assert.deepEqual(await lista(ajena), []);
  // What a caller cannot see answers 404, not 403, so the reply does not tell him that the event
  // exists.
  for (const [id, como, estado] of [
    [suya, luis, 200],
    [otra, luis, 404],
    [suya, ajena, 404],
  ] as const) {
    const completa = `calendario/tareas/${id}/completar`;
    assert.equal((await pide('PATCH', completa, { completada: true }, como)).statusCode, estado);
  }
  // He sees this task and may complete it, but deleting takes the editing right, hence 403.
  assert.equal((await pide('DELETE', `calendario/tareas/${suya}`, undefined, luis)).statusCode, 403);
  // He has no right over balances, yet may read his own.
  assert.equal((await pide('GET', 'calendario/vacaciones/saldo/luis', undefined, luis)).statusCode, 200);
  assert.equal((await pide('GET', 'calendario/vacaciones/saldo/u-duena', undefined, luis)).statusCode, 403);
});

test('holidays are counted from one anniversary at work to the next, without Sundays', async () => {
  const { db, pide, entra } = servidorDePrueba();
  entra({ id: 'ana', fecha_ingreso: '2022-06-15' });
  entra({ id: 'nueva', fecha_ingreso: '2026-01-10' });
  // Monday 8 June to Monday 22 June: the second half belongs to the next period.
  const vacacion = { usuario_id: 'ana', fecha_inicio: '2026-06-08', fecha_fin: '2026-06-22' };
  await pide('POST', 'calendario/vacaciones', vacacion);
  const saldo = (id: string, hoy: string) => {
    const { dias_corresponden, dias_usados, saldo_disponible } = saldoVacaciones(
      db,
      usuarios(db).porId(id)!,
      hoy,
    );
    return [dias_corresponden, dias_usados, saldo_disponible];
  };
  // Three full years give 16 days. Of the holiday, Monday 8 to Saturday 13 count, and Sunday 14
  // does not: 6 used, 10 left.
  assert.deepEqual(saldo('ana', '2026-06-14'), [16, 6, 10]);
  // On the anniversary the fourth year gives 18. Days 15 to 22 without Sunday 21 make 7, counted
  // already although most of them lie ahead.
  assert.deepEqual(saldo('ana', '2026-06-15'), [18, 7, 11]);
  // Less than a year at work gives no days yet.
  assert.deepEqual(saldo('nueva', '2026-06-15'), [0, 0, 0]);
  const { json } = await pide('GET', 'calendario/vacaciones/saldo/u-duena');
  // A missing start date is flagged, which tells it apart from a balance that is really zero.
  assert.equal(json().saldo.sin_fecha_ingreso, true);
});
