/*
 * Pins down the calendar's layout functions: which weeks a month shows, which lane a bar gets in a
 * week, and where blocks stand in the hour grid. The small builders below make events in March
 * 2026 from a day or an hour, using the id as title, so that the expected rows read as plain
 * lists.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { diaDe } from '../../core/ui/formatos.ts';
import type { EventoCalendario } from '../data/evento.ts';
import {
  calcularBloquesHorario,
  calcularSegmentosSemana,
  diasDeSemana,
  semanasDelMes,
} from './disposicion.ts';

const evento = (
  id: string,
  fecha_inicio: string,
  fecha_fin: string,
  todo_el_dia = false,
): EventoCalendario => ({
  id,
  tipo: 'reunion',
  titulo: id,
  estado: 'pendiente',
  todo_el_dia,
  fecha_inicio,
  fecha_fin,
});
/**
 * `hasta` is the last day covered, not the one after it: the end is that day's midnight.
 */
const dia = (id: string, desde: string, hasta = desde) =>
  evento(id, `2026-03-${desde}T00:00:00`, `2026-03-${hasta}T00:00:00`, true);
/**
 * Takes the day as one digit with its hour, so '6T22:00' is 6 March at 22:00.
 */
const hora = (id: string, desde: string, hasta: string) =>
  evento(id, `2026-03-0${desde}:00`, `2026-03-0${hasta}:00`);

test('a month shows the weeks it touches', () => {
  // February 2027 begins on a Monday and fills four weeks exactly. March 2026 begins on a Sunday
  // and ends on a Tuesday, hence six. December 2026 runs over into the next year.
  const meses = [
    [new Date(2027, 1, 28), '2027-02-01', '2027-02-28', 4],
    [new Date(2026, 2, 31), '2026-02-23', '2026-04-05', 6],
    [new Date(2026, 11, 16), '2026-11-30', '2027-01-03', 5],
  ] as const;
  for (const [mes, primero, ultimo, cuantas] of meses) {
    const semanas = semanasDelMes(mes);
    assert.deepEqual(
      [diaDe(semanas[0]![0]!), diaDe(semanas.at(-1)![6]!), semanas.length],
      [primero, ultimo, cuantas],
    );
  }
  // Clocks go forward in this week in New York, and a day of it has 23 hours.
  assert.equal(
    diasDeSemana(new Date(2026, 2, 8))
      .map((uno) => uno.getDate())
      .join(),
    '2,3,4,5,6,7,8',
  );
});

test('bars share a lane only from one day to another', () => {
  // Monday 2 to Sunday 8 March, so column 0 is the 2nd and column 6 the 8th.
  const semana = diasDeSemana(new Date(2026, 2, 4));
  const segmentos = calcularSegmentosSemana(
    [
      dia('tarea', '04'),
      dia('vacación', '02', '03'),
      dia('otra', '03', '04'),
      dia('larga', '01', '09'),
      dia('fuera', '09'),
      hora('noche', '6T22:00', '7T02:00'),
    ],
    semana,
  );
  // 'larga' is cut to the week and keeps lane 0. 'otra' begins in column 1, where 'vacación' still
  // ends, and needs lane 2; 'tarea' begins in column 2 and gets lane 1 back. 'noche' covers both
  // its days, and 'fuera', in column 7, is dropped.
  assert.deepEqual(
    segmentos.map(({ eventoId, colInicio, colFin, carril }) => [eventoId, colInicio, colFin, carril]),
    [
      ['larga', 0, 6, 0],
      ['vacación', 0, 1, 1],
      ['otra', 1, 2, 2],
      ['tarea', 2, 2, 1],
      ['noche', 4, 5, 1],
    ],
  );
  assert.deepEqual(
    [segmentos[0]!.esInicio, segmentos[0]!.esFin, segmentos[1]!.esInicio],
    [false, false, true],
  );
});

test('blocks stand at their hours, side by side where they overlap, and in both days across midnight', () => {
  const dias = [new Date(2026, 2, 4), new Date(2026, 2, 5)];
  const { bloques, todoElDia } = calcularBloquesHorario(
    [
      hora('corta', '4T09:00', '4T10:00'),
      hora('larga', '4T09:00', '4T11:00'),
      hora('siguiente', '4T10:00', '4T12:00'),
      hora('noche', '4T22:00', '5T02:00'),
      hora('hasta medianoche', '4T23:00', '5T00:00'),
      hora('sin duración', '5T23:00', '5T23:00'),
      dia('vacación', '03', '05'),
    ],
    dias,
    0,
    24,
  );
  const horas = (pct: number) => Math.round(pct * 24) / 100;
  // Of equal starts the longer comes first. 'siguiente' takes lane 1 at 10:00, the minute 'corta'
  // leaves it. 'hasta medianoche' has no length on the second day and no block there, nor has 'sin
  // duración'. Lanes are counted per day, so 'noche' has two on the first and one on the second.
  assert.deepEqual(
    bloques.map(({ eventoId, diaIndex, topPct, heightPct, carril, totalCarriles }) =>
      [eventoId, diaIndex, horas(topPct), horas(heightPct), carril, totalCarriles].join(' '),
    ),
    [
      'larga 0 9 2 0 2',
      'corta 0 9 1 1 2',
      'siguiente 0 10 2 1 2',
      'noche 0 22 2 0 2',
      'hasta medianoche 0 23 1 1 2',
      'noche 1 0 2 0 1',
    ],
  );
  assert.deepEqual(
    todoElDia.map(({ diaIndex }) => diaIndex),
    [0, 1],
  );

  // From 7:00 to 9:00 in a grid that starts at 8:00: the block is cut to begin at the top and is
  // one of twelve hours high.
  const temprano = calcularBloquesHorario([hora('a', '4T07:00', '4T09:00')], dias, 8, 20).bloques[0]!;
  assert.deepEqual([temprano.topPct, Math.round((temprano.heightPct * 12) / 100)], [0, 1]);
});
