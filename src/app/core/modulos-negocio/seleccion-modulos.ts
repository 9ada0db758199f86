import type { Giro } from '../empresa/empresa.ts';
import { CATALOGO_PERMISOS } from '../permisos/catalogo-permisos.ts';
import { MODULOS_OPCIONALES, dependientesDeModulo, requisitosDeModulo } from '../permisos/modulos-negocio.ts';

/** What the picker hands to its host, as the company stores it. */
export interface SeleccionModulos {
  modulos: string[];
  giro_id: string | null;
}

export type Eleccion =
  | { modo: 'todos' }
  | { modo: 'nutricion' }
  | { modo: 'giro'; giro: Giro }
  /** In the order in which they were added. */
  | { modo: 'personalizado'; modulos: readonly string[] };

export const MODULOS_PRESET_TODOS = MODULOS_OPCIONALES.filter((id) => id !== 'nutricion');
export const MODULOS_PRESET_NUTRICION: readonly string[] = ['nutricion', 'calendario'];

/** The modules that can be ticked one by one. */
export const modulosDisponibles = CATALOGO_PERMISOS.filter(({ id }) => MODULOS_PRESET_TODOS.includes(id));

export const moduloLabelKey = (id: string): string => `CONFIGURACION.PERMISOS.MODULE_${id.toUpperCase()}`;

export function modulosDe(eleccion: Eleccion | null): readonly string[] {
  switch (eleccion?.modo) {
    case 'todos':
      return MODULOS_PRESET_TODOS;
    case 'nutricion':
      return MODULOS_PRESET_NUTRICION;
    case 'giro':
      return eleccion.giro.modulos;
    case 'personalizado':
      return eleccion.modulos;
    default:
      return [];
  }
}

/** Ticking a module brings what it needs; unticking it takes away what needs it. */
export function alternarModulo(modulos: readonly string[], id: string): string[] {
  if (!modulos.includes(id)) return [...new Set([...modulos, id, ...requisitosDeModulo(id)])];
  const fuera = [id, ...dependientesDeModulo(id)];
  return modulos.filter((modulo) => !fuera.includes(modulo));
}

/** The choice that a company's stored modules stand for. */
export function preseleccion(
  giros: readonly Giro[],
  modulos?: readonly string[],
  giroId?: string | null,
): Eleccion | null {
  if (!modulos) return null;
  const giro = giros.find(({ id }) => id === giroId);
  if (giro && mismos(giro.modulos, modulos)) return { modo: 'giro', giro };
  if (modulos.length === 0) return null;
  if (mismos(MODULOS_PRESET_TODOS, modulos)) return { modo: 'todos' };
  if (mismos(MODULOS_PRESET_NUTRICION, modulos)) return { modo: 'nutricion' };
  return { modo: 'personalizado', modulos };
}

export const mismos = (unos: readonly string[], otros: readonly string[]): boolean =>
  unos.length === otros.length && unos.every((id) => otros.includes(id));
