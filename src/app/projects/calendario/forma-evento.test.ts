/*
 * Exercises the pure functions that turn events into editor forms and forms into request bodies,
 * together with the check before saving and the moving of the end. Two base forms are shared by
 * the tests, which spread their own changes over them and so state only what differs. Days and
 * hours are read on the local clock, which is why late evening hours are used to expose a slip
 * into the next day.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { EventoCalendario } from '../data/evento.ts';
import {
  alMoverInicio,
  datosCita,
  datosReunion,
  datosTarea,
  datosVacacion,
  formaDe,
  formaNueva,
  revisarEvento,
} from './forma-evento.ts';

/**
 * Months count from zero, so this is 5 March. At 23:30 the UTC date is already the 6th wherever
 * clocks run behind UTC.
 */
const nueva = formaNueva(new Date(2026, 2, 5, 23, 30), undefined);
/**
 * The spaces around the title and the name are there to be trimmed; the one person chosen
 * satisfies the check for an assignee.
 */
const cita = { ...nueva, titulo: ' Medidas ', seleccionados: ['ana'], contactoNombre: ' Rosa ' };

test('ten edits late in the evening move no day', () => {
  const tarea: EventoCalendario = {
    id: 't',
    tipo: 'tarea',
    titulo: 'Pagar',
    estado: 'pendiente',
    todo_el_dia: true,
    fecha_inicio: '2026-03-05T00:00:00',
    fecha_fin: '2026-03-05T00:00:00',
    asistentes: [{ usuario_id: 'ana' }],
  };
  let evento = tarea;
  for (let i = 0; i < 10; i++) {
    // The body carries bare days, so midnight is put back to give the next round the same shape as
    // the first. A slip of one day would add up to ten.
    const { fecha_inicio, fecha_fin } = datosTarea(formaDe(evento));
    evento = { ...evento, fecha_inicio: `${fecha_inicio}T00:00:00`, fecha_fin: `${fecha_fin}T00:00:00` };
  }
  assert.deepEqual(evento, tarea);
  const junta = datosReunion({ ...cita, horaInicio: '23:30', horaFin: '23:45' });
  const otra = datosReunion(
    formaDe({ ...tarea, ...junta, asistentes: [{ usuario_id: 'ana' }] } as EventoCalendario),
  );
  assert.deepEqual([otra.fecha_inicio, otra.fecha_fin], [junta.fecha_inicio, junta.fecha_fin]);
});

test('a body says only what holds', () => {
  assert.deepEqual([nueva.fechaInicio, nueva.horaInicio, nueva.horaFin], ['2026-03-05', '09:00', '10:00']);
  // Hour 23 would end at 24, which is capped to 23:00; hour 14 ends at 15:00.
  assert.deepEqual(
    [23, 14].map((hora) => formaNueva(new Date(), hora).horaFin),
    ['23:00', '15:00'],
  );
  // A blank contact field is sent as null, while a blank place is left out of the body altogether.
  const { contacto_nombre, contacto_email, titulo } = datosCita({ ...cita, ubicacion: ' ' });
  assert.deepEqual([titulo, contacto_nombre, contacto_email], ['Medidas', 'Rosa', null]);
  assert.equal('ubicacion' in datosCita({ ...cita, ubicacion: ' ' }), false);
  assert.equal(datosCita({ ...cita, clienteId: 'c1' }).contacto_nombre, null);
  assert.deepEqual(datosVacacion({ ...nueva, usuarioVacacionId: 'ana', fechaFin: '' }), {
    usuario_id: 'ana',
    fecha_inicio: '2026-03-05',
    fecha_fin: '2026-03-05',
  });
});

test('the first thing missing is named', () => {
  // Each row is a kind, the changes and the expected key; without a key the form must pass. The
  // first row lacks both title and people, and only the title may be named.
  const casos: [Parameters<typeof revisarEvento>[0], object, string?][] = [
    ['tarea', { titulo: ' ', seleccionados: [] }, 'ERR_TITLE_REQUIRED'],
    ['tarea', { seleccionados: [] }, 'ERR_ASSIGNEE_REQUIRED'],
    ['tarea', { fechaInicio: '' }, 'ERR_START_DATE_REQUIRED'],
    ['cita', { contactoNombre: '  ', contactoTelefono: '55' }, 'ERR_CLIENT_REQUIRED'],
    ['cita', { contactoNombre: '', clienteId: 'c1' }],
    ['reunion', { horaInicio: '23:00', horaFin: '23:00' }],
    ['reunion', { horaFin: '08:59' }, 'ERR_END_BEFORE_START'],
    ['reunion', { fechaFin: '', horaFin: '' }],
    ['vacacion', { titulo: '' }, 'ERR_USER_REQUIRED_VACATION'],
    ['vacacion', { usuarioVacacionId: 'ana', fechaFin: '2026-03-04' }, 'ERR_VACATION_END'],
  ];
  // `clave &&` keeps undefined as it is, to match a check that found nothing.
  for (const [tipo, cambios, clave] of casos)
    assert.equal(revisarEvento(tipo, { ...cita, ...cambios })?.message, clave && `CALENDARIO.${clave}`);
});

test('moving the start keeps the length', () => {
  const fin = (cambio: object, antes = cita) => {
    const { fechaFin, horaFin } = alMoverInicio(antes, cambio);
    return `${fechaFin} ${horaFin}`;
  };
  assert.equal(fin({ fechaInicio: '2026-03-20' }), '2026-03-20 10:00');
  // From 09:00 to 23:30 is 14.5 hours, so an end at 10:00 lands at 00:30 on the next day.
  assert.equal(fin({ horaInicio: '23:30' }), '2026-03-06 00:30');
  assert.equal(fin({ fechaInicio: '' }), '2026-03-05 10:00');
  assert.equal(fin({ horaInicio: '11:00' }, { ...cita, horaFin: '' }), '2026-03-05 ');
});
