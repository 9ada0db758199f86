import type { DatabaseSync } from 'node:sqlite';
import type { EventoCalendario } from '../../src/app/projects/data/evento.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { sin } from '../http/elegir.ts';
import { vista } from '../http/vista.ts';

/** Whole days are kept as "yyyy-MM-dd", hours as instants. */
export interface EventoGuardado extends Omit<EventoCalendario, 'asistentes' | 'estado'>, Registro {
  estado: 'pendiente' | 'completado' | 'cancelado';
  /** Ids of those who take part. */
  asistentes: string[];
  /** "" for what a visitor of the booking page made. */
  creador_id: string;
  created_at: string;
}

export const eventos = (db: DatabaseSync) =>
  new Coleccion<EventoGuardado>(db, 'eventos_calendario', [
    ['fecha_fin', 'fecha_inicio'],
    ['tipo', 'estado', 'fecha_inicio'],
  ]);

export const VistaEvento = vista<EventoCalendario>({
  id: true,
  tipo: true,
  titulo: true,
  descripcion: true,
  fecha_inicio: true,
  fecha_fin: true,
  todo_el_dia: true,
  estado: true,
  color: true,
  ubicacion: true,
  cliente_id: true,
  contacto_nombre: true,
  contacto_telefono: true,
  contacto_email: true,
  proyecto_id: true,
  responsable_id: true,
  asistentes: true,
});

const conHora = (fecha: string) => (fecha.length === 10 ? `${fecha}T00:00:00` : fecha);

/** An event as the client reads it: a whole day has no zone, so that it is the same day everywhere. */
export const verEvento = (evento: EventoGuardado): EventoCalendario => ({
  ...sin(evento, 'empresa_id', 'creador_id', 'created_at', 'asistentes'),
  fecha_inicio: conHora(evento.fecha_inicio),
  fecha_fin: conHora(evento.fecha_fin),
  ...(evento.tipo !== 'vacacion' && {
    asistentes: evento.asistentes.map((usuario_id) => ({ usuario_id })),
  }),
});
