import type { RolUsuario } from '../sesion/usuario.ts';

/** What somebody may do, and in which branches. The owner may do everything everywhere, whatever his lists say. */
export interface Alcance {
  role: RolUsuario;
  permisos: readonly string[];
  sucursales: readonly string[];
}

/** Rights over colleagues: whoever holds one is looked after only by those who hold as much. */
const SOBRE_PERSONAS = ['config.usuarios', 'perm.usuarios.asignar', 'suc.asignar_usuarios'];

/** Which of these rights or branches `quien` does not hold himself, and so can give to nobody. */
export const ajenos = (quien: Alcance, que: 'permisos' | 'sucursales', ids: readonly string[]): string[] =>
  quien.role === 'PRIMARY' ? [] : ids.filter((id) => !quien[que].includes(id));

/** Whether `quien` holds everything that `otro` holds; nobody holds as much as the owner. */
export const abarca = (quien: Alcance, otro: Alcance): boolean =>
  otro.role !== 'PRIMARY' &&
  ajenos(quien, 'permisos', otro.permisos).length === 0 &&
  ajenos(quien, 'sucursales', otro.sucursales).length === 0;

/** Whether `quien` may take rights or branches from `otro`, or give him those that he holds himself. */
export const alcanza = (quien: Alcance, otro: Alcance): boolean =>
  otro.role !== 'PRIMARY' &&
  (abarca(quien, otro) || !SOBRE_PERSONAS.some((id) => otro.permisos.includes(id)));
