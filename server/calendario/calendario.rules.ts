import type { DatabaseSync } from 'node:sqlite';
import { tienePermiso } from '../auth/guardia.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import { sumarDias } from '../fechas.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { proyectoDe } from '../proyectos/proyectos.rules.ts';
import { eventos } from './calendario.datos.ts';
import type { EventoGuardado } from './calendario.datos.ts';

export const participa = ({ responsable_id, asistentes }: EventoGuardado, usuarioId: string): boolean =>
  responsable_id === usuarioId || asistentes.includes(usuarioId);

/** Whoever made an event goes on seeing it, also when he takes no part; whoever manages holidays sees them all. */
export const veEvento = (usuario: UsuarioGuardado, evento: EventoGuardado): boolean =>
  evento.creador_id === usuario.id ||
  participa(evento, usuario.id) ||
  (evento.tipo === 'vacacion' && tienePermiso(usuario, 'calendario.vacaciones.gestionar')) ||
  tienePermiso(usuario, 'calendario.ver_todos');

export function exigirEvento(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  id: string,
  tipo?: EventoGuardado['tipo'],
): EventoGuardado {
  const evento = eventos(db).de(usuario.empresa_id, id);
  const suyo = evento && veEvento(usuario, evento) && (!tipo || evento.tipo === tipo);
  return existente(suyo ? evento : undefined, 'No encontramos ese evento.');
}

/** A day begins and ends at other moments for a caller on the other side of the earth: he gets what may be his. */
export const entreDiasDeCualquierZona = (desde: string, hasta: string) => ({
  fecha_fin: [sumarDias(desde, -1) + 'T10:00', null] as [string, null],
  fecha_inicio: [null, sumarDias(hasta, 1) + 'T12:00'] as [null, string],
});

/** Who and what an event names must be the company's; what it named before stays, also when it was switched off. */
export function revisarVinculos(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  evento: Pick<EventoGuardado, 'asistentes' | 'responsable_id' | 'cliente_id' | 'proyecto_id'>,
  antes?: EventoGuardado,
): void {
  const { empresa_id } = usuario;
  for (const id of [...evento.asistentes, evento.responsable_id ?? []].flat()) {
    if (antes && participa(antes, id)) continue;
    if (!usuarios(db).de(empresa_id, id)?.enabled)
      throw new Rechazo(400, 'Una de las personas elegidas ya no está en la empresa. Revisa la lista.');
  }
  const { cliente_id, proyecto_id } = evento;
  if (cliente_id && cliente_id !== antes?.cliente_id)
    existente(clientes(db).de(empresa_id, cliente_id), 'No encontramos a ese cliente.');
  if (proyecto_id && proyecto_id !== antes?.proyecto_id) proyectoDe(db, usuario, proyecto_id);
}
