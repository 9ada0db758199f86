import { clientes } from '../cliente/cliente.datos.ts';
import type { Azar, Demo } from '../db/azar.ts';
import { siguienteFolio } from '../db/folios.ts';
import { ventas } from '../ventas/ventas.datos.ts';
import { facturas } from './factura.datos.ts';

const hexadecimal = (azar: Azar, largo: number) =>
  Array.from({ length: largo }, () => azar.entero(0, 15).toString(16)).join('');
const uuid = (azar: Azar) =>
  [8, 4, 4, 4, 12]
    .map((largo) => hexadecimal(azar, largo))
    .join('-')
    .toUpperCase();

/** Invoices of the last three months' sales that asked for one: valid, cancelled, a few still drafts. */
export function sembrar({ db, azar, hoy }: Demo): void {
  const desde = new Date(hoy.getTime() - 90 * 86_400_000).toISOString();
  const suyas = ventas(db)
    .lista('emp-demo', { entre: { created_at: [desde, null] }, orden: ['created_at'] })
    .filter(({ requiere_factura, estado }) => requiere_factura && estado === 'pagada');

  for (const [i, venta] of suyas.entries()) {
    const cliente = clientes(db).porId(venta.cliente_id!)!;
    if (i % 5 === 4) continue;
    const estado = i % 9 === 7 ? 'cancelada' : i > suyas.length - 3 ? 'borrador' : 'vigente';
    const emitida = new Date(Date.parse(venta.created_at) + 600_000).toISOString();
    const timbrada = estado === 'borrador' ? null : emitida;
    const folio = siguienteFolio(db, 'emp-demo', 'factura', 'F-');
    facturas(db).guardar({
      id: `factura-${folio.slice(2)}`,
      empresa_id: 'emp-demo',
      venta_id: venta.id,
      sucursal_id: venta.sucursal_id,
      folio,
      uuid_fiscal: timbrada && uuid(azar),
      estado,
      fecha_emision: emitida,
      fecha_timbrado: timbrada,
      fecha_cancelacion:
        estado === 'cancelada' ? new Date(Date.parse(emitida) + 7_200_000).toISOString() : null,
      motivo_cancelacion: estado === 'cancelada' ? '02' : null,
      uuid_sustitucion: null,
      moneda: venta.moneda,
      subtotal: venta.subtotal,
      descuento_total: venta.descuento_total,
      iva_total: venta.iva_total,
      total: venta.total,
      forma_pago_sat: venta.forma_pago_sat,
      a_credito: venta.es_credito,
      // One in six still waits for its PDF.
      pdf_clave: timbrada && i % 6 !== 5 ? hexadecimal(azar, 48) : null,
      receptor: {
        rfc: cliente.rfc ?? '',
        nombre: cliente.razon_social_sat ?? cliente.nombre,
        regimen_fiscal: cliente.regimen_fiscal ?? '',
        codigo_postal: cliente.codigo_postal_sat ?? '',
        uso_cfdi: cliente.uso_cfdi ?? '',
      },
      conceptos: venta.lineas.map((linea) => ({
        id: linea.id,
        descripcion: linea.nombre,
        cantidad: linea.cantidad,
        valor_unitario: linea.precio_unitario,
        importe: linea.total_linea - linea.iva + linea.descuento,
        clave_prod_serv: linea.clave_prod_serv ?? '01010101',
        clave_unidad: linea.clave_unidad ?? 'H87',
        descuento: linea.descuento,
        iva_pct: linea.iva_pct,
        iva: linea.iva,
      })),
    });
    if (estado === 'vigente') ventas(db).guardar({ ...venta, facturada: true });
  }
}
