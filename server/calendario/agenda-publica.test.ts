/*
 * Drives the booking page of a company's calendar over its routes, both as a visitor and as the
 * staff behind it. Each test fixes the clock first, then has conAgenda open one Friday morning and
 * make one person bookable. The first test walks a single day through booking, cancelling, a
 * meeting and holidays, so its steps build on each other. The second covers what a visitor may
 * look up and how often he may book.
 */
import assert from 'node:assert/strict';
import { mock, test } from 'node:test';
import { servidorDePrueba } from '../pruebas.ts';

const VIERNES = '2026-03-06';
const AGENDA = 'public/agenda/e1/colaboradores/u-duena';

async function conAgenda() {
  const servidor = servidorDePrueba();
  const { pide } = servidor;
  const franja = { dia_semana: 5, hora_inicio: '09:00', hora_fin: '12:00', activo: true };
  await pide('PUT', 'calendario/disponibilidad/horario', { franjas: [franja] });
  await pide('PUT', 'calendario/disponibilidad/colaboradores/u-duena', { disponible_reserva_publica: true });
  // Slots come as UTC instants: "15:00" less six hours reads "9:00", with no leading zero.
  const horas = async () => {
    const respuesta = await pide('GET', `${AGENDA}/disponibilidad?fecha=${VIERNES}`, undefined, null);
    // The company is six hours behind.
    return respuesta
      .json()
      .slots.map(({ inicio }: { inicio: string }) => Number(inicio.slice(11, 13)) - 6 + inicio.slice(13, 16));
  };
  // The offset is written out, so 10:00 is 16:00Z whatever zone the machine runs in.
  const aLas = (hora: string, minutos = 30) => {
    const inicio = new Date(`${VIERNES}T${hora}:00-06:00`);
    return {
      fecha_inicio: inicio.toISOString(),
      fecha_fin: new Date(inicio.getTime() + minutos * 60_000).toISOString(),
    };
  };
  // cambios is spread last, so it can also replace the times worked out from hora.
  const reserva = (hora: string, cambios: object = {}) =>
    pide(
      'POST',
      `${AGENDA}/citas`,
      { ...aLas(hora), contacto_nombre: ' Gerardo ', contacto_telefono: '5555504410', ...cambios },
      null,
    );
  return { ...servidor, horas, aLas, reserva };
}

test('the last slot goes to one of two visitors, and only offered times can be booked', async (t) => {
  // Only Date is faked, an hour before opening; real timers go on running for the server.
  mock.timers.enable({ apis: ['Date'], now: new Date(`${VIERNES}T08:00:00-06:00`) });
  t.after(() => mock.timers.reset());
  const { pide, entra, horas, aLas, reserva } = await conAgenda();
  assert.deepEqual(await horas(), ['9:00', '9:30', '10:00', '10:30', '11:00', '11:30']);

  // Sent together, so either may win; the codes are sorted before comparing.
  const llegadas = await Promise.all([reserva('10:00'), reserva('10:00', { contacto_nombre: 'Rosa' })]);
  assert.deepEqual(llegadas.map(({ statusCode }) => statusCode).sort(), [200, 409]);
  const segunda = llegadas.find(({ statusCode }) => statusCode === 409)!;
  assert.match(segunda.json().message, /libres: 10:30, 11:00, 11:30\./);
  // Outside the hours, off the half-hour grid, and 300 minutes from 10:30, which ends at 15:30,
  // after closing at 12:00.
  for (const [hora, cambios] of [
    ['03:00', {}],
    ['10:45', {}],
    ['10:30', aLas('10:30', 300)],
  ] as const)
    assert.equal((await reserva(hora, cambios)).statusCode, 409);
  // 10:30 is still free, so the 400 can only come from the blank contact.
  for (const vacio of [{ contacto_nombre: '  ' }, { contacto_telefono: ' ' }])
    assert.equal((await reserva('10:30', vacio)).statusCode, 400);

  const { eventos } = (await pide('GET', `calendario/eventos?desde=${VIERNES}&hasta=${VIERNES}`)).json();
  assert.equal(eventos.length, 1);
  assert.partialDeepStrictEqual(eventos[0], {
    tipo: 'cita',
    titulo: 'Cita con Gerardo',
    contacto_nombre: 'Gerardo',
  });
  const { auditoria } = (
    await pide('POST', 'auditoria/buscar', { tipoFiltro: 'accion', accion: 'CREATE_CITA_PUBLICA_CALENDARIO' })
  ).json();
  // The refused attempts leave no entry of this action.
  assert.equal(auditoria.length, 1);

  // Cancelling gives the hour back, which the next step relies on.
  await pide('DELETE', `calendario/citas/${eventos[0].id}`);
  assert.ok((await horas()).includes('10:00'));
  // 09:20 to 10:10 touches the slots of 9:00, 9:30 and 10:00, so 10:30 is the first one left.
  const junta = { titulo: 'Junta', asistentes: ['u-duena'], ...aLas('09:20', 50) };
  await pide('POST', 'calendario/reuniones', junta);
  assert.deepEqual(await horas(), ['10:30', '11:00', '11:30']);
  // Somebody else's holiday takes nothing from this agenda.
  entra({ id: 'otra' });
  await pide('POST', 'calendario/vacaciones', {
    usuario_id: 'otra',
    fecha_inicio: VIERNES,
    fecha_fin: VIERNES,
  });
  assert.equal((await horas()).length, 3);
  // The last day of a holiday counts as a day off, and booking is refused as well as hidden.
  await pide('POST', 'calendario/vacaciones', {
    usuario_id: 'u-duena',
    fecha_inicio: '2026-03-02',
    fecha_fin: VIERNES,
  });
  assert.deepEqual(await horas(), []);
  assert.equal((await reserva('11:00')).statusCode, 409);
});

test('who cannot be booked does not exist, and nobody books by the dozen', async (t) => {
  mock.timers.enable({ apis: ['Date'], now: new Date(`${VIERNES}T08:00:00-06:00`) });
  t.after(() => mock.timers.reset());
  const { pide, entra, reserva } = await conAgenda();
  entra({ id: 'luis', nombre_usuario: 'luis' });
  const mira = (ruta: string) => pide('GET', `public/agenda/${ruta}`, undefined, null);
  assert.equal((await mira('e1')).json().empresa.nombre, 'Empresa e1');
  assert.deepEqual((await mira('e1/colaboradores')).json().colaboradores, [
    { id_usuario: 'u-duena', nombre_usuario: 'duena' },
  ]);
  // A colleague who exists but takes no bookings answers like an unknown company.
  for (const ruta of ['nada', `e1/colaboradores/luis/disponibilidad?fecha=${VIERNES}`])
    assert.equal((await mira(ruta)).statusCode, 404);
  assert.equal((await mira('e1/colaboradores/u-duena/disponibilidad?fecha=2026-02-31')).statusCode, 400);
  assert.deepEqual((await mira('e1/colaboradores/u-duena/disponibilidad?fecha=0002-03-06')).json().slots, []);

  // Five-minute slots make twelve different free times from 09:00 to 09:55, so no refusal can be a
  // clash.
  await pide('PUT', 'calendario/disponibilidad/duracion-cita', { minutos: 5 });
  const estados = new Set<number>();
  for (let i = 0; i < 12; i++) {
    const inicio = new Date(Date.parse(`${VIERNES}T09:00:00-06:00`) + i * 300_000);
    const fecha_fin = new Date(inicio.getTime() + 300_000).toISOString();
    estados.add((await reserva('09:00', { fecha_inicio: inicio.toISOString(), fecha_fin })).statusCode);
  }
  // A Set keeps the order of first appearance: bookings succeed before the limit sets in, and no
  // 409 turns up.
  assert.deepEqual([...estados], [200, 429]);
});
