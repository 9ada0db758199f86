/*
 * Works out which appointments can still be booked on one day, and checks a week's opening hours
 * before they are stored. huecosLibres turns local clock times and ISO instants into milliseconds,
 * cuts each active slot of that weekday into back-to-back appointments and drops those already
 * begun or overlapping something taken. Both exported functions sort with ordenar first, and the
 * overlap check in revisarHorario depends on that order.
 */
import type { BloqueoAgenda, FranjaHorario } from '../../../src/app/settings/data/disponibilidad.ts';
import { instanteDe } from '../../fechas.ts';
import { Rechazo } from '../../http/rechazo.ts';

/** ISO instants. */
export interface Hueco {
  inicio: string;
  /**
   * Exclusive: another appointment may start at this very instant.
   */
  fin: string;
}

export interface Disponibilidad {
  franjas: readonly FranjaHorario[];
  /** As clocks at the company show it. */
  bloqueos: readonly Pick<BloqueoAgenda, 'fecha_inicio' | 'fecha_fin'>[];
  /** What the person has to do: appointments, meetings, holidays. */
  ocupado: readonly Hueco[];
  /**
   * Both the length of an appointment and the step between starts. It must be above zero, or the
   * loop in huecosLibres would not advance.
   */
  minutos: number;
  zona: string;
  ahora: Date;
}

/** The times at which somebody can be booked on a calendar day: whole appointments from each opening on. */
export function huecosLibres(dia: string, disponibilidad: Disponibilidad): Hueco[] {
  const { franjas, bloqueos, ocupado, minutos, zona, ahora } = disponibilidad;
  const instante = (local: string) => instanteDe(local, zona).getTime();
  const duracion = minutos * 60_000;
  const ocupados = [
    ...bloqueos.map(({ fecha_inicio, fecha_fin }) => [instante(fecha_inicio), instante(fecha_fin)] as const),
    ...ocupado.map(({ inicio, fin }) => [Date.parse(inicio), Date.parse(fin)] as const),
  ];
  // An appointment that starts exactly now is no longer free.
  const libre = (inicio: number) =>
    inicio > ahora.getTime() &&
    ocupados.every(([desde, hasta]) => hasta <= inicio || desde >= inicio + duracion);

  // Parsed and read in UTC, so the weekday is that of the calendar date whatever the server's own
  // zone.
  const diaSemana = new Date(`${dia}T00:00Z`).getUTCDay();
  return ordenar(franjas.filter((franja) => franja.activo && franja.dia_semana === diaSemana)).flatMap(
    ({ hora_inicio, hora_fin }) => {
      const cierre = instante(`${dia}T${hora_fin}`);
      const huecos: Hueco[] = [];
      // An appointment must fit whole: 45 minutes from 09:00 to 11:00 gives 09:00 and 09:45, as
      // 10:30 would end at 11:15. A taken one is skipped without shifting the later starts.
      for (let inicio = instante(`${dia}T${hora_inicio}`); inicio + duracion <= cierre; inicio += duracion)
        if (libre(inicio))
          huecos.push({
            inicio: new Date(inicio).toISOString(),
            fin: new Date(inicio + duracion).toISOString(),
          });
      return huecos;
    },
  );
}

const DIAS = ['Domingo', 'Lunes', 'Martes', 'Miércoles', 'Jueves', 'Viernes', 'Sábado'];

/**
 * Hours have leading zeros, so text order is time order.
 */
const ordenar = <T extends FranjaHorario>(franjas: readonly T[]): T[] =>
  franjas.toSorted((a, b) => a.dia_semana - b.dia_semana || a.hora_inicio.localeCompare(b.hora_inicio));

/** A week's schedule in order; one that cannot be kept is refused by day and slot. */
export function revisarHorario<T extends FranjaHorario>(franjas: readonly T[]): T[] {
  const ordenadas = ordenar(franjas);
  for (const [i, franja] of ordenadas.entries()) {
    const { dia_semana, hora_inicio, hora_fin, activo } = franja;
    const dia = DIAS[dia_semana]!;
    if (!hora_inicio || !hora_fin)
      throw new Rechazo(400, `${dia}: a una franja le falta la hora de apertura o de cierre.`);
    if (hora_fin <= hora_inicio)
      throw new Rechazo(400, `${dia}, de ${hora_inicio} a ${hora_fin}: el cierre debe ser después de abrir.`);
    // Earlier slots open no later than this one, so they overlap it exactly when they close after
    // it opens. Inactive slots may overlap, but they still need both hours in the right order.
    const encimada = ordenadas
      .slice(0, i)
      .find((otra) => activo && otra.activo && otra.dia_semana === dia_semana && otra.hora_fin > hora_inicio);
    if (encimada)
      throw new Rechazo(
        400,
        `${dia}: la franja de ${encimada.hora_inicio} a ${encimada.hora_fin} se encima con la de ${hora_inicio} a ${hora_fin}.`,
      );
  }
  return ordenadas;
}
