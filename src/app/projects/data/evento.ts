export type TipoEventoCalendario = 'tarea' | 'reunion' | 'cita' | 'vacacion';

/** What stands on the calendar. Instants are ISO; those of whole days have no zone: they are that day everywhere. */
export interface EventoCalendario {
  id: string;
  tipo: TipoEventoCalendario;
  titulo: string;
  descripcion?: string;
  fecha_inicio: string;
  fecha_fin: string;
  todo_el_dia: boolean;
  /** "completado" for tasks, "cancelado" for meetings and appointments; anything else is still to come. */
  estado: string;
  /** Takes the place of the type's colour. */
  color?: string;
  /** A place or the link of a video call. */
  ubicacion?: string;
  cliente_id?: string | null;
  /** Whom an appointment is with, if he is no registered customer. */
  contacto_nombre?: string | null;
  contacto_telefono?: string | null;
  contacto_email?: string | null;
  proyecto_id?: string | null;
  /** Who is on holiday; of other events the one person in charge, where `asistentes` is absent. */
  responsable_id?: string | null;
  asistentes?: { usuario_id: string }[];
}

export interface UsuarioDisponible {
  id_usuario: string;
  nombre_usuario: string;
}

export interface SaldoVacaciones {
  dias_corresponden: number;
  dias_usados: number;
  saldo_disponible: number;
  /** Nothing can be counted for somebody without a hire date. */
  sin_fecha_ingreso: boolean;
}

interface DatosComunes {
  titulo: string;
  descripcion?: string;
  fecha_inicio: string;
  fecha_fin: string;
  proyecto_id: string | null;
}

/** Dates are "yyyy-MM-dd". */
export interface DatosTarea extends DatosComunes {
  asignados: string[];
}

/** Dates are instants. */
export interface DatosReunion extends DatosComunes {
  asistentes: string[];
  ubicacion?: string;
  cliente_id: string | null;
}

/** Dates are instants. */
export interface DatosCita extends DatosComunes {
  staff: string[];
  ubicacion?: string;
  cliente_id: string | null;
  contacto_nombre: string | null;
  contacto_telefono: string | null;
  contacto_email: string | null;
}

/** Dates are "yyyy-MM-dd", the last day included. */
export interface DatosVacacion {
  usuario_id: string;
  fecha_inicio: string;
  fecha_fin: string;
  descripcion?: string;
}
