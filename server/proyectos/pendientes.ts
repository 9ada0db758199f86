/*
 * Builds two blocks of the start screen: unfinished projects and recent requests from customers.
 * Both leave out archived projects and those that visible withholds from the user. The total is
 * taken after that filtering, while the rows stop at FILAS, so it can exceed the number of rows
 * shown.
 */
import type { DatabaseSync } from 'node:sqlite';
import type { ResumenInicio } from '../../src/app/core/inicio/resumen.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import { diaLocal } from '../fechas.ts';
import { FILAS } from '../inicio/pendientes.ts';
import { visible } from '../sucursal/sucursal.rules.ts';
import { bitacoraProyecto, etapasProyecto, proyectos } from './proyectos.datos.ts';

const RECIENTES_MS = 14 * 24 * 60 * 60_000;

/** For the start screen: active projects short of a final stage, those due first leading. */
export function proyectosIncompletos(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
): NonNullable<ResumenInicio['proyectos_incompletos']> {
  const { empresa_id, zona_horaria } = usuario;
  // Lateness goes by the day in the user's time zone, so a project due today does not turn late in
  // his evening because the UTC day has already changed.
  const hoy = diaLocal(new Date(), zona_horaria);
  // Stages are read once and looked up by id. A project whose stage is not found counts as
  // unfinished, and gets an empty name and a default colour.
  const etapas = new Map(
    etapasProyecto(db)
      .lista(empresa_id)
      .map((etapa) => [etapa.id, etapa]),
  );
  // The "9" stands in for a missing end date: as text it sorts after dates that begin with 2, so
  // projects without one come last.
  const abiertos = proyectos(db)
    .lista(empresa_id)
    .filter((uno) => !uno.archivado && !etapas.get(uno.etapa_id)?.es_estado_final && visible(usuario, uno))
    .sort((uno, otro) => (uno.fecha_fin ?? '9').localeCompare(otro.fecha_fin ?? '9'));
  // The comparison is strict, so a project due today is not late yet. One without an end date is
  // never late, and its row leaves the field out.
  return {
    total: abiertos.length,
    registros: abiertos.slice(0, FILAS).map(({ nombre, etapa_id, fecha_fin }) => ({
      nombre,
      etapa_nombre: etapas.get(etapa_id)?.nombre ?? '',
      etapa_color: etapas.get(etapa_id)?.color ?? '#94a3b8',
      atrasado: fecha_fin !== null && fecha_fin < hoy,
      ...(fecha_fin && { fecha_fin }),
    })),
  };
}

/** What customers wrote about their projects of late, newest first. */
export function comentariosDeClientes(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
): NonNullable<ResumenInicio['comentarios_clientes']> {
  const { empresa_id } = usuario;
  // The window slides with the clock, 14 days back from this moment, and is written as ISO text to
  // compare with created_at.
  const desde = new Date(Date.now() - RECIENTES_MS).toISOString();
  const suyos = bitacoraProyecto(db)
    .lista(empresa_id, {
      donde: { tipo: 'solicitud_cliente' },
      entre: { created_at: [desde, null] },
      orden: ['-created_at'],
    })
    .flatMap((entrada) => {
      // Returning one pair or an empty list filters and joins in a single pass, so the project
      // need not be looked up again for the rows.
      const proyecto = visible(usuario, proyectos(db).de(empresa_id, entrada.proyecto_id));
      return proyecto && !proyecto.archivado ? [{ entrada, proyecto }] : [];
    });
  // The name noted on the entry comes first, then that of the project's customer; if neither
  // exists, it is ''. Customers are looked up only for the rows shown.
  return {
    total: suyos.length,
    registros: suyos.slice(0, FILAS).map(({ entrada: { texto, created_at, autor_nombre }, proyecto }) => ({
      proyecto_nombre: proyecto.nombre,
      created_at,
      cliente_nombre:
        autor_nombre ??
        (proyecto.cliente_id && clientes(db).de(empresa_id, proyecto.cliente_id)?.nombre) ??
        '',
      texto,
    })),
  };
}
