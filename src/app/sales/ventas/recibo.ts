import type { Empresa } from '../../core/empresa/empresa.ts';
import { EFECTIVO } from '../../core/referencias/catalogos-sat.ts';
import { dinero, formatFechaHora } from '../../core/ui/formatos.ts';
import type { VentaConLineas } from '../data/venta.ts';

export interface Renglon {
  etiqueta: string;
  monto: string;
}

/** What a receipt says, from top to bottom. */
export interface Recibo {
  negocio: string;
  datosNegocio: string[];
  folio: string;
  datosVenta: string[];
  lineas: { nombre: string; cuenta: string; total: string }[];
  sumas: Renglon[];
  total: string;
  formaPago: string;
  efectivo: string[];
}

export function reciboDe(venta: VentaConLineas, empresa: Empresa | null, formaPago: string): Recibo {
  const en = (monto: number) => dinero(monto, venta.moneda);
  const { monto_recibido: recibido, total } = venta;
  const enEfectivo = venta.forma_pago_sat === EFECTIVO && recibido != null;
  return {
    negocio: empresa?.nombre_comercial || empresa?.nombre || 'Tienda',
    datosNegocio: [
      ...(empresa?.rfc ? [`RFC: ${empresa.rfc}`] : []),
      ...(empresa?.telefono ? [`Tel: ${empresa.telefono}`] : []),
    ],
    folio: venta.folio,
    datosVenta: [
      formatFechaHora(venta.created_at),
      ...(venta.nombre_cliente ? [`Cliente: ${venta.nombre_cliente}`] : []),
    ],
    lineas: venta.lineas.map((linea) => ({
      nombre: linea.nombre,
      cuenta: `${linea.cantidad} x ${en(linea.precio_unitario)}`,
      total: en(linea.total_linea),
    })),
    sumas: [
      { etiqueta: 'Subtotal', monto: en(venta.subtotal) },
      ...(venta.descuento_total > 0
        ? [{ etiqueta: 'Descuento', monto: `-${en(venta.descuento_total)}` }]
        : []),
      { etiqueta: 'IVA', monto: en(venta.iva_total) },
    ],
    total: en(total),
    formaPago,
    efectivo: enEfectivo
      ? [
          `Recibido: ${en(recibido)}`,
          `${recibido >= total ? 'Cambio' : 'Falta'}: ${en(Math.abs(recibido - total))}`,
        ]
      : [],
  };
}
