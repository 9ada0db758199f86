export type EstadoFactura = 'borrador' | 'vigente' | 'cancelada';

/** An issued CFDI invoice. */
export interface Factura {
  id: string;
  folio: string;
  /** Assigned when the invoice was stamped. */
  uuid_fiscal: string | null;
  estado: EstadoFactura;
  fecha_emision: string;
  fecha_timbrado: string | null;
  fecha_cancelacion: string | null;
  motivo_cancelacion: string | null;
  moneda: string;
  subtotal: number;
  descuento_total?: number;
  iva_total: number;
  total: number;
  pdf_url: string | null;
  /** Only in the answer for one invoice. */
  conceptos?: ConceptoFactura[];
}

export interface ConceptoFactura {
  id: string;
  descripcion: string;
  cantidad: number;
  valor_unitario: number;
  importe: number;
}

/** The SAT's reasons for cancelling; the first needs the fiscal UUID of the invoice that replaces the cancelled one. */
export const MOTIVOS_CANCELACION = [
  { clave: '01', label: 'Comprobante emitido con errores CON relación', requiereSustitucion: true },
  { clave: '02', label: 'Comprobante emitido con errores SIN relación', requiereSustitucion: false },
  { clave: '03', label: 'No se llevó a cabo la operación', requiereSustitucion: false },
  { clave: '04', label: 'Operación nominativa relacionada en factura global', requiereSustitucion: false },
] as const;
export type MotivoCancelacion = (typeof MOTIVOS_CANCELACION)[number]['clave'];
