import type { FastifyInstance } from 'fastify';
import { dibujarDocumento } from '../documentos/documento.ts';
import { emisorDe } from '../documentos/emisor.ts';
import { fechaImpresa } from '../fechas.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import type { FacturaGuardada } from './factura.datos.ts';

/** The printed rendering of an invoice. */
export async function pdfFactura(app: FastifyInstance, factura: FacturaGuardada): Promise<Buffer> {
  const { empresa_id, receptor, moneda, uuid_fiscal, descuento_total } = factura;
  const sucursal = sucursales(app.db).de(empresa_id, factura.sucursal_id);
  return dibujarDocumento({
    titulo: 'Factura',
    folio: factura.folio,
    fecha: fechaImpresa(factura.fecha_emision, sucursal?.timezone),
    sello: factura.estado === 'cancelada' ? 'CANCELADA' : undefined,
    emisor: await emisorDe(app, empresa_id, sucursal),
    para: {
      rotulo: 'Facturada a',
      nombre: receptor.nombre,
      datos: [
        `RFC ${receptor.rfc} · CP ${receptor.codigo_postal}`,
        `Régimen ${receptor.regimen_fiscal} · Uso ${receptor.uso_cfdi}`,
        ...(uuid_fiscal ? [`Folio fiscal ${uuid_fiscal}`] : []),
      ],
    },
    moneda,
    total: { rotulo: 'Total con IVA', importe: factura.total },
    partidas: factura.conceptos.map(({ descripcion, cantidad, valor_unitario, descuento, importe }) => ({
      nombre: descripcion,
      cantidad,
      precio_unitario: valor_unitario,
      descuento_pct: importe ? Math.round((descuento / importe) * 10_000) / 100 : 0,
    })),
    importes: [
      { rotulo: 'Subtotal', importe: factura.subtotal },
      ...(descuento_total ? [{ rotulo: 'Descuento', importe: -descuento_total }] : []),
      { rotulo: 'IVA', importe: factura.iva_total },
    ],
  });
}
