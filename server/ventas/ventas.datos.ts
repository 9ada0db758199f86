import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import type { LineaVenta, VentaConLineas } from '../../src/app/sales/data/venta.ts';
import type { ImportesLinea } from '../../src/app/sales/line-editor/line-totals.ts';
import { clientes, contactoDe } from '../cliente/cliente.datos.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { sin } from '../http/elegir.ts';
import { vista } from '../http/vista.ts';

export interface LineaGuardada extends LineaVenta {
  cantidad_devuelta: number;
  /** Amounts of the whole line, for reports. */
  descuento: number;
  iva: number;
}

type Precio = Pick<LineaGuardada, 'cantidad' | 'precio_unitario' | 'descuento_pct' | 'iva_pct'>;

/** What a sale keeps of a computed line's quantity and amounts; nothing of it has come back yet. */
export const importesDeLinea = (linea: Precio & ImportesLinea) => ({
  cantidad: linea.cantidad,
  cantidad_devuelta: 0,
  precio_unitario: linea.precio_unitario,
  descuento_pct: linea.descuento_pct,
  descuento: linea._descuento_linea,
  iva_pct: linea.iva_pct,
  iva: linea._iva_linea,
  total_linea: linea._total_linea,
});

export interface VentaGuardada extends Omit<VentaConLineas, 'cliente_email'>, Registro {
  cliente_id: string | null;
  proyecto_id: string | null;
  iva_pct: number;
  notas: string | null;
  lineas: LineaGuardada[];
  /** The cash shift against which a cash sale was confirmed. */
  turno_caja_id: string | null;
  /** Units of the branch's currency for one of the sale's, on the day of the sale. */
  factor_sucursal: number;
  /** Cash handed back by earlier returns, in the sale's currency. */
  efectivo_devuelto?: number;
}

/** What the lists of sales read: with years of sales in the answer every further field would cost. */
const RESUMEN = [
  'id',
  'folio',
  'created_at',
  'estado',
  'sucursal_id',
  'cliente_id',
  'nombre_cliente',
  'id_usuario_creador',
  'es_credito',
  'moneda',
  'total',
] as const satisfies (keyof VentaGuardada)[];

export const ventas = (db: DatabaseSync) =>
  new Coleccion<VentaGuardada>(
    db,
    'ventas',
    [
      ['created_at', 'sucursal_id', 'estado', 'resumen'],
      ['cliente_id', 'created_at'],
      ['estado', 'created_at'],
      'proyecto_id',
    ],
    RESUMEN,
  );

const VistaLinea = vista<LineaVenta>({
  id: true,
  tipo: true,
  inventario_id: true,
  nombre: true,
  descripcion: true,
  unidad: true,
  clave_prod_serv: true,
  clave_unidad: true,
  cantidad: true,
  precio_unitario: true,
  descuento_pct: true,
  iva_pct: true,
  total_linea: true,
  cantidad_devuelta: true,
  imagen_url: true,
});

export const VistaVenta = vista<VentaConLineas>({
  id: true,
  folio: true,
  estado: true,
  created_at: true,
  sucursal_id: true,
  nombre_cliente: true,
  cliente_email: true,
  id_usuario_creador: true,
  nombre_creador: true,
  es_credito: true,
  forma_pago_sat: true,
  moneda: true,
  monto_recibido: true,
  subtotal: true,
  descuento_total: true,
  iva_total: true,
  total: true,
  motivo_devolucion: true,
  requiere_factura: true,
  facturada: true,
  facturacion: true,
  lineas: Type.Array(VistaLinea),
});

/** The sale as the screens read it; receipts go to the address that the customer has now. */
export function verVenta(db: DatabaseSync, venta: VentaGuardada): VentaConLineas {
  const cliente = venta.cliente_id ? clientes(db).de(venta.empresa_id, venta.cliente_id) : undefined;
  return {
    ...sin(venta, 'empresa_id', 'factor_sucursal', 'efectivo_devuelto'),
    cliente_email: (cliente && contactoDe(cliente, 'correo')) ?? null,
    lineas: venta.lineas.map((linea) => sin(linea, 'descuento', 'iva')),
  };
}
