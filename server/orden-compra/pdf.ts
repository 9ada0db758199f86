import type { FastifyInstance } from 'fastify';
import { dibujarDocumento } from '../documentos/documento.ts';
import { emisorDe } from '../documentos/emisor.ts';
import { leerPdf } from '../documentos/pdf-editado.ts';
import { fechaImpresa } from '../fechas.ts';
import { proveedores } from '../proveedor/proveedor.datos.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import type { OrdenGuardada } from './orden-compra.datos.ts';

/** The order's PDF: the one changed by hand, else one drawn from what the order says now. */
export async function pdfOrden(app: FastifyInstance, orden: OrdenGuardada): Promise<Buffer> {
  const { empresa_id, moneda, fecha_entrega_est } = orden;
  const editado = await leerPdf(app, empresa_id, orden.pdf_editado);
  if (editado) return editado;
  const sucursal = sucursales(app.db).de(empresa_id, orden.sucursal_id);
  const proveedor = proveedores(app.db).de(empresa_id, orden.proveedor_id);
  return dibujarDocumento({
    titulo: 'Orden de compra',
    folio: orden.folio,
    fecha: fechaImpresa(orden.fecha_emision ?? orden.created_at, sucursal?.timezone),
    sello: orden.estado === 'cancelada' ? 'CANCELADA' : undefined,
    emisor: await emisorDe(app, empresa_id, sucursal),
    para: {
      rotulo: 'Proveedor',
      nombre: orden.proveedor_nombre,
      datos: [
        proveedor?.rfc && `RFC ${proveedor.rfc}`,
        proveedor?.direccion,
        [proveedor?.nombre_contacto, proveedor?.telefono].filter(Boolean).join(' · '),
      ].filter((dato): dato is string => !!dato),
    },
    moneda,
    total: {
      rotulo: 'Total con IVA',
      importe: orden.total,
      nota: fecha_entrega_est ? `Entrega el ${fechaImpresa(fecha_entrega_est)}` : undefined,
    },
    partidas: orden.lineas,
    importes: [
      { rotulo: 'Subtotal', importe: orden.subtotal },
      { rotulo: 'IVA', importe: orden.iva_total },
    ],
    notas: orden.notas,
  });
}
