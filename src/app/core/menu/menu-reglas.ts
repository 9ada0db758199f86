import type { MenuOption } from './menu-option.ts';
import {
  MENU_CATEGORIAS,
  MENU_FUNCIONES,
  MENU_LATERALES_MOVIL,
  MENU_SISTEMA,
  OPCIONES_MODO_NUTRICION,
} from './menu-tablas.ts';
import type { CategoriaMenu, ItemMenu } from './menu-tablas.ts';

export const todosLosItems: readonly ItemMenu[] = [...MENU_FUNCIONES, ...MENU_SISTEMA];

/** Who is looking at the menu, and at which company. */
export interface Visor {
  hasAlguno(permisos: readonly string[]): boolean;
  moduloActivo(modulo: string): boolean;
  readonly esSuperadmin: boolean;
  readonly modoNutricion: boolean;
}

export function opcionPermitida(option: MenuOption, visor: Visor): boolean {
  const item = todosLosItems.find((candidato) => candidato.option === option);
  if (!item) return true;
  if (item.permisos?.length && !visor.hasAlguno(item.permisos)) return false;
  if (item.moduloNegocio && !visor.moduloActivo(item.moduloNegocio)) return false;
  if (item.superadminOnly && !visor.esSuperadmin) return false;
  if (item.soloNutricion && !visor.modoNutricion) return false;
  return !visor.modoNutricion || MENU_SISTEMA.includes(item) || OPCIONES_MODO_NUTRICION.has(option);
}

export interface GrupoMenu {
  cat: CategoriaMenu;
  items: ItemMenu[];
}

/** What the side menu and the phone's sheet show; a nutrition practice gets one flat list. */
export interface MenuVisible {
  sueltos: ItemMenu[];
  grupos: GrupoMenu[];
  sistema: ItemMenu[];
}

export function menuVisible(permitida: (option: MenuOption) => boolean, modoNutricion: boolean): MenuVisible {
  const funciones = MENU_FUNCIONES.filter((item) => permitida(item.option));
  return {
    sueltos: modoNutricion ? funciones : funciones.filter((item) => !item.categoria),
    grupos: modoNutricion
      ? []
      : MENU_CATEGORIAS.map((cat) => ({
          cat,
          items: funciones.filter((item) => item.categoria === cat.id),
        })).filter((grupo) => grupo.items.length > 0),
    sistema: MENU_SISTEMA.filter((item) => permitida(item.option)),
  };
}

/** The phone's bar: what stands left and right of the charge button. */
export function barraMovil(permitida: (option: MenuOption) => boolean) {
  const laterales = MENU_LATERALES_MOVIL.filter(permitida).map((option) =>
    todosLosItems.find((item) => item.option === option)!,
  );
  const mitad = Math.ceil(laterales.length / 2);
  return { izquierda: laterales.slice(0, mitad), derecha: laterales.slice(mitad) };
}
