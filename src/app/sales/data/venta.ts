export type EstadoVenta =
  'borrador' | 'confirmada' | 'pagada' | 'cancelada' | 'devuelta' | 'parcialmente_devuelta';

/** Translation key of each state's label. */
export const ETIQUETAS_ESTADO_VENTA: Record<EstadoVenta, string> = {
  borrador: 'VENTAS.STATE_DRAFT',
  confirmada: 'VENTAS.STATE_CONFIRMED',
  pagada: 'VENTAS.STATE_PAID',
  cancelada: 'VENTAS.STATE_CANCELLED',
  devuelta: 'VENTAS.STATE_RETURNED',
  parcialmente_devuelta: 'VENTAS.STATE_PARTIAL_RETURN',
};

/** A sale; its totals are the server's and are never computed again. */
export interface Venta {
  id: string;
  folio: string;
  estado: EstadoVenta;
  created_at: string;
  sucursal_id: string;
  /** Null for a sale to the general public. */
  nombre_cliente?: string | null;
  cliente_email?: string | null;
  id_usuario_creador: string;
  nombre_creador: string;
  es_credito: boolean;
  forma_pago_sat: string;
  moneda: string;
  /** Cash handed over by the customer, change included. */
  monto_recibido: number | null;
  subtotal: number;
  descuento_total: number;
  iva_total: number;
  total: number;
  motivo_devolucion?: string | null;
  /** The customer asked for an invoice. */
  requiere_factura: boolean;
  facturada: boolean;
  facturacion?: DatosFacturacionVenta | null;
}

export interface VentaConLineas extends Venta {
  lineas: LineaVenta[];
}

export interface LineaVenta {
  id: string;
  tipo: 'producto' | 'servicio';
  /** Id of the product; null for a service. */
  inventario_id: string | null;
  nombre: string;
  descripcion?: string | null;
  unidad?: string | null;
  clave_prod_serv?: string | null;
  clave_unidad?: string | null;
  cantidad: number;
  precio_unitario: number;
  descuento_pct: number;
  iva_pct: number;
  total_linea: number;
  cantidad_devuelta?: number;
  imagen_url?: string | null;
}

/** Billing data kept on one sale only; no customer is created or changed by them. */
export interface DatosFacturacionVenta {
  rfc: string;
  razon_social: string | null;
  regimen_fiscal: string | null;
  codigo_postal: string | null;
  uso_cfdi: string | null;
  forma_pago_sat: string | null;
  email: string | null;
}

/** Empty optional texts and ids are left out. */
export interface NuevaVenta {
  sucursal_id: string;
  cliente_id?: string;
  proyecto_id?: string;
  es_credito: boolean;
  forma_pago_sat: string;
  moneda: string;
  iva_pct: number;
  notas?: string;
  requiere_factura: boolean;
  /** For cash only. */
  monto_recibido?: number | null;
  lineas: NuevaLineaVenta[];
}

export interface NuevaLineaVenta {
  tipo: 'producto' | 'servicio';
  inventario_id: string | null;
  nombre: string;
  descripcion?: string;
  unidad?: string;
  clave_prod_serv?: string;
  clave_unidad?: string;
  cantidad: number;
  precio_unitario: number;
  descuento_pct: number;
  iva_pct: number;
}

export interface FiltrosVentas {
  sucursal_id?: string;
  estado?: EstadoVenta;
  cliente_id?: string;
  fecha_inicio?: string;
  fecha_fin?: string;
}

export interface Devolucion {
  motivo: string;
  lineas: { venta_detalle_id: string; cantidad: number }[];
}
