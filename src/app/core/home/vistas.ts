import type { Type } from '@angular/core';
import { MenuOption } from '../menu/menu-option';

/** The screen of each view, loaded when the view is first opened. A view without a line has no screen yet. */
export const VISTAS: Partial<Record<MenuOption, () => Promise<Type<unknown>>>> = {
  [MenuOption.INICIO]: () => import('../inicio/inicio.component').then((m) => m.InicioComponent),
  [MenuOption.VENTAS]: () => import('../../sales/ventas/ventas.component').then((m) => m.VentasComponent),
  [MenuOption.COTIZACIONES]: () =>
    import('../../sales/cotizaciones/cotizaciones.component').then((m) => m.CotizacionesComponent),
  [MenuOption.CIERRE_CAJA]: () =>
    import('../../sales/cierre-caja/cierre-caja.component').then((m) => m.CierreCajaComponent),
  [MenuOption.FACTURACION]: () =>
    import('../../sales/facturacion/facturas-emitidas.component').then((m) => m.FacturasEmitidasComponent),
  [MenuOption.INVENTARIO]: () =>
    import('../../inventory/inventario/inventario.component').then((m) => m.InventarioComponent),
  [MenuOption.TRASPASOS]: () =>
    import('../../inventory/traspasos/traspasos.component').then((m) => m.TraspasosComponent),
  [MenuOption.ORDEN_COMPRA]: () =>
    import('../../purchasing/orden-compra/orden-compra.component').then((m) => m.OrdenCompraComponent),
  [MenuOption.CLIENTES]: () =>
    import('../../customers/clientes/clientes.component').then((m) => m.ClientesComponent),
  [MenuOption.PACIENTES]: () =>
    import('../../customers/clientes/clientes.component').then((m) => m.ClientesComponent),
  [MenuOption.CRM]: () => import('../../customers/crm/crm.component').then((m) => m.CrmComponent),
  [MenuOption.PROVEEDORES]: () =>
    import('../../purchasing/proveedores/proveedores.component').then((m) => m.ProveedoresComponent),
  [MenuOption.CALENDARIO]: () =>
    import('../../projects/calendario/calendario.component').then((m) => m.CalendarioComponent),
  [MenuOption.PROYECTOS]: () =>
    import('../../projects/proyectos/proyectos.component').then((m) => m.ProyectosComponent),
  [MenuOption.CONFIGURACION]: () =>
    import('../../settings/configuracion/configuracion.component').then((m) => m.ConfiguracionComponent),
};
