import type { PlazoPago } from '../../customers/data/cliente.ts';

export const PLAZO_PAGO_LABELS: Record<PlazoPago, string> = {
  NET7: '7 días',
  NET15: '15 días',
  NET30: '30 días',
  NET45: '45 días',
  NET60: '60 días',
  NET90: '90 días',
  NET120: '120 días',
};

/** The label of a payment term; an unknown term is shown as it is. */
export const plazoPagoLabel = (plazo: string | null | undefined): string =>
  plazo ? (PLAZO_PAGO_LABELS[plazo as PlazoPago] ?? plazo) : '';
