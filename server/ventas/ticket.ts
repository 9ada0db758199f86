import type { Empresa } from '../../src/app/core/empresa/empresa.ts';
import { EFECTIVO } from '../../src/app/core/referencias/catalogos-sat.ts';
import type { VentaConLineas } from '../../src/app/sales/data/venta.ts';
import { FORMAS_PAGO } from '../catalogos-sat/catalogos-sat.datos.ts';

/** The receipt as a letter: the same rows as the printed one. */
export function textoTicket(venta: VentaConLineas, empresa: Empresa | undefined, zona = ''): string {
  const dinero = (monto: number) =>
    new Intl.NumberFormat('es-MX', { style: 'currency', currency: venta.moneda }).format(monto);
  const forma = FORMAS_PAGO.find(({ clave }) => clave === venta.forma_pago_sat);
  const cambio = (venta.monto_recibido ?? 0) - venta.total;
  const conCambio = venta.forma_pago_sat === EFECTIVO && venta.monto_recibido !== null;
  return [
    empresa?.nombre_comercial || empresa?.nombre || 'Tienda',
    empresa?.rfc && `RFC: ${empresa.rfc}`,
    `${venta.folio} · ${new Date(venta.created_at).toLocaleString('es-MX', { timeZone: zona || 'America/Mexico_City' })}`,
    venta.nombre_cliente && `Cliente: ${venta.nombre_cliente}`,
    '',
    ...venta.lineas.map(
      ({ cantidad, nombre, precio_unitario, total_linea }) =>
        `${nombre}\n  ${cantidad} x ${dinero(precio_unitario)} = ${dinero(total_linea)}`,
    ),
    '',
    `Subtotal: ${dinero(venta.subtotal)}`,
    venta.descuento_total > 0 && `Descuento: -${dinero(venta.descuento_total)}`,
    `IVA: ${dinero(venta.iva_total)}`,
    `TOTAL: ${dinero(venta.total)}`,
    forma && `${forma.clave} – ${forma.descripcion}`,
    conCambio && `Recibido: ${dinero(venta.monto_recibido ?? 0)}`,
    conCambio && `${cambio >= 0 ? 'Cambio' : 'Falta'}: ${dinero(Math.abs(cambio))}`,
    '',
    '¡Gracias por su compra!',
  ]
    .filter((linea) => typeof linea === 'string')
    .join('\n');
}
