import { MenuOption } from '../../core/menu/menu-option';

const slide = (
  clave: string,
  icono: string,
  targetView: MenuOption,
  categoriaId: string,
  soloEnMas = false,
) => ({
  icono,
  tituloKey: `ONBOARDING_TOUR.${clave}_TITULO`,
  descKey: `ONBOARDING_TOUR.${clave}_DESC`,
  targetView,
  /** The menu group that holds the entry; "__none__" for one outside the groups. */
  categoriaId,
  /** On a phone the entry is found only in the sheet of further options. */
  soloEnMas,
});

export const SLIDES = [
  slide('INICIO', 'home', MenuOption.INICIO, '__none__'),
  slide('INVENTARIO', 'inventory_2', MenuOption.INVENTARIO, 'inventario'),
  slide('CLIENTES', 'people', MenuOption.CLIENTES, 'clientes', true),
  slide('PROVEEDORES', 'local_shipping', MenuOption.PROVEEDORES, 'compras', true),
  slide('CAJA', 'local_atm', MenuOption.CIERRE_CAJA, 'ventas'),
  slide('VENTAS', 'point_of_sale', MenuOption.VENTAS, 'ventas'),
];
