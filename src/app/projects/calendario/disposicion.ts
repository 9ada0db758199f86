import { sumarDias } from '../../core/ui/calendario.ts';
import { diaDe, fechaLocal } from '../../core/ui/formatos.ts';
import type { EventoCalendario } from '../data/evento.ts';

/** The part of an event that lies in one week of the month; columns count from Monday, 0. */
export interface SegmentoSemana {
  eventoId: string;
  colInicio: number;
  colFin: number;
  /** False where the event goes on from the week before, or into the next one. */
  esInicio: boolean;
  esFin: boolean;
  /** The row of bars it is drawn in. */
  carril: number;
}

/** The part of a timed event that lies in one day of the hour grid, in percent of its height. */
export interface BloqueHorario {
  eventoId: string;
  diaIndex: number;
  topPct: number;
  heightPct: number;
  carril: number;
  /** How many lanes the whole day needs. */
  totalCarriles: number;
}

export interface ItemTodoElDia {
  eventoId: string;
  diaIndex: number;
}

const lunesDe = (fecha: Date): Date => sumarDias(fecha, -((fecha.getDay() + 6) % 7));

export const diasDeSemana = (fecha: Date): Date[] => {
  const lunes = lunesDe(fecha);
  return Array.from({ length: 7 }, (_, i) => sumarDias(lunes, i));
};

/** The weeks that a month touches, Monday first. */
export function semanasDelMes(fecha: Date): Date[][] {
  const ultimo = new Date(fecha.getFullYear(), fecha.getMonth() + 1, 0);
  const semanas: Date[][] = [];
  for (
    let lunes = lunesDe(new Date(fecha.getFullYear(), fecha.getMonth(), 1));
    lunes <= ultimo;
    lunes = sumarDias(lunes, 7)
  )
    semanas.push(diasDeSemana(lunes));
  return semanas;
}

/** Whole days between two midnights; a day of 23 or 25 hours counts as one. */
const diasEntre = (desde: Date, hasta: Date): number =>
  Math.round((hasta.getTime() - desde.getTime()) / 86_400_000);

const medianoche = (fecha: Date): Date => sumarDias(fecha, 0);

/** Gives each piece the first lane that is free where it begins. */
function enCarriles<T extends { inicio: number; fin: number }>(
  piezas: readonly T[],
  libre: (fin: number, inicio: number) => boolean,
): (T & { carril: number })[] {
  const ocupados: number[] = [];
  return piezas
    .toSorted((a, b) => a.inicio - b.inicio || b.fin - b.inicio - (a.fin - a.inicio))
    .map((pieza) => {
      const primero = ocupados.findIndex((fin) => libre(fin, pieza.inicio));
      const carril = primero < 0 ? ocupados.length : primero;
      ocupados[carril] = pieza.fin;
      return { ...pieza, carril };
    });
}

/** The bars of one week of the month. Whatever its hours, an event covers all days that it touches. */
export function calcularSegmentosSemana(
  eventos: readonly EventoCalendario[],
  semana: readonly Date[],
): SegmentoSemana[] {
  const lunes = medianoche(semana[0]!);
  const piezas = eventos
    .map(({ id, fecha_inicio, fecha_fin }) => ({
      eventoId: id,
      desde: diasEntre(lunes, medianoche(fechaLocal(fecha_inicio))),
      hasta: diasEntre(lunes, medianoche(fechaLocal(fecha_fin))),
    }))
    .filter(({ desde, hasta }) => hasta >= 0 && desde <= 6)
    .map((pieza) => ({ ...pieza, inicio: Math.max(0, pieza.desde), fin: Math.min(6, pieza.hasta) }));
  return enCarriles(piezas, (fin, inicio) => fin < inicio).map(
    ({ eventoId, desde, hasta, inicio, fin, carril }) => ({
      eventoId,
      colInicio: inicio,
      colFin: fin,
      esInicio: desde >= 0,
      esFin: hasta <= 6,
      carril,
    }),
  );
}

/** Blocks and whole-day items of the hour grid for the days shown. */
export function calcularBloquesHorario(
  eventos: readonly EventoCalendario[],
  dias: readonly Date[],
  horaDesde: number,
  horaHasta: number,
): { bloques: BloqueHorario[]; todoElDia: ItemTodoElDia[] } {
  const [desde, hasta] = [horaDesde * 60, horaHasta * 60];
  const bloques: BloqueHorario[] = [];
  const todoElDia: ItemTodoElDia[] = [];
  const leidos = eventos.map(({ id, todo_el_dia, fecha_inicio, fecha_fin }) => ({
    eventoId: id,
    todo_el_dia,
    inicia: fechaLocal(fecha_inicio),
    termina: fechaLocal(fecha_fin),
  }));
  for (const [diaIndex, dia] of dias.entries()) {
    const [comienzo, siguiente] = [medianoche(dia), sumarDias(dia, 1)];
    const suyos = leidos.filter(({ inicia, termina }) => inicia < siguiente && termina >= comienzo);
    todoElDia.push(...suyos.filter((uno) => uno.todo_el_dia).map(({ eventoId }) => ({ eventoId, diaIndex })));
    const minuto = (momento: Date, fuera: number) =>
      diaDe(momento) === diaDe(dia) ? momento.getHours() * 60 + momento.getMinutes() : fuera;
    const piezas = suyos
      .filter((uno) => !uno.todo_el_dia)
      .map(({ eventoId, inicia, termina }) => ({
        eventoId,
        inicio: Math.max(minuto(inicia, 0), desde),
        fin: Math.min(minuto(termina, 1440), hasta),
      }))
      .filter(({ inicio, fin }) => fin > inicio);
    const colocadas = enCarriles(piezas, (fin, inicio) => fin <= inicio);
    const totalCarriles = Math.max(1, ...colocadas.map(({ carril }) => carril + 1));
    const pct = (minutos: number) => (minutos / (hasta - desde)) * 100;
    bloques.push(
      ...colocadas.map(({ eventoId, inicio, fin, carril }) => ({
        eventoId,
        diaIndex,
        topPct: pct(inicio - desde),
        heightPct: pct(fin - inicio),
        carril,
        totalCarriles,
      })),
    );
  }
  return { bloques, todoElDia };
}
