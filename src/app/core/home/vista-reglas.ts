import { MenuOption } from '../menu/menu-option.ts';

/** Views with a way back to the one before. */
const CON_REGRESO: readonly MenuOption[] = [
  MenuOption.CONFIGURACION,
  MenuOption.PACIENTE_DETALLE,
  MenuOption.CRM,
];
/** These need what only the way to them brings, or have no screen of their own. */
const NO_SE_RESTAURAN: readonly MenuOption[] = [
  MenuOption.PACIENTE_DETALLE,
  MenuOption.CRM,
  MenuOption.CUENTA,
  MenuOption.EMPRESA,
  MenuOption.SUCURSAL,
  MenuOption.SALIR,
];

export const recuerdaRegreso = (vista: MenuOption) => CON_REGRESO.includes(vista);

/** The view that the browser remembered, or the start screen when it cannot be opened again. */
export const vistaInicial = (guardada: string | null): MenuOption =>
  Object.values(MenuOption).find((vista) => vista === guardada && !NO_SE_RESTAURAN.includes(vista)) ??
  MenuOption.INICIO;
