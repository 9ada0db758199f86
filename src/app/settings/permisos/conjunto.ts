import {
  dependientesDePermiso,
  esPermisoProximamente,
  requisitosDePermiso,
} from '../../core/permisos/catalogo-permisos.ts';
import type { ModuloPermisos } from '../../core/permisos/catalogo-permisos.ts';

export type Conjunto = ReadonlySet<string>;
/** Whether the signed-in user may give a permission. */
export type PuedeDar = (id: string) => boolean;

const todo: PuedeDar = () => true;

/** What keeps `id` from being switched on: itself or what it needs, where it may not be given. */
export const impedimentos = (conjunto: Conjunto, id: string, puedeDar: PuedeDar): string[] =>
  [id, ...requisitosDePermiso(id)].filter((uno) => !conjunto.has(uno) && !puedeDar(uno));

/** Switches a permission on with all that it needs, or off with all that needs it; gives a new set. */
export function applyToggle(conjunto: Conjunto, id: string, on: boolean, puedeDar = todo): Set<string> {
  const nuevo = new Set(conjunto);
  if (!on) for (const uno of [id, ...dependientesDePermiso(id)]) nuevo.delete(uno);
  else if (!esPermisoProximamente(id) && !impedimentos(conjunto, id, puedeDar).length)
    for (const uno of [id, ...requisitosDePermiso(id)]) nuevo.add(uno);
  return nuevo;
}

export const estaCompleto = (conjunto: Conjunto, { permisos }: ModuloPermisos): boolean =>
  permisos.every(({ id }) => conjunto.has(id));

export const cuantosTiene = (conjunto: Conjunto, { permisos }: ModuloPermisos): number =>
  permisos.filter(({ id }) => conjunto.has(id)).length;

/** Switches a whole module: off when it is complete, else on. */
export function cambiarModulo(conjunto: Conjunto, modulo: ModuloPermisos, puedeDar = todo): Set<string> {
  const on = !estaCompleto(conjunto, modulo);
  return modulo.permisos.reduce((actual, { id }) => applyToggle(actual, id, on, puedeDar), new Set(conjunto));
}

/** Deals things out to columns, each to the one that is shortest so far. */
export function repartir<T>(cosas: readonly T[], columnas: number, alto: (cosa: T) => number): T[][] {
  const pilas = Array.from({ length: columnas }, () => ({ alto: 0, cosas: [] as T[] }));
  for (const cosa of cosas) {
    const corta = pilas.reduce((menor, pila) => (pila.alto < menor.alto ? pila : menor));
    corta.cosas.push(cosa);
    corta.alto += alto(cosa);
  }
  return pilas.map(({ cosas }) => cosas);
}
