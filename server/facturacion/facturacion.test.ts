import assert from 'node:assert/strict';
import { test } from 'node:test';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { mostrador } from '../ventas/pruebas.ts';
import { facturas } from './factura.datos.ts';

async function conFactura() {
  const servidor = await mostrador();
  const venta = await servidor.cobra({ requiere_factura: true });
  const factura = facturas(servidor.db).guardar({
    id: 'f1',
    empresa_id: 'e1',
    venta_id: venta.id,
    sucursal_id: 's1',
    folio: 'F-00001',
    uuid_fiscal: 'ABCD',
    estado: 'vigente',
    fecha_emision: '2026-03-02T03:00:00.000Z',
    fecha_timbrado: '2026-03-02T03:00:05.000Z',
    fecha_cancelacion: null,
    motivo_cancelacion: null,
    uuid_sustitucion: null,
    moneda: 'MXN',
    subtotal: 100,
    descuento_total: 0,
    iva_total: 16,
    total: 116,
    forma_pago_sat: '01',
    a_credito: false,
    pdf_clave: null,
    receptor: {
      rfc: 'XAXX010101000',
      nombre: 'Peña & "Hijos"',
      regimen_fiscal: '616',
      codigo_postal: '06060',
      uso_cfdi: 'S01',
    },
    conceptos: Array.from({ length: 60 }, (_, i) => ({
      id: `c${i}`,
      descripcion: `Martillo de uña (${i})`,
      cantidad: 1,
      valor_unitario: 100,
      importe: 100,
      clave_prod_serv: '27111618',
      clave_unidad: 'H87',
      descuento: 0,
      iva_pct: 16,
      iva: 16,
    })),
  });
  return { ...servidor, venta, factura };
}

test('an invoice has its XML and a PDF that a browser opens without a session', async () => {
  const { pide, app, venta } = await conFactura();
  const xml = (await pide('GET', 'facturacion/f1/xml')).body;
  assert.match(xml, /Nombre="Peña &#38; &#34;Hijos&#34;"/);
  assert.match(xml, /UUID="ABCD"/);
  assert.match(xml, / Fecha="2026-03-01T21:00:00"/);

  assert.equal((await pide('GET', `facturacion/venta/${venta.id}`)).json().factura.pdf_url, null);
  const { pdf_url } = (await pide('POST', 'facturacion/f1/pdf/reintentar', {})).json();
  const pdf = await app.inject({ url: new URL(pdf_url).pathname });
  assert.equal(pdf.headers['content-type'], 'application/pdf');
  const documento = await getDocument({ data: new Uint8Array(pdf.rawPayload), verbosity: 0 }).promise;
  assert.ok(documento.numPages > 1);
  const { items } = await (await documento.getPage(1)).getTextContent();
  const texto = items.map((item) => ('str' in item ? item.str : '')).join('|');
  assert.match(texto, /01\/03\/2026/);
  assert.match(texto, /Peña & "Hijos"/);
  assert.match(texto, /Martillo de uña \(0\)/);
});

test('cancelling needs the substitute for reason 01 alone, and frees the sale', async () => {
  const { pide, venta } = await conFactura();
  await pide('PATCH', `ventas/${venta.id}/facturada`, { facturada: true });
  const cancela = (datos: object) => pide('POST', 'facturacion/f1/cancelar', datos);
  assert.equal((await cancela({ motivo: '01', uuid_sustitucion: ' ' })).statusCode, 400);
  assert.equal((await cancela({ motivo: '09' })).statusCode, 400);
  const { factura } = (await cancela({ motivo: '02', uuid_sustitucion: 'sobra' })).json();
  assert.deepEqual(
    [factura.estado, factura.motivo_cancelacion, factura.uuid_sustitucion],
    ['cancelada', '02', null],
  );
  assert.equal((await pide('GET', `ventas/${venta.id}`)).json().venta.facturada, false);
});
