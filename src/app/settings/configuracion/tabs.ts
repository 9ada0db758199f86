import type { TabConfiguracion } from '../../core/menu/config-nav.service';

/** What a user must hold one of to see the tab; an empty list shows it to everybody. */
export const CONFIG_TAB_PERMISOS: Record<TabConfiguracion, string[]> = {
  cuenta: [],
  usuarios: ['config.usuarios'],
  permisos: ['perm.ver', 'perm.catalogos.gestionar', 'perm.usuarios.asignar'],
  notificaciones: [],
  integraciones: ['config.integraciones.ver'],
  empresa: ['empresa.ver', 'empresa.editar'],
  personalizacion: ['empresa.ver', 'empresa.editar'],
  sucursales: ['suc.ver', 'suc.crear', 'suc.editar', 'suc.activar', 'suc.asignar_usuarios'],
  'tipo-cambio': [],
  facturacion: ['fact.csd.gestionar'],
};

export const CONFIG_TAB_COLORES: Record<TabConfiguracion, { color: string; bg: string }> = {
  cuenta: { color: '#4482c9', bg: '#dceefa' },
  usuarios: { color: '#0891b2', bg: '#cffafe' },
  permisos: { color: '#4338ca', bg: '#e0e7ff' },
  notificaciones: { color: '#0369a1', bg: '#e0f2fe' },
  integraciones: { color: '#7c3aed', bg: '#ede9fe' },
  empresa: { color: '#64748b', bg: '#f1f5f9' },
  personalizacion: { color: '#db2777', bg: '#fce7f3' },
  sucursales: { color: '#65a30d', bg: '#ecfccb' },
  'tipo-cambio': { color: '#0d9488', bg: '#ccfbf1' },
  facturacion: { color: '#dc2626', bg: '#fee2e2' },
};

interface Tab {
  id: TabConfiguracion;
  icono: string;
  etiqueta: string;
  /** In the strip of a phone. */
  corta?: string;
}

export const TABS_PERSONALES: readonly Tab[] = [
  {
    id: 'cuenta',
    icono: 'manage_accounts',
    etiqueta: 'CONFIGURACION.TABS.CUENTA',
    corta: 'CONFIGURACION.TABS.CUENTA_SHORT',
  },
  {
    id: 'usuarios',
    icono: 'group',
    etiqueta: 'CONFIGURACION.TABS.USUARIOS',
    corta: 'CONFIGURACION.TABS.USUARIOS_SHORT',
  },
  { id: 'permisos', icono: 'shield', etiqueta: 'CONFIGURACION.TABS.PERMISOS' },
  { id: 'notificaciones', icono: 'notifications', etiqueta: 'CONFIGURACION.TABS.NOTIFICACIONES' },
  { id: 'integraciones', icono: 'hub', etiqueta: 'CONFIGURACION.TABS.INTEGRACIONES' },
];

export const TABS_EMPRESA: readonly Tab[] = [
  { id: 'empresa', icono: 'domain', etiqueta: 'CONFIGURACION.TABS.GENERAL' },
  { id: 'personalizacion', icono: 'palette', etiqueta: 'CONFIGURACION.TABS.PERSONALIZACION' },
  { id: 'sucursales', icono: 'store', etiqueta: 'CONFIGURACION.TABS.SUCURSALES' },
  { id: 'tipo-cambio', icono: 'currency_exchange', etiqueta: 'CONFIGURACION.TABS.TIPO_CAMBIO' },
  { id: 'facturacion', icono: 'request_page', etiqueta: 'CONFIGURACION.TABS.FACTURACION' },
];
