import type { DatabaseSync } from 'node:sqlite';
import { inicioDelDia, sumarDias } from '../../fechas.ts';
import { eventos } from '../calendario.datos.ts';
import { entreDiasDeCualquierZona, participa } from '../calendario.rules.ts';
import { disponibilidadDe } from './disponibilidad.datos.ts';
import { huecosLibres } from './huecos.ts';
import type { Hueco } from './huecos.ts';

/**
 * The one answer to when somebody can be booked on a calendar day of the company: within opening hours, and beside
 * blocks, appointments, meetings and holidays. The booking page shows it, and a booking is held against it.
 */
export function libres(db: DatabaseSync, empresaId: string, usuarioId: string, dia: string): Hueco[] {
  const disponibilidad = disponibilidadDe(db, empresaId);
  const { zona } = disponibilidad;
  const ocupado = eventos(db)
    .lista(empresaId, { entre: entreDiasDeCualquierZona(dia, dia) })
    .filter(({ tipo, estado }) => tipo !== 'tarea' && estado !== 'cancelado')
    .filter((evento) => participa(evento, usuarioId))
    .map(({ todo_el_dia, fecha_inicio, fecha_fin }) =>
      todo_el_dia
        ? {
            inicio: inicioDelDia(fecha_inicio, zona).toISOString(),
            fin: inicioDelDia(sumarDias(fecha_fin, 1), zona).toISOString(),
          }
        : { inicio: fecha_inicio, fin: fecha_fin },
    );
  return huecosLibres(dia, { ...disponibilidad, ocupado, ahora: new Date() });
}
