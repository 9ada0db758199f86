import { dependientesDe, requisitosDe } from './requisitos.ts';
import type { Requisitos } from './requisitos.ts';

/** The business modules that a company switches on or off; each is a module of the permission catalogue too. */
export const MODULOS_OPCIONALES: readonly string[] = [
  'ventas',
  'caja',
  'cotizaciones',
  'ordenes_compra',
  'proveedores',
  'clientes',
  'proyectos',
  'calendario',
  'nutricion',
  'inteligencia_negocio',
];

export const DEPENDENCIAS_MODULOS: Requisitos = {
  ventas: ['caja'],
  cotizaciones: ['clientes'],
  ordenes_compra: ['proveedores'],
  nutricion: ['clientes'],
};

export const MODULOS_OCULTOS_NUTRICION: readonly string[] = [
  'inventario',
  'reportes',
  'auditoria',
  'catalogos',
  'cuentas_por_cobrar',
];

export const requisitosDeModulo = (id: string): string[] => requisitosDe(DEPENDENCIAS_MODULOS, id);
export const dependientesDeModulo = (id: string): string[] => dependientesDe(DEPENDENCIAS_MODULOS, id);

/** Whether a module of the catalogue is shown for a company with these modules switched on. */
export function moduloVisible(
  id: string,
  esActivo: (id: string) => boolean,
  modoNutricion: boolean,
): boolean {
  if (modoNutricion && MODULOS_OCULTOS_NUTRICION.includes(id)) return false;
  return !MODULOS_OPCIONALES.includes(id) || esActivo(id);
}
