/*
 * Checks bookable times at two levels: huecosLibres with plain data and a fixed clock, then the
 * settings routes through a test server. Each server test starts its own server and sends requests
 * with pide; what entra returns makes a request come from that other user. The order of requests
 * within a test matters, because later reads expect what earlier writes left.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { horaLocal } from '../../fechas.ts';
import { servidorDePrueba } from '../../pruebas.ts';
import { disponibilidadDe } from './disponibilidad.datos.ts';
import { huecosLibres } from './huecos.ts';
import type { Disponibilidad } from './huecos.ts';

/**
 * This day is a Tuesday, which is why franja defaults to day 2.
 */
const MARTES = '2026-03-03';
const franja = (hora_inicio: string, hora_fin: string, dia_semana = 2) => ({
  dia_semana,
  hora_inicio,
  hora_fin,
  activo: true,
});
/**
 * The offset is Mexico City's on that day, so these instants agree with the clock times of the
 * zone used below.
 */
const aLas = (hora: string) => new Date(`${MARTES}T${hora}:00-06:00`);

test('what is free are whole appointments in opening hours that nothing touches', () => {
  // Each case changes the base one only by cambio, and the result is the local starting times in a
  // row. With ahora at midnight the whole day still lies ahead.
  const libres = (cambio: Partial<Disponibilidad>) =>
    huecosLibres(MARTES, {
      franjas: [franja('09:00', '11:00')],
      bloqueos: [],
      ocupado: [],
      minutos: 30,
      zona: 'America/Mexico_City',
      ahora: aLas('00:00'),
      ...cambio,
    })
      .map(({ inicio }) => horaLocal(inicio, 'America/Mexico_City').slice(11, 16))
      .join(' ');
  const cita = (inicio: string, fin: string) => ({
    inicio: aLas(inicio).toISOString(),
    fin: aLas(fin).toISOString(),
  });

  assert.equal(libres({}), '09:00 09:30 10:00 10:30');
  // The appointment reaches into those of 09:00, 09:30 and 10:00; only 10:30 begins after it ends.
  assert.equal(libres({ ocupado: [cita('09:20', '10:10')] }), '10:30');
  const larga = { franjas: [franja('09:00', '14:00')], minutos: 45 };
  // Steps of 45 minutes from 09:00 reach 10:30, already past at 10:40, and then 11:15. The one at
  // 13:30 would end at 14:15, after closing.
  assert.equal(libres({ ...larga, ahora: aLas('10:40') }), '11:15 12:00 12:45');
  const bloqueo = { fecha_inicio: `${MARTES}T09:30`, fecha_fin: `${MARTES}T10:00` };
  // Ranges that only meet do not collide: 09:00 ends as the block begins, and 10:00 begins as it
  // ends.
  assert.equal(libres({ bloqueos: [bloqueo] }), '09:00 10:00 10:30');
  const partido = [franja('16:00', '17:00'), franja('09:00', '09:45'), franja('09:00', '18:00', 3)];
  // The morning has room for a single half hour, the afternoon comes after it although given
  // first, and the slot of day 3 does not count.
  assert.equal(libres({ franjas: partido }), '09:00 16:00 16:30');
  assert.equal(libres({ franjas: [{ ...franja('09:00', '11:00'), activo: false }] }), '');
});

test('opening hours come back in order; those that cannot be kept are refused by day and slot', async () => {
  const { db, pide, entra } = servidorDePrueba();
  const guarda = (franjas: object[]) => pide('PUT', 'calendario/disponibilidad/horario', { franjas });
  const tarde = { ...franja('16:00', '18:00'), nota: 'con cita' };
  const esperado = { horario: [franja('09:00', '14:00'), tarde] };
  // Sent afternoon first and with a field that the route's schema does not name: the answer is
  // sorted and still has nota.
  assert.deepEqual((await guarda([tarde, franja('09:00', '14:00')])).json(), esperado);

  // Closing before opening, an overlap and a missing hour. The overlapping pair is sent later slot
  // first, yet the message begins with 09:00, because the check runs on the sorted list.
  for (const [franjas, mensaje] of [
    [[franja('18:00', '09:00')], /^Martes, de 18:00 a 09:00/],
    [[franja('12:00', '15:00'), franja('09:00', '13:00')], /^Martes: .* 09:00 a 13:00 .* 12:00 a 15:00/],
    [[franja('', '15:00')], /^Martes: .*falta/],
  ] as const) {
    const respuesta = await guarda([...franjas]);
    assert.equal(respuesta.statusCode, 400);
    assert.match(respuesta.json().message, mensaje);
  }
  // None of the refused schedules has replaced the stored one.
  assert.deepEqual((await pide('GET', 'calendario/disponibilidad/horario')).json(), esperado);

  const luis = entra({ id: 'luis', role: 'SECONDARY', permisos: ['calendario.ver'] });
  assert.equal((await pide('GET', 'calendario/disponibilidad/horario', undefined, luis)).statusCode, 403);
  assert.equal(
    (await pide('PUT', 'calendario/disponibilidad/duracion-cita', { minutos: null })).statusCode,
    400,
  );
  await pide('PUT', 'calendario/disponibilidad/duracion-cita', { minutos: 45 });
  assert.equal((await pide('GET', 'empresa/mine')).json().empresa.duracion_cita_minutos, 45);
  // The new length must also reach the function that libres takes its settings from, not just the
  // company's own route.
  assert.partialDeepStrictEqual(disponibilidadDe(db, 'e1'), { minutos: 45, zona: 'America/Mexico_City' });
});

test('blocks and bookable people belong to their company', async () => {
  const { pide, entra } = servidorDePrueba();
  const ajena = entra({ id: 'ajena', empresa_id: 'e2' });
  // Disabled, so the list of people at the end must leave this user out.
  entra({ id: 'ida', role: 'SECONDARY', enabled: false });
  const bloqueo = { fecha_inicio: `${MARTES}T09:00`, fecha_fin: `${MARTES}T18:00`, motivo: 'Inventario' };
  const alReves = { ...bloqueo, fecha_fin: `${MARTES}T08:00` };
  assert.equal((await pide('POST', 'calendario/disponibilidad/bloqueos', alReves)).statusCode, 400);
  await pide('POST', 'calendario/disponibilidad/bloqueos', bloqueo);
  const { bloqueos } = (await pide('GET', 'calendario/disponibilidad/bloqueos')).json();
  // The id is generated, so it is taken from the answer itself. The strict comparison also shows
  // that empresa_id is not sent.
  assert.deepEqual(bloqueos, [{ id: bloqueos[0].id, ...bloqueo }]);
  const borra = `calendario/disponibilidad/bloqueos/${bloqueos[0].id}`;
  // The other company tries first: once the owner has deleted the block, a 404 would prove
  // nothing.
  assert.equal((await pide('DELETE', borra, undefined, ajena)).statusCode, 404);
  assert.equal((await pide('DELETE', borra)).statusCode, 200);

  const marca = { disponible_reserva_publica: true };
  const duena = 'calendario/disponibilidad/colaboradores/u-duena';
  assert.equal((await pide('PUT', duena, marca, ajena)).statusCode, 404);
  await pide('PUT', duena, marca);
  await pide('PUT', duena, marca);
  assert.deepEqual((await pide('GET', 'calendario/disponibilidad/colaboradores')).json().colaboradores, [
    { id_usuario: 'u-duena', nombre_usuario: 'duena', ...marca },
  ]);
});
