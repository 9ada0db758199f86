/*
 * Runs one filter through two queries: a count of every match and a list cut at FILAS, newest
 * first. The total can therefore be larger than the number of records given.
 */
import type { DatabaseSync } from 'node:sqlite';
import type { ResumenInicio } from '../../src/app/core/inicio/resumen.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { FILAS } from '../inicio/pendientes.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import { ventas } from './ventas.datos.ts';

/** The drafts that wait to be confirmed in the user's branches, for the start screen. */
export function borradores(
  db: DatabaseSync,
  { empresa_id, role, sucursales: suyas }: UsuarioGuardado,
): NonNullable<ResumenInicio['ventas_borrador']> {
  // For the role PRIMARY the spread of false adds no key, so the filter spans the whole company;
  // other roles are held to their own branches.
  const donde = { estado: 'borrador', ...(role !== 'PRIMARY' && { sucursal_id: suyas }) };
  const primeras = ventas(db).lista(empresa_id, { donde, orden: ['-created_at'], limite: FILAS });
  return {
    total: ventas(db).contar(empresa_id, donde),
    registros: primeras.map(({ folio, total, nombre_cliente, sucursal_id, created_at }) => ({
      folio,
      total,
      created_at,
      ...(nombre_cliente && { cliente_nombre: nombre_cliente }),
      sucursal_nombre: sucursales(db).de(empresa_id, sucursal_id)?.nombre ?? '',
    })),
  };
}
