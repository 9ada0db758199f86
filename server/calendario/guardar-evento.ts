import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { EventoCalendario } from '../../src/app/projects/data/evento.ts';
import { cambiar, crear } from '../auditoria/cambiar.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { Rechazo } from '../http/rechazo.ts';
import { eventos, verEvento } from './calendario.datos.ts';
import type { EventoGuardado } from './calendario.datos.ts';
import { revisarVinculos } from './calendario.rules.ts';

export type Contenido = Omit<
  EventoGuardado,
  'id' | 'empresa_id' | 'estado' | 'creador_id' | 'created_at' | 'color' | 'tipo'
>;
/** What all events may have; a body that leaves something out means that it is no longer so. */
export const VACIO = {
  descripcion: '',
  ubicacion: '',
  cliente_id: null,
  contacto_nombre: null,
  contacto_telefono: null,
  contacto_email: null,
  proyecto_id: null,
  responsable_id: null,
} satisfies Partial<Contenido>;

/** Stores a new event, or the changed one, after a look at what it names. */
export function guardarEvento(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  accion: string,
  tipo: EventoGuardado['tipo'],
  contenido: Contenido,
  antes?: EventoGuardado,
): { evento: EventoCalendario } {
  if (contenido.fecha_fin < contenido.fecha_inicio)
    throw new Rechazo(
      400,
      tipo === 'vacacion'
        ? 'El último día de vacaciones no puede ser anterior al primero.'
        : 'La fecha/hora de fin no puede ser anterior al inicio',
    );
  // A slip such as "0206": no calendar shows it, and a holiday since then would never end.
  if (contenido.fecha_inicio < '1900' || contenido.fecha_fin > '2200')
    throw new Rechazo(400, 'Revisa el año de la fecha.');
  revisarVinculos(db, usuario, contenido, antes);
  const asistentes = [...new Set(contenido.asistentes)];
  if (antes)
    return {
      evento: verEvento(cambiar(usuario, accion, eventos(db), antes, { ...contenido, asistentes })),
    };
  const nuevo: EventoGuardado = {
    ...contenido,
    asistentes,
    tipo,
    id: randomUUID(),
    empresa_id: usuario.empresa_id,
    estado: 'pendiente',
    creador_id: usuario.id,
    created_at: new Date().toISOString(),
  };
  return { evento: verEvento(crear(usuario, accion, eventos(db), nuevo)) };
}
