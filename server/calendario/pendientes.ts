/*
 * Gathers a user's open tasks and coming appointments for the start screen. Both lists come from
 * suyos and are counted before they are cut to FILAS rows, so total can exceed the rows given.
 * Projects and clients are looked up only for the rows that remain.
 */
import type { DatabaseSync } from 'node:sqlite';
import type { ResumenInicio } from '../../src/app/core/inicio/resumen.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import { FILAS } from '../inicio/pendientes.ts';
import { proyectos } from '../proyectos/proyectos.datos.ts';
import { eventos } from './calendario.datos.ts';
import { participa } from './calendario.rules.ts';

/**
 * With desde null there is no lower bound, so tasks from the past stay listed while they are
 * pending.
 */
const suyos = (db: DatabaseSync, usuario: UsuarioGuardado, tipo: 'tarea' | 'cita', desde: string | null) =>
  eventos(db)
    .lista(usuario.empresa_id, {
      donde: { tipo, estado: 'pendiente' },
      entre: { fecha_inicio: [desde, null] },
      orden: ['fecha_inicio'],
    })
    .filter((evento) => participa(evento, usuario.id));

/** The user's open tasks, those due first on top, for the start screen. */
export function misTareas(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
): NonNullable<ResumenInicio['mis_tareas_pendientes']> {
  const tareas = suyos(db, usuario, 'tarea', null);
  return {
    total: tareas.length,
    registros: tareas.slice(0, FILAS).map(({ titulo, fecha_fin, proyecto_id }) => {
      // A project that is not found only costs the row its proyecto_nombre; the task is still
      // shown.
      const proyecto = proyecto_id ? proyectos(db).de(usuario.empresa_id, proyecto_id) : undefined;
      return { titulo, fecha_limite: fecha_fin, ...(proyecto && { proyecto_nombre: proyecto.nombre }) };
    }),
  };
}

export function proximasCitas(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
): NonNullable<ResumenInicio['proximas_citas']> {
  // The bound is on the start, so an appointment already under way is not listed.
  const citas = suyos(db, usuario, 'cita', new Date().toISOString());
  return {
    total: citas.length,
    registros: citas
      .slice(0, FILAS)
      .map(({ titulo, fecha_inicio, cliente_id, contacto_nombre, ubicacion }) => {
        // The client record's name goes before the contact name kept on the event; with neither,
        // the name is empty.
        const cliente = cliente_id ? clientes(db).de(usuario.empresa_id, cliente_id) : undefined;
        return {
          titulo,
          fecha_inicio,
          cliente_nombre: cliente?.nombre ?? contacto_nombre ?? '',
          ...(ubicacion && { ubicacion }),
        };
      }),
  };
}
