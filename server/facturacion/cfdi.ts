import type { Empresa } from '../../src/app/core/empresa/empresa.ts';
import { horaLocal } from '../fechas.ts';
import type { FacturaGuardada } from './factura.datos.ts';

type Atributos = Record<string, string | number | null | undefined>;

const escapar = (valor: string | number) =>
  String(valor)
    .replace(/[&<>"]/g, (signo) => `&#${signo.charCodeAt(0)};`)
    // Control characters are not allowed in XML, not even escaped.
    .replace(/[\0-\x08\x0b\x0c\x0e-\x1f]/g, '');

function nodo(nombre: string, atributos: Atributos, ...hijos: string[]): string {
  const texto = Object.entries(atributos)
    .filter(([, valor]) => valor !== null && valor !== undefined && valor !== '')
    .map(([clave, valor]) => ` ${clave}="${escapar(valor!)}"`)
    .join('');
  return hijos.length ? `<${nombre}${texto}>${hijos.join('')}</${nombre}>` : `<${nombre}${texto}/>`;
}

const importe = (monto: number) => monto.toFixed(2);

const traslado = (tasa: number, base: number, iva: number) =>
  nodo('cfdi:Traslado', {
    Base: importe(base),
    Impuesto: '002',
    TipoFactor: 'Tasa',
    TasaOCuota: (tasa / 100).toFixed(6),
    Importe: importe(iva),
  });

const nodoConcepto = (concepto: FacturaGuardada['conceptos'][number]) =>
  nodo(
    'cfdi:Concepto',
    {
      ClaveProdServ: concepto.clave_prod_serv,
      Cantidad: concepto.cantidad,
      ClaveUnidad: concepto.clave_unidad,
      Descripcion: concepto.descripcion,
      ValorUnitario: importe(concepto.valor_unitario),
      Importe: importe(concepto.importe),
      Descuento: concepto.descuento ? importe(concepto.descuento) : null,
      ObjetoImp: '02',
    },
    nodo(
      'cfdi:Impuestos',
      {},
      nodo(
        'cfdi:Traslados',
        {},
        traslado(concepto.iva_pct, concepto.importe - concepto.descuento, concepto.iva),
      ),
    ),
  );

/** The invoice as a CFDI 4.0 document, dated by the clock of the branch that issued it. */
export function xmlCfdi(factura: FacturaGuardada, empresa: Empresa | undefined, zona?: string): string {
  const { conceptos, receptor } = factura;
  const traslados = new Map<number, { base: number; iva: number }>();
  for (const { iva_pct, importe: bruto, descuento, iva } of conceptos) {
    const suma = traslados.get(iva_pct) ?? { base: 0, iva: 0 };
    traslados.set(iva_pct, { base: suma.base + bruto - descuento, iva: suma.iva + iva });
  }

  const comprobante = nodo(
    'cfdi:Comprobante',
    {
      'xmlns:cfdi': 'http://www.sat.gob.mx/cfd/4',
      'xmlns:tfd': 'http://www.sat.gob.mx/TimbreFiscalDigital',
      Version: '4.0',
      Folio: factura.folio,
      Fecha: horaLocal(factura.fecha_emision, zona),
      FormaPago: factura.a_credito ? '99' : factura.forma_pago_sat,
      MetodoPago: factura.a_credito ? 'PPD' : 'PUE',
      SubTotal: importe(factura.subtotal),
      Descuento: factura.descuento_total ? importe(factura.descuento_total) : null,
      Moneda: factura.moneda,
      Total: importe(factura.total),
      TipoDeComprobante: 'I',
      Exportacion: '01',
      LugarExpedicion: empresa?.codigo_postal,
    },
    nodo('cfdi:Emisor', {
      Rfc: empresa?.rfc,
      Nombre: empresa?.razon_social ?? empresa?.nombre,
      RegimenFiscal: empresa?.regimen_fiscal,
    }),
    nodo('cfdi:Receptor', {
      Rfc: receptor.rfc,
      Nombre: receptor.nombre,
      DomicilioFiscalReceptor: receptor.codigo_postal,
      RegimenFiscalReceptor: receptor.regimen_fiscal,
      UsoCFDI: receptor.uso_cfdi,
    }),
    nodo('cfdi:Conceptos', {}, ...conceptos.map(nodoConcepto)),
    nodo(
      'cfdi:Impuestos',
      { TotalImpuestosTrasladados: importe(factura.iva_total) },
      nodo('cfdi:Traslados', {}, ...[...traslados].map(([tasa, { base, iva }]) => traslado(tasa, base, iva))),
    ),
    ...(factura.uuid_fiscal
      ? [
          nodo(
            'cfdi:Complemento',
            {},
            nodo('tfd:TimbreFiscalDigital', {
              Version: '1.1',
              UUID: factura.uuid_fiscal,
              FechaTimbrado: factura.fecha_timbrado && horaLocal(factura.fecha_timbrado, zona),
            }),
          ),
        ]
      : []),
  );
  return `<?xml version="1.0" encoding="UTF-8"?>\n${comprobante}\n`;
}
