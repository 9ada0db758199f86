import type { DatabaseSync } from 'node:sqlite';
import type { Sucursal } from '../../src/app/core/sucursal/sucursal.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { esCorreo } from '../texto.ts';
import { sucursales } from './sucursal.datos.ts';
import type { SucursalGuardada } from './sucursal.datos.ts';

/** The branches in which the user may work: a collaborator's own, the owner's all; none that is switched off. */
export const sucursalesDe = (db: DatabaseSync, usuario: UsuarioGuardado): SucursalGuardada[] =>
  sucursales(db)
    .lista(usuario.empresa_id)
    .filter(({ id, activo }) => activo && (usuario.role === 'PRIMARY' || usuario.sucursales.includes(id)));

/** The branch, when the user may work in it; for anybody else it does not exist. */
export const exigirSucursal = (db: DatabaseSync, usuario: UsuarioGuardado, id: string): SucursalGuardada =>
  existente(
    sucursalesDe(db, usuario).find((sucursal) => sucursal.id === id),
    'No encontramos esa sucursal.',
  );

/** Whether the user sees what happened in a branch, also after it was switched off. */
export const veSucursal = (usuario: UsuarioGuardado, id: string): boolean =>
  usuario.role === 'PRIMARY' || usuario.sucursales.includes(id);

/** The record, unless it belongs to a branch that the user does not see. */
export const visible = <T extends { sucursal_id?: string | null }>(
  usuario: UsuarioGuardado,
  registro: T | undefined,
): T | undefined =>
  registro?.sucursal_id && !veSucursal(usuario, registro.sucursal_id) ? undefined : registro;

function esZonaHoraria(zona: string): boolean {
  try {
    return new Intl.DateTimeFormat('es-MX', { timeZone: zona }).resolvedOptions().timeZone !== '';
  } catch {
    return false;
  }
}

export function revisarSucursal<T extends Partial<Sucursal>>(datos: T): T {
  const { nombre, codigo_postal, email, timezone } = datos;
  if (nombre !== undefined && !nombre.trim()) throw new Rechazo(400, 'Escribe el nombre de la sucursal.');
  if (codigo_postal && !/^\d{5}$/.test(codigo_postal))
    throw new Rechazo(400, 'El código postal debe tener 5 dígitos.');
  if (email && !esCorreo(email)) throw new Rechazo(400, 'El correo no es válido.');
  if (timezone && !esZonaHoraria(timezone)) throw new Rechazo(400, 'La zona horaria no es válida.');
  return datos;
}
