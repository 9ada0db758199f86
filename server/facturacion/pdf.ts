import type { Empresa } from '../../src/app/core/empresa/empresa.ts';
import { DocumentoPdf, recortar } from '../documentos/pdf.ts';
import { diaLocal } from '../fechas.ts';
import type { FacturaGuardada } from './factura.datos.ts';

const IZQUIERDA = 48;
const DERECHA = 564;
const PIE = 700;

/** The printed rendering of an invoice. */
export function pdfFactura(factura: FacturaGuardada, empresa: Empresa | undefined, zona?: string): Buffer {
  const pdf = new DocumentoPdf();
  const { receptor, moneda } = factura;
  const dinero = (monto: number) =>
    new Intl.NumberFormat('es-MX', { style: 'currency', currency: moneda }).format(monto).replace(/\s/g, ' ');

  pdf.texto(IZQUIERDA, 60, empresa?.nombre_comercial ?? empresa?.nombre ?? '', { tamano: 18, negrita: true });
  pdf.texto(IZQUIERDA, 78, `${empresa?.razon_social ?? ''} · RFC ${empresa?.rfc ?? ''}`, { tinta: 0.6 });
  pdf.texto(DERECHA, 60, `Factura ${factura.folio}`, { tamano: 16, negrita: true, derecha: true });
  pdf.texto(DERECHA, 78, diaLocal(factura.fecha_emision, zona).split('-').reverse().join('/'), {
    derecha: true,
  });
  pdf.linea(IZQUIERDA, DERECHA, 96);
  pdf.texto(IZQUIERDA, 118, receptor.nombre, { tamano: 12, negrita: true });
  const datos = `RFC ${receptor.rfc} · CP ${receptor.codigo_postal} · Régimen ${receptor.regimen_fiscal} · Uso ${receptor.uso_cfdi}`;
  pdf.texto(IZQUIERDA, 134, datos, { tinta: 0.6 });
  if (factura.uuid_fiscal) pdf.texto(IZQUIERDA, 150, `Folio fiscal ${factura.uuid_fiscal}`, { tinta: 0.6 });
  if (factura.estado === 'cancelada') {
    pdf.texto(DERECHA, 118, 'CANCELADA', { tamano: 14, negrita: true, derecha: true });
  }

  let y = 184;
  const encabezado = () => {
    const estilo = { tamano: 9, negrita: true, tinta: 0.6 };
    pdf.texto(IZQUIERDA, y, 'Cantidad', estilo);
    pdf.texto(110, y, 'Descripción', estilo);
    pdf.texto(470, y, 'Precio', { ...estilo, derecha: true });
    pdf.texto(DERECHA, y, 'Importe', { ...estilo, derecha: true });
    pdf.linea(IZQUIERDA, DERECHA, y + 7);
    y += 24;
  };
  const renglon = (alto = 18) => {
    y += alto;
    if (y <= PIE) return;
    pdf.pagina();
    y = 60;
  };

  encabezado();
  for (const { cantidad, descripcion, valor_unitario, importe } of factura.conceptos) {
    pdf.texto(IZQUIERDA, y, String(cantidad));
    pdf.texto(110, y, recortar(descripcion, 290, 10));
    pdf.texto(470, y, dinero(valor_unitario), { derecha: true });
    pdf.texto(DERECHA, y, dinero(importe), { derecha: true });
    renglon();
  }
  pdf.linea(330, DERECHA, y - 8);
  const totales: [string, number][] = [
    ['Subtotal', factura.subtotal],
    ...(factura.descuento_total ? [['Descuento', -factura.descuento_total] as [string, number]] : []),
    ['IVA', factura.iva_total],
    ['Total', factura.total],
  ];
  for (const [titulo, monto] of totales) {
    renglon(16);
    const estilo = { negrita: titulo === 'Total', tamano: titulo === 'Total' ? 12 : 10 };
    pdf.texto(330, y, titulo, estilo);
    pdf.texto(DERECHA, y, dinero(monto), { ...estilo, derecha: true });
  }
  return pdf.bytes();
}
