import { diaDe, fechaLocal } from './formatos.ts';

export interface CeldaCalendario {
  dt: Date;
  /** The day as "yyyy-MM-dd". */
  dia: string;
  enMes: boolean;
  esHoy: boolean;
  esSeleccionado: boolean;
  deshabilitado: boolean;
}

/** The day a text stands for, or null when it is empty or no date. */
export function leerFecha(texto: string | null | undefined): Date | null {
  const fecha = texto ? fechaLocal(texto) : null;
  return fecha && !Number.isNaN(fecha.getTime()) ? fecha : null;
}

export const sumarDias = (fecha: Date, dias: number): Date =>
  new Date(fecha.getFullYear(), fecha.getMonth(), fecha.getDate() + dias);

/** The same day of another month, or that month's last one. */
export function sumarMeses(fecha: Date, meses: number): Date {
  const ultimo = new Date(fecha.getFullYear(), fecha.getMonth() + meses + 1, 0);
  return new Date(ultimo.getFullYear(), ultimo.getMonth(), Math.min(fecha.getDate(), ultimo.getDate()));
}

/** Six weeks of days around a month, from the Monday on or before its first day. */
export function celdasDe(
  mes: Date,
  { elegida, minima, hoy }: { elegida: Date | null; minima: Date | null; hoy: Date },
): CeldaCalendario[] {
  const primero = new Date(mes.getFullYear(), mes.getMonth(), 1);
  const inicio = sumarDias(primero, -((primero.getDay() + 6) % 7));
  return Array.from({ length: 42 }, (_, i) => {
    const dt = sumarDias(inicio, i);
    const dia = diaDe(dt);
    return {
      dt,
      dia,
      enMes: dt.getMonth() === primero.getMonth(),
      esHoy: dia === diaDe(hoy),
      esSeleccionado: elegida !== null && dia === diaDe(elegida),
      deshabilitado: minima !== null && dia < diaDe(minima),
    };
  });
}
