import { fechaLocal } from '../../core/ui/formatos.ts';
import type { PlazoPago, TipoCondicionCredito } from '../../customers/data/cliente.ts';

/** What a customer owes on one credit document. */
export interface CuentaPorCobrar {
  moneda: string;
  /** 0 or less means settled. */
  saldo_pendiente: number;
  plazo_pago: PlazoPago | null;
  fecha_vencimiento: string | null;
}

/** Overdue from the day after the due date on, by the local calendar. */
export const estaVencida = (
  { saldo_pendiente, fecha_vencimiento }: Pick<CuentaPorCobrar, 'saldo_pendiente' | 'fecha_vencimiento'>,
  hoy: string,
): boolean => saldo_pendiente > 0 && !!fecha_vencimiento && fechaLocal(fecha_vencimiento) < fechaLocal(hoy);

export interface Abono {
  id: string;
  monto: number;
  forma_pago_sat: string;
  notas?: string | null;
  created_at: string;
}

export interface NuevoAbono {
  monto: number;
  forma_pago_sat: string;
  notas?: string;
}

/** A customer's balance on one of his credit conditions. */
export interface SaldoCredito {
  condicion_id: string;
  moneda: string;
  tipo: TipoCondicionCredito;
  limite_credito: number;
  saldo_pendiente: number;
  /** The overdue part of the pending balance. */
  saldo_vencido: number;
}

/** Receivables of one customer in one currency. */
export interface ResumenCxcCliente {
  cliente_id: string;
  nombre: string;
  moneda: string;
  saldo_pendiente: number;
  saldo_vencido: number;
  /** Days of the most overdue document. */
  dias_vencido_max: number | null;
  documentos: number;
}

export interface DocumentoCxc {
  id: string;
  cliente_id: string;
  moneda: string;
  documento_tipo: string;
  documento_id: string;
  venta_folio: string | null;
  fecha_vencimiento: string | null;
  dias_vencido: number | null;
  saldo_pendiente: number;
}

export interface AbonoReporte {
  id: string;
  created_at: string;
  cliente_nombre: string;
  venta_folio: string | null;
  documento_id: string;
  sucursal_nombre: string | null;
  monto: number;
  moneda: string;
  forma_pago_sat: string;
  usuario_nombre: string | null;
  notas: string | null;
}

export interface FiltrosAbonos {
  fecha_inicio?: string;
  fecha_fin?: string;
  sucursal_id?: string;
}
