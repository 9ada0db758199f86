import type { TipoCondicionCredito } from './cliente.ts';

interface EstadoCredito {
  value: TipoCondicionCredito;
  label: string;
  /** Of the badge. */
  tono: 'neutro' | 'exito' | 'alerta' | 'peligro';
  icono: string;
}

/** How each kind of credit condition is called and looks. */
export const ESTADOS_CREDITO: readonly EstadoCredito[] = [
  { value: 'contado', label: 'Contado', tono: 'neutro', icono: 'payments' },
  { value: 'vigente', label: 'Crédito vigente', tono: 'exito', icono: 'verified' },
  { value: 'suspendido', label: 'Crédito suspendido', tono: 'alerta', icono: 'pause_circle' },
  { value: 'bloqueado', label: 'Bloqueado', tono: 'peligro', icono: 'block' },
];

/** The kinds that a user may add, before a screen's own choice of them. */
export const TIPOS_CREDITO_AGREGABLES = ESTADOS_CREDITO.filter(({ value }) => value !== 'contado');

export const estadoCredito = (tipo: string): EstadoCredito =>
  ESTADOS_CREDITO.find(({ value }) => value === tipo) ?? ESTADOS_CREDITO[0];

export const estadoCreditoLabel = (tipo: string): string => estadoCredito(tipo).label;
