import type { DatabaseSync } from 'node:sqlite';
import type { BloqueoAgenda, FranjaHorario } from '../../../src/app/settings/data/disponibilidad.ts';
import { Coleccion } from '../../db/coleccion.ts';
import type { Registro } from '../../db/coleccion.ts';
import { empresas } from '../../empresa/empresa.datos.ts';
import { sucursales } from '../../sucursal/sucursal.datos.ts';
import type { Disponibilidad } from './huecos.ts';

/** When a company takes bookings, and for whom; the record's id is the company's. */
export interface AgendaGuardada extends Registro {
  franjas: FranjaHorario[];
  /** Ids of the users whom customers may book. */
  reservables: string[];
}

export const agendas = (db: DatabaseSync) => new Coleccion<AgendaGuardada>(db, 'agendas');

export const bloqueosAgenda = (db: DatabaseSync) =>
  new Coleccion<BloqueoAgenda & Registro>(db, 'bloqueos_agenda', ['fecha_inicio']);

export const agendaDe = (db: DatabaseSync, empresaId: string): AgendaGuardada =>
  agendas(db).porId(empresaId) ?? { id: empresaId, empresa_id: empresaId, franjas: [], reservables: [] };

/** The company's side of `huecosLibres`; what the person has to do comes from the calendar. */
export function disponibilidadDe(
  db: DatabaseSync,
  empresaId: string,
): Omit<Disponibilidad, 'ocupado' | 'ahora'> {
  const [primera] = sucursales(db)
    .lista(empresaId)
    .filter(({ activo }) => activo);
  return {
    franjas: agendaDe(db, empresaId).franjas,
    bloqueos: bloqueosAgenda(db).lista(empresaId),
    minutos: empresas(db).porId(empresaId)?.duracion_cita_minutos ?? 30,
    zona: primera?.timezone ?? '',
  };
}
