/*
 * Holds the editor's form as plain strings and converts it both ways: a new or stored event
 * becomes a form, and a form becomes the body for its kind of event. An editor starts from one of
 * the two form builders, passes changes of the start through alMoverInicio, asks revisarEvento for
 * a failure and only then builds a body. That order matters for meetings and appointments, because
 * turning a blank start day into an instant throws. Tasks and holidays travel as bare days and
 * never pass through UTC, whereas the timed kinds are sent as UTC instants.
 */
import { diaDe, fechaLocal, formatFechaHora } from '../../core/ui/formatos.ts';
import type {
  DatosCita,
  DatosReunion,
  DatosTarea,
  DatosVacacion,
  EventoCalendario,
  TipoEventoCalendario,
} from '../data/evento.ts';

/** What is typed in the editor; days are "yyyy-MM-dd" and hours "HH:mm" of the local clock. */
export interface FormaEvento {
  titulo: string;
  descripcion: string;
  fechaInicio: string;
  horaInicio: string;
  fechaFin: string;
  horaFin: string;
  ubicacion: string;
  clienteId: string;
  contactoNombre: string;
  contactoTelefono: string;
  contactoEmail: string;
  proyectoId: string;
  usuarioVacacionId: string;
  /** Ids of the people chosen. */
  seleccionados: readonly string[];
}

export const tieneHora = (tipo: TipoEventoCalendario): boolean => tipo === 'reunion' || tipo === 'cita';

const dos = (hora: number): string => `${String(hora).padStart(2, '0')}:00`;

/**
 * `??` keeps hour 0 as midnight and falls back to 9 only when no hour is given. The end is one
 * hour later but capped at 23, since the end day stays the same: 14 gives 14:00 to 15:00, and 23
 * gives 23:00 to 23:00.
 */
export function formaNueva(fecha: Date, hora: number | undefined, clienteId = ''): FormaEvento {
  const dia = diaDe(fecha);
  return {
    titulo: '',
    descripcion: '',
    fechaInicio: dia,
    horaInicio: dos(hora ?? 9),
    fechaFin: dia,
    horaFin: dos(Math.min((hora ?? 9) + 1, 23)),
    ubicacion: '',
    clienteId,
    contactoNombre: '',
    contactoTelefono: '',
    contactoEmail: '',
    proyectoId: '',
    usuarioVacacionId: '',
    seleccionados: [],
  };
}

export function formaDe(evento: EventoCalendario): FormaEvento {
  const [inicio, fin] = [fechaLocal(evento.fecha_inicio), fechaLocal(evento.fecha_fin)];
  // Cuts "HH:mm" off the end of the formatted text, so it depends on that format ending with the
  // time.
  const hora = (fecha: Date) => formatFechaHora(fecha).slice(-5);
  // The person responsible fills the holiday field and also stands in for the people chosen when
  // the event has no list of attendees. An empty list counts as a list and stays empty.
  const { responsable_id } = evento;
  return {
    titulo: evento.titulo,
    descripcion: evento.descripcion ?? '',
    fechaInicio: diaDe(inicio),
    horaInicio: hora(inicio),
    fechaFin: diaDe(fin),
    horaFin: hora(fin),
    ubicacion: evento.ubicacion ?? '',
    clienteId: evento.cliente_id ?? '',
    contactoNombre: evento.contacto_nombre ?? '',
    contactoTelefono: evento.contacto_telefono ?? '',
    contactoEmail: evento.contacto_email ?? '',
    proyectoId: evento.proyecto_id ?? '',
    usuarioVacacionId: responsable_id ?? '',
    seleccionados:
      evento.asistentes?.map(({ usuario_id }) => usuario_id) ?? (responsable_id ? [responsable_id] : []),
  };
}

/**
 * A date and time without an offset is read on the local clock, but a bare "yyyy-MM-dd" would be
 * read as UTC. Hence a blank hour becomes 00:00 instead of being dropped.
 */
const momento = (fecha: string, hora: string): Date => new Date(`${fecha}T${hora || '00:00'}`);

/** The instant at which local clocks show a day and an hour, as the server takes it. */
export const instanteIso = (fecha: string, hora: string): string => momento(fecha, hora).toISOString();

/** Without an end of its own an event ends on the day, or at the hour, at which it begins. */
const finDe = ({
  fechaInicio,
  horaInicio,
  fechaFin,
  horaFin,
}: FormaEvento): [fecha: string, hora: string] => [fechaFin || fechaInicio, horaFin || horaInicio];

/** The end moved along with the start, so that the event stays as long as it was. */
export function alMoverInicio(
  antes: FormaEvento,
  cambio: Partial<Pick<FormaEvento, 'fechaInicio' | 'horaInicio'>>,
): FormaEvento {
  const despues = { ...antes, ...cambio };
  const [fechaFin, horaFin] = [antes.fechaFin, antes.horaFin];
  // With a blank day or hour on either side there is no length to keep, so the change is applied
  // and the end left alone.
  if (
    ![antes.fechaInicio, antes.horaInicio, despues.fechaInicio, despues.horaInicio, fechaFin, horaFin].every(
      Boolean,
    )
  )
    return despues;
  // The shift is in milliseconds and may be negative. Moving 09:00 to 11:00 gives 7,200,000, which
  // takes an end at 10:00 to 12:00; crossing midnight moves the end day too.
  const movido =
    momento(despues.fechaInicio, despues.horaInicio).getTime() -
    momento(antes.fechaInicio, antes.horaInicio).getTime();
  const fin = new Date(momento(fechaFin, horaFin).getTime() + movido);
  return { ...despues, fechaFin: diaDe(fin), horaFin: formatFechaHora(fin).slice(-5) };
}

/**
 * Ties a failure to the form field it belongs to; the message is a translation key, not readable
 * text.
 */
export interface FallaEvento {
  campo: keyof FormaEvento;
  message: string;
}

/** The first thing that keeps the event from being saved. */
export function revisarEvento(tipo: TipoEventoCalendario, forma: FormaEvento): FallaEvento | undefined {
  const falla = (campo: keyof FormaEvento, clave: string) => ({ campo, message: `CALENDARIO.${clave}` });
  // The checks run from top to bottom and stop at the first failure, so their order decides what
  // the user is told first. Holidays need neither title nor people.
  if (tipo !== 'vacacion' && !forma.titulo.trim()) return falla('titulo', 'ERR_TITLE_REQUIRED');
  if (!forma.fechaInicio) return falla('fechaInicio', 'ERR_START_DATE_REQUIRED');
  // A chosen client or a typed name is enough, but a phone or email alone is not. The failure is
  // put on the client field in either case.
  if (tipo === 'cita' && !forma.clienteId && !forma.contactoNombre.trim())
    return falla('clienteId', 'ERR_CLIENT_REQUIRED');
  if (tipo === 'vacacion' && !forma.usuarioVacacionId)
    return falla('usuarioVacacionId', 'ERR_USER_REQUIRED_VACATION');
  if (tipo !== 'vacacion' && !forma.seleccionados.length)
    return falla('seleccionados', 'ERR_ASSIGNEE_REQUIRED');
  // An end equal to the start passes, and so does a blank end, which finDe replaces with the
  // start. From 09:00 to 08:59 on one day fails.
  if (tieneHora(tipo) && momento(...finDe(forma)) < momento(forma.fechaInicio, forma.horaInicio))
    return falla('fechaFin', 'ERR_END_BEFORE_START');
  // Days written as "yyyy-MM-dd" sort as text in calendar order, so no dates need to be built.
  if (tipo === 'vacacion' && forma.fechaFin && forma.fechaFin < forma.fechaInicio)
    return falla('fechaFin', 'ERR_VACATION_END');
  return undefined;
}

/**
 * Blank text gives an empty object, so spreading it adds no key at all; the ids in these bodies
 * are sent as null instead.
 */
const conTexto = <C extends string>(clave: C, texto: string): Partial<Record<C, string>> =>
  texto.trim() ? ({ [clave]: texto.trim() } as Record<C, string>) : {};

const comunes = (forma: FormaEvento) => ({
  titulo: forma.titulo.trim(),
  ...conTexto('descripcion', forma.descripcion),
  proyecto_id: forma.proyectoId || null,
});

/**
 * A task lasts one day: the end repeats the start, and whatever the form holds as end day or hours
 * is ignored.
 */
export const datosTarea = (forma: FormaEvento): DatosTarea => ({
  ...comunes(forma),
  fecha_inicio: forma.fechaInicio,
  fecha_fin: forma.fechaInicio,
  asignados: [...forma.seleccionados],
});

const conHorario = (forma: FormaEvento) => ({
  ...comunes(forma),
  fecha_inicio: instanteIso(forma.fechaInicio, forma.horaInicio),
  fecha_fin: instanteIso(...finDe(forma)),
  ...conTexto('ubicacion', forma.ubicacion),
  cliente_id: forma.clienteId || null,
});

export const datosReunion = (forma: FormaEvento): DatosReunion => ({
  ...conHorario(forma),
  asistentes: [...forma.seleccionados],
});

export function datosCita(forma: FormaEvento): DatosCita {
  // A chosen client rules out typed contact details: all three go as null even if the form still
  // holds text. Otherwise they are trimmed, and blanks become null.
  const contacto = (texto: string) => (forma.clienteId ? null : texto.trim() || null);
  return {
    ...conHorario(forma),
    staff: [...forma.seleccionados],
    contacto_nombre: contacto(forma.contactoNombre),
    contacto_telefono: contacto(forma.contactoTelefono),
    contacto_email: contacto(forma.contactoEmail),
  };
}

export const datosVacacion = (forma: FormaEvento): DatosVacacion => ({
  usuario_id: forma.usuarioVacacionId,
  fecha_inicio: forma.fechaInicio,
  fecha_fin: forma.fechaFin || forma.fechaInicio,
  ...conTexto('descripcion', forma.descripcion),
});
