/*
 * Produces the PDF of a quote as a buffer. An edited PDF that leerPdf finds is returned as it is,
 * before anything else is read. Otherwise the quote, its branch and its customer are gathered into
 * the fields that dibujarDocumento lays out, and a quote still open to an answer also gets its
 * public link and a place to sign.
 */
import type { FastifyInstance } from 'fastify';
import { clientes } from '../cliente/cliente.datos.ts';
import { dibujarDocumento } from '../documentos/documento.ts';
import { emisorDe } from '../documentos/emisor.ts';
import { leerPdf } from '../documentos/pdf-editado.ts';
import { fechaImpresa } from '../fechas.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import type { CotizacionGuardada } from './cotizaciones.datos.ts';

/** Where the customer reads and answers the quote. */
export const enlaceDe = ({ ajustes }: FastifyInstance, { token_publico }: CotizacionGuardada): string =>
  `${ajustes.sitio}/cotizacion/${token_publico}`;

/**
 * A state without an entry gives undefined, so the document gets no stamp text.
 */
const SELLOS: Partial<Record<CotizacionGuardada['estado'], string>> = {
  cancelada: 'CANCELADA',
  expirada: 'VENCIDA',
};
const ABIERTAS = ['enviada', 'vista'];

/** The quote's PDF: the one changed by hand, else one drawn from what the quote says now. */
export async function pdfCotizacion(app: FastifyInstance, cotizacion: CotizacionGuardada): Promise<Buffer> {
  const { empresa_id, estado, moneda, fecha_vencimiento, descuento_total, nombre_creador } = cotizacion;
  const editado = await leerPdf(app, empresa_id, cotizacion.pdf_editado);
  if (editado) return editado;
  // Branch and customer may be missing: the RFC and address then drop out, while the customer's
  // name comes from the copy kept in the quote.
  const sucursal = sucursales(app.db).de(empresa_id, cotizacion.sucursal_id);
  const cliente = clientes(app.db).de(empresa_id, cotizacion.cliente_id);
  const enlace = ABIERTAS.includes(estado) ? enlaceDe(app, cotizacion) : undefined;
  // The `&&` guards `[0]!`, which needs at least one character. 'ana' becomes ' Te atiende Ana.',
  // whose leading space parts it from the sentence before; without a name nothing is added.
  const atiende =
    nombre_creador && ` Te atiende ${nombre_creador[0]!.toUpperCase()}${nombre_creador.slice(1)}.`;
  // The discount is passed as a negative amount, and its row is left out when there is none.
  return dibujarDocumento({
    titulo: 'Cotización',
    folio: cotizacion.folio,
    fecha: fechaImpresa(cotizacion.fecha_emision, sucursal?.timezone),
    sello: SELLOS[estado],
    emisor: await emisorDe(app, empresa_id, sucursal),
    para: {
      rotulo: 'Preparada para',
      nombre: cotizacion.nombre_cliente ?? '',
      datos: [
        cliente?.rfc && `RFC ${cliente.rfc}`,
        cliente?.direcciones.find(({ es_predeterminada }) => es_predeterminada)?.direccion,
      ].filter((dato): dato is string => !!dato),
    },
    moneda,
    total: {
      rotulo: 'Total con IVA',
      importe: cotizacion.total,
      nota: `Válida hasta el ${fechaImpresa(fecha_vencimiento)}`,
    },
    partidas: cotizacion.lineas,
    importes: [
      { rotulo: 'Subtotal', importe: cotizacion.subtotal },
      ...(descuento_total > 0 ? [{ rotulo: 'Descuento', importe: -descuento_total }] : []),
      { rotulo: 'IVA', importe: cotizacion.iva_total },
    ],
    notas: cotizacion.notas,
    cierre: enlace
      ? {
          antes: 'Para aceptarla, ábrela en',
          enlace,
          despues: `o devuélvela firmada.${atiende ?? ''}`,
          firma: 'Nombre y firma de quien acepta',
        }
      : undefined,
  });
}
