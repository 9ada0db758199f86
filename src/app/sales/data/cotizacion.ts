/** In the order in which the list offers them; the label of each is `COTIZACIONES.ESTADO.<state>`. */
export const ESTADOS_COTIZACION = [
  'borrador',
  'enviada',
  'vista',
  'aceptada',
  'rechazada',
  'expirada',
  'convertida',
] as const;
/** A cancelled one counts nowhere, and no filter asks for it. */
export type EstadoCotizacion = (typeof ESTADOS_COTIZACION)[number] | 'cancelada';

export interface LineaCotizacion {
  id: string;
  tipo: 'producto' | 'servicio';
  /** Id of the product; null for a service. */
  inventario_id: string | null;
  nombre: string;
  descripcion: string | null;
  unidad: string | null;
  clave_prod_serv: string | null;
  clave_unidad: string | null;
  cantidad: number;
  precio_unitario: number;
  descuento_pct: number;
  iva_pct: number;
  /** Before discount and VAT. */
  subtotal: number;
  total_linea: number;
  imagen_url: string | null;
}

/** A quote; its amounts are the server's and are never computed again. */
export interface Cotizacion {
  id: string;
  folio: string;
  estado: EstadoCotizacion;
  sucursal_id: string;
  nombre_sucursal: string;
  cliente_id: string;
  nombre_cliente: string | null;
  proyecto_id: string | null;
  moneda: string;
  /** Units of the branch's currency for one of the quote's; null when there was no rate that day. */
  tasa_cambio: number | null;
  es_credito?: boolean;
  forma_pago_sat?: string;
  iva_pct: number;
  notas: string | null;
  fecha_emision: string;
  /** "yyyy-MM-dd": it can be accepted until the end of that day. */
  fecha_vencimiento: string;
  fecha_vista: string | null;
  fecha_respuesta: string | null;
  /** What the customer wrote when he said no. */
  motivo_rechazo?: string | null;
  venta_id: string | null;
  token_publico: string;
  /** Public token of the design that its PDF was changed in. */
  diseno_pdf_token: string | null;
  nombre_creador: string | null;
  subtotal: number;
  descuento_total: number;
  iva_total: number;
  total: number;
}

export interface CotizacionConLineas extends Cotizacion {
  lineas: LineaCotizacion[];
}

/** What a customer sees of a quote by its link. */
export interface CotizacionPublica extends Pick<
  CotizacionConLineas,
  | 'folio'
  | 'estado'
  | 'nombre_cliente'
  | 'moneda'
  | 'fecha_emision'
  | 'fecha_vencimiento'
  | 'notas'
  | 'subtotal'
  | 'descuento_total'
  | 'iva_pct'
  | 'iva_total'
  | 'total'
> {
  lineas: Pick<
    LineaCotizacion,
    'id' | 'nombre' | 'descripcion' | 'cantidad' | 'unidad' | 'precio_unitario' | 'total_linea'
  >[];
  empresa_nombre_comercial?: string | null;
  empresa_nombre?: string | null;
  empresa_rfc?: string | null;
  empresa_telefono?: string | null;
}

export interface NuevaCotizacion extends Pick<
  Cotizacion,
  'sucursal_id' | 'cliente_id' | 'proyecto_id' | 'moneda' | 'iva_pct' | 'notas' | 'fecha_vencimiento'
> {
  es_credito: boolean;
  forma_pago_sat: string;
  lineas: Omit<LineaCotizacion, 'id' | 'subtotal' | 'total_linea' | 'imagen_url'>[];
}

export interface FiltrosCotizaciones {
  sucursal_id?: string;
  estado?: string;
  cliente_id?: string;
  fecha_inicio?: string;
  fecha_fin?: string;
}
