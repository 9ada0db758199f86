import { abarca, ajenos, alcanza } from '../../src/app/core/permisos/alcance.ts';
import { PERMISOS_SECUNDARIO, nombrePermiso } from '../../src/app/core/permisos/catalogo-permisos.ts';
import { exigirPermiso } from '../auth/guardia.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { Rechazo } from '../http/rechazo.ts';

/*
 * Who may change whom. Every route that gives rights or branches, or that changes somebody's account, asks here: so
 * no detour (a group, an invitation, a second account) leads to more than its user holds.
 */

function exigirColega(otro: UsuarioGuardado): void {
  if (otro.role === 'PRIMARY') throw new Rechazo(403, 'La cuenta del dueño solo la cambia él mismo.');
}

/** For a colleague's name, password, contact data, and whether he can sign in: with them one can sign in as him. */
export function exigirCuenta(quien: UsuarioGuardado, otro: UsuarioGuardado): void {
  exigirColega(otro);
  exigirPermiso(quien, 'config.usuarios');
  if (!abarca(quien, otro))
    throw new Rechazo(
      403,
      `${otro.nombre_usuario} tiene permisos o sucursales que tú no tienes. Solo alguien con los mismos puede cambiar su cuenta.`,
    );
}

/** Nobody gives what he doesn't hold. */
export function exigirPropios(quien: UsuarioGuardado, permisos: readonly string[]): void {
  const faltan = ajenos(quien, 'permisos', permisos).map(nombrePermiso);
  if (faltan.length)
    throw new Rechazo(403, `Solo puedes dar permisos que tú tienes. Te falta: ${faltan.join(', ')}.`);
}

/** For the new set of rights or branches of a colleague: what he had already may stay. */
export function exigirAsignable(
  quien: UsuarioGuardado,
  otro: UsuarioGuardado,
  que: 'permisos' | 'sucursales',
  nuevos: readonly string[],
): void {
  exigirColega(otro);
  if (!alcanza(quien, otro))
    throw new Rechazo(
      403,
      `${otro.nombre_usuario} administra usuarios y tiene permisos o sucursales que tú no tienes. Solo alguien con los mismos puede cambiar los suyos.`,
    );
  const dados = nuevos.filter((id) => !otro[que].includes(id));
  if (que === 'permisos') exigirPropios(quien, dados);
  else if (ajenos(quien, que, dados).length)
    throw new Rechazo(403, 'Solo puedes dar acceso a las sucursales en las que tú trabajas.');
}

/** What a collaborator starts with: the usual, as far as whoever brings him in holds it. */
export function permisosIniciales(quien: UsuarioGuardado): string[] {
  const iniciales = [...PERMISOS_SECUNDARIO];
  const faltan = ajenos(quien, 'permisos', iniciales);
  return iniciales.filter((id) => !faltan.includes(id));
}
