import type { Type } from '@angular/core';
import type { TabConfiguracion } from '../../core/menu/config-nav.service';

/** The body of each tab, loaded when it is first chosen. A tab without a line has none yet. */
export const CUERPOS: Partial<Record<TabConfiguracion, () => Promise<Type<unknown>>>> = {
  cuenta: () => import('../cuenta/cuenta.component').then((m) => m.CuentaComponent),
  usuarios: () => import('../usuarios/gestion-usuarios.component').then((m) => m.GestionUsuariosComponent),
  permisos: () => import('../permisos/permisos.component').then((m) => m.PermisosComponent),
  notificaciones: () =>
    import('../notificaciones/notif-config.component').then((m) => m.NotifConfigComponent),
  integraciones: () =>
    import('../integraciones/integraciones.component').then((m) => m.IntegracionesComponent),
  empresa: () => import('../empresa/empresa-config.component').then((m) => m.EmpresaConfigComponent),
  personalizacion: () =>
    import('../personalizacion/personalizacion-config.component').then(
      (m) => m.PersonalizacionConfigComponent,
    ),
  sucursales: () =>
    import('../sucursales/sucursales-config.component').then((m) => m.SucursalesConfigComponent),
  'tipo-cambio': () => import('../tipo-cambio/tipo-cambio.component').then((m) => m.TipoCambioComponent),
  facturacion: () =>
    import('../facturacion/facturacion-config.component').then((m) => m.FacturacionConfigComponent),
};
