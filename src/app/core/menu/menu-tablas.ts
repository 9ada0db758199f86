import { MenuOption } from './menu-option.ts';

/** One entry of the menus; `permisos` is an any-of list. */
export interface ItemMenu {
  option: MenuOption;
  icon: string;
  labelKey: string;
  permisos?: readonly string[];
  categoria?: string;
  /** A business module that the company must have switched on. */
  moduloNegocio?: string;
  soloNutricion?: boolean;
  superadminOnly?: boolean;
  color: string;
  bg: string;
}

export interface CategoriaMenu {
  id: string;
  icon: string;
  labelKey: string;
  color: string;
}

const ids = (modulo: string, acciones: string) => acciones.split(' ').map((accion) => `${modulo}.${accion}`);

const PERMISOS = {
  ventas: ids('ventas', 'ver crear descuento cancelar confirmar pagar devolver'),
  cotizaciones: ids('cot', 'ver crear editar descuento enviar compartir convertir cancelar'),
  caja: ids('caja', 'ver abrir cerrar retiro diferencia.ver'),
  facturacion: ids('fact', 'ver timbrar cancelar csd.gestionar'),
  ordenesCompra: ids('oc', 'ver crear editar emitir cancelar recibir vincular_proyecto'),
  proveedores: ids('prov', 'ver crear editar activar'),
  inventario: ids(
    'inv',
    'ver crear editar eliminar exportar producto.crear producto.editar producto.eliminar categorias campos abc.ver abc.gestionar costos.ver publicar',
  ),
  traspasos: ids('traspaso', 'ver crear confirmar cancelar'),
  clientes: ids('cli', 'ver crear editar activar'),
  proyectos: ids(
    'proy',
    'ver crear editar mover_etapa archivar tareas.crear tareas.completar bitacora.comentar vincular_venta vincular_oc finanzas.ver archivos.ver',
  ),
  calendario: ids(
    'calendario',
    'ver ver_todos tarea.crear tarea.editar tarea.completar reunion.crear reunion.editar cita.crear cita.editar vacaciones.ver_saldo vacaciones.gestionar',
  ),
  reportes: ids('rep', 'ver exportar ventas cierre clientes proveedores usuarios'),
  configuracion: [
    ...ids('config', 'ver usuarios integraciones.ver'),
    ...ids('empresa', 'ver editar'),
    ...ids('suc', 'ver crear editar activar asignar_usuarios'),
    ...ids('perm', 'ver catalogos.gestionar usuarios.asignar'),
    'notif.smtp_propio',
  ],
};

export const MENU_CATEGORIAS: readonly CategoriaMenu[] = [
  { id: 'ventas', icon: 'storefront', labelKey: 'MENU.GROUP_SALES', color: '#2f6db5' },
  { id: 'compras', icon: 'shopping_bag', labelKey: 'MENU.GROUP_PURCHASES', color: '#b4540a' },
  { id: 'inventario', icon: 'warehouse', labelKey: 'MENU.GROUP_INVENTORY', color: '#047857' },
  { id: 'clientes', icon: 'groups', labelKey: 'MENU.GROUP_CLIENTS_PROJECTS', color: '#a3277c' },
  { id: 'analisis', icon: 'insights', labelKey: 'MENU.GROUP_ANALYTICS', color: '#6d28d9' },
];

/** The order is the order on screen, inside each group and among the ungrouped entries. One hue for each group. */
export const MENU_FUNCIONES: readonly ItemMenu[] = [
  { option: MenuOption.INICIO, icon: 'home', labelKey: 'MENU.HOME', color: '#3f5f8a', bg: '#e4ecf6' },
  {
    option: MenuOption.VENTAS,
    icon: 'point_of_sale',
    labelKey: 'MENU.SALES',
    categoria: 'ventas',
    moduloNegocio: 'ventas',
    permisos: PERMISOS.ventas,
    color: '#2f6db5',
    bg: '#dceefa',
  },
  {
    option: MenuOption.COTIZACIONES,
    icon: 'request_quote',
    labelKey: 'MENU.QUOTES',
    categoria: 'ventas',
    moduloNegocio: 'cotizaciones',
    permisos: PERMISOS.cotizaciones,
    color: '#2f6db5',
    bg: '#dceefa',
  },
  {
    option: MenuOption.CIERRE_CAJA,
    icon: 'local_atm',
    labelKey: 'MENU.CASH_CLOSE',
    categoria: 'ventas',
    moduloNegocio: 'caja',
    permisos: PERMISOS.caja,
    color: '#2f6db5',
    bg: '#dceefa',
  },
  {
    option: MenuOption.FACTURACION,
    icon: 'request_page',
    labelKey: 'MENU.INVOICING',
    categoria: 'ventas',
    permisos: PERMISOS.facturacion,
    color: '#2f6db5',
    bg: '#dceefa',
  },
  {
    option: MenuOption.ORDEN_COMPRA,
    icon: 'shopping_cart',
    labelKey: 'MENU.PURCHASE_ORDERS',
    categoria: 'compras',
    moduloNegocio: 'ordenes_compra',
    permisos: PERMISOS.ordenesCompra,
    color: '#b4540a',
    bg: '#ffedd5',
  },
  {
    option: MenuOption.PROVEEDORES,
    icon: 'local_shipping',
    labelKey: 'MENU.SUPPLIERS',
    categoria: 'compras',
    moduloNegocio: 'proveedores',
    permisos: PERMISOS.proveedores,
    color: '#b4540a',
    bg: '#ffedd5',
  },
  {
    option: MenuOption.INVENTARIO,
    icon: 'inventory_2',
    labelKey: 'MENU.INVENTORY',
    categoria: 'inventario',
    permisos: PERMISOS.inventario,
    color: '#047857',
    bg: '#d1fae5',
  },
  {
    option: MenuOption.INTELIGENCIA_NEGOCIO,
    icon: 'local_fire_department',
    labelKey: 'MENU.BUSINESS_INTELLIGENCE',
    categoria: 'inventario',
    moduloNegocio: 'inteligencia_negocio',
    permisos: ['bi.ver'],
    color: '#047857',
    bg: '#d1fae5',
  },
  {
    option: MenuOption.TRASPASOS,
    icon: 'swap_horiz',
    labelKey: 'MENU.TRANSFERS',
    categoria: 'inventario',
    permisos: PERMISOS.traspasos,
    color: '#047857',
    bg: '#d1fae5',
  },
  {
    option: MenuOption.CATALOGOS,
    icon: 'category',
    labelKey: 'MENU.CATALOGS',
    categoria: 'inventario',
    color: '#047857',
    bg: '#d1fae5',
  },
  {
    option: MenuOption.CLIENTES,
    icon: 'people',
    labelKey: 'MENU.CLIENTS',
    categoria: 'clientes',
    moduloNegocio: 'clientes',
    permisos: PERMISOS.clientes,
    color: '#a3277c',
    bg: '#fbe6f3',
  },
  {
    option: MenuOption.PACIENTES,
    icon: 'personal_injury',
    labelKey: 'MENU.PATIENTS',
    permisos: PERMISOS.clientes,
    soloNutricion: true,
    color: '#2a7052',
    bg: '#dcf2e6',
  },
  {
    option: MenuOption.PROYECTOS,
    icon: 'dashboard',
    labelKey: 'MENU.PROJECTS',
    categoria: 'clientes',
    moduloNegocio: 'proyectos',
    permisos: PERMISOS.proyectos,
    color: '#a3277c',
    bg: '#fbe6f3',
  },
  {
    option: MenuOption.CALENDARIO,
    icon: 'calendar_month',
    labelKey: 'MENU.CALENDAR',
    categoria: 'clientes',
    moduloNegocio: 'calendario',
    permisos: PERMISOS.calendario,
    color: '#a3277c',
    bg: '#fbe6f3',
  },
  {
    option: MenuOption.CRM,
    icon: 'hub',
    labelKey: 'MENU.CRM',
    categoria: 'clientes',
    color: '#a3277c',
    bg: '#fbe6f3',
  },
  {
    option: MenuOption.REPORTES,
    icon: 'bar_chart',
    labelKey: 'MENU.REPORTS',
    categoria: 'analisis',
    permisos: PERMISOS.reportes,
    color: '#6d28d9',
    bg: '#ede9fe',
  },
  {
    option: MenuOption.AUDITORIAS,
    icon: 'fact_check',
    labelKey: 'MENU.AUDITS',
    categoria: 'analisis',
    permisos: ['audit.ver'],
    color: '#6d28d9',
    bg: '#ede9fe',
  },
];

export const MENU_SISTEMA: readonly ItemMenu[] = [
  {
    option: MenuOption.CONFIGURACION,
    icon: 'settings',
    labelKey: 'MENU.SETTINGS',
    permisos: PERMISOS.configuracion,
    color: '#475569',
    bg: '#e8edf3',
  },
  {
    option: MenuOption.TICKET,
    icon: 'receipt_long',
    labelKey: 'MENU.TICKETS',
    color: '#475569',
    bg: '#e8edf3',
  },
  {
    option: MenuOption.ERRORES,
    icon: 'bug_report',
    labelKey: 'MENU.ERRORES',
    superadminOnly: true,
    color: '#475569',
    bg: '#e8edf3',
  },
];

/** What the phone's bottom bar offers directly, left to right. */
export const MENU_LATERALES_MOVIL: readonly MenuOption[] = [
  MenuOption.INVENTARIO,
  MenuOption.VENTAS,
  MenuOption.CIERRE_CAJA,
];

/** The main views that remain when the company is a nutrition practice. */
export const OPCIONES_MODO_NUTRICION: ReadonlySet<MenuOption> = new Set([
  MenuOption.INICIO,
  MenuOption.CALENDARIO,
  MenuOption.PACIENTES,
]);
