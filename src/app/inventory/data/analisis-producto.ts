import type { EstadoVenta } from '../../sales/data/venta.ts';

/** How a product sells and whether to buy more of it. */
export interface AnalisisProducto {
  clave_prod_serv?: string;
  /** Stock at or below which buying is recommended; 0 sets no threshold. */
  stock_minimo?: number;
  stock_actual: number;
  vendido_hoy: number;
  vendido_semana: number;
  vendido_mes: number;
  /** Units a day, over the last 30 days. */
  velocidad_diaria: number;
  /** Days that the stock lasts at that pace; null when nothing was sold. */
  dias_restantes: number | null;
  recomendar_compra_umbral: boolean;
  recomendar_compra_velocidad: boolean;
}

/** A line of a sale with this product. */
export interface VentaProducto {
  id: string;
  venta_id: string;
  folio: string;
  created_at: string;
  nombre_cliente: string | null;
  cantidad: number;
  precio_unitario: number;
  monto_descuento: number;
  monto_iva: number;
  valor: number;
  moneda: string;
  venta_estado: EstadoVenta;
  pagada: boolean;
}

export interface ClienteProducto {
  /** Null for the one row of sales without a registered customer. */
  cliente_id: string | null;
  nombre_cliente: string | null;
  total_compras: number;
  monto_total: number;
  ultima_compra: string;
}

export interface VentaClienteProducto {
  id: string;
  cliente_id: string | null;
  venta_id: string;
  folio: string;
  created_at: string;
  estado: EstadoVenta;
  valor: number;
  moneda: string;
}

export interface ClientesProducto {
  clientes: ClienteProducto[];
  ventas: VentaClienteProducto[];
}

export interface ProveedorProducto {
  proveedor_id: string;
  nombre_proveedor: string;
  total_ordenes: number;
  monto_total: number;
  ultima_orden: string;
}

export interface OrdenProveedorProducto {
  linea_id: string;
  orden_compra_id: string;
  proveedor_id: string;
  folio: string;
  created_at: string;
  estado: string;
  total_linea: number;
  moneda: string;
}

export interface ProveedoresProducto {
  proveedores: ProveedorProducto[];
  ordenes: OrdenProveedorProducto[];
}

export interface FilaVentaProducto {
  producto_id: string;
  nombre: string;
  cantidad_total: number;
  valor_total: number;
  transacciones: number;
}

export interface FilaVentaDia {
  /** "yyyy-MM-dd" */
  fecha: string;
  valor_total: number;
  cantidad_total: number;
}

/** What an inventory sold in a range of days: products, best first, and days in order. */
export interface VentasPorProducto {
  por_producto?: FilaVentaProducto[];
  por_dia?: FilaVentaDia[];
}
