import type { TipoLinea } from '../../sales/line-editor/linea-documento.ts';

/** In the order of an order's life; the label of each is `OC.STATUS_<STATE>`. */
export const ESTADOS_ORDEN_COMPRA = [
  'borrador',
  'enviada',
  'recibida_parcial',
  'recibida',
  'cancelada',
] as const;
export type EstadoOrdenCompra = (typeof ESTADOS_ORDEN_COMPRA)[number];

/** An order; its amounts are the server's and are never computed again. */
export interface OrdenCompra {
  id: string;
  folio: string;
  estado: EstadoOrdenCompra;
  sucursal_id: string;
  sucursal_nombre: string;
  sucursal_moneda?: string;
  proveedor_id: string;
  proveedor_nombre: string;
  moneda: string;
  /** Units of the branch's currency for one of the order's. */
  tasa_cambio: number;
  iva_pct: number;
  /** The supplier waits for his money. */
  es_credito?: boolean;
  forma_pago_sat: string;
  notas?: string | null;
  /** "yyyy-MM-dd". */
  fecha_entrega_est?: string | null;
  fecha_emision?: string | null;
  created_at: string;
  proyecto_id?: string | null;
  subtotal: number;
  iva_total: number;
  total: number;
  nombre_creador?: string | null;
  /** Public token of the design that its PDF was changed in. */
  diseno_pdf_token?: string | null;
}

export interface LineaOrdenCompra {
  id: string;
  tipo: TipoLinea;
  /** Id of the product; null for a service. */
  inventario_id: string | null;
  nombre: string;
  descripcion?: string | null;
  unidad?: string | null;
  clave_prod_serv?: string | null;
  clave_unidad?: string | null;
  cantidad: number;
  precio_unitario: number;
  iva_pct: number;
  subtotal: number;
  iva_linea: number;
  total_linea: number;
  cantidad_recibida: number;
  imagen_url?: string | null;
}

export interface OrdenConLineas extends OrdenCompra {
  lineas: LineaOrdenCompra[];
}

export interface NuevaLineaOrden {
  tipo: TipoLinea;
  inventario_id: string | null;
  nombre: string;
  descripcion?: string;
  unidad?: string;
  clave_prod_serv?: string;
  clave_unidad?: string;
  cantidad: number;
  precio_unitario: number;
  iva_pct: number;
}

/** Empty optional texts and ids are left out. */
export interface NuevaOrdenCompra {
  sucursal_id: string;
  proveedor_id: string;
  moneda: string;
  es_credito: boolean;
  forma_pago_sat: string;
  tasa_cambio: number;
  iva_pct: number;
  notas?: string;
  fecha_entrega_est: string;
  proyecto_id?: string;
  lineas: NuevaLineaOrden[];
}

/** What arrives now of one line. */
export interface Recepcion {
  linea_id: string;
  cantidad_nueva: number;
}
