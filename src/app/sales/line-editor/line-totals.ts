import { redondearCentavos } from '../../core/ui/monto.ts';
import { factorConversion } from '../../core/referencias/tipo-cambio.ts';
import type { TipoCambio } from '../../core/referencias/tipo-cambio.ts';
import type { LineaDocumento } from './linea-documento.ts';

/** What a line's amounts are computed from; stored lines and the editors' lines both have it. */
export type DatosLinea = Pick<LineaDocumento, 'cantidad' | 'precio_unitario' | 'descuento_pct' | 'iva_pct'>;
export type ImportesLinea = Pick<
  LineaDocumento,
  '_subtotal' | '_descuento_linea' | '_iva_linea' | '_total_linea'
>;

/** A copy of the line with its amounts. VAT is charged on the discounted base. */
export function calcularLinea<T extends DatosLinea>(linea: T, conDescuento: boolean): T & ImportesLinea {
  const _subtotal = redondearCentavos(linea.cantidad * (linea.precio_unitario ?? 0));
  const descuento = conDescuento ? Number(linea.descuento_pct) || 0 : 0;
  const _descuento_linea = redondearCentavos((_subtotal * descuento) / 100);
  const base = _subtotal - _descuento_linea;
  const _iva_linea = redondearCentavos((base * (linea.iva_pct ?? 0)) / 100);
  return {
    ...linea,
    _subtotal,
    _descuento_linea,
    _iva_linea,
    _total_linea: redondearCentavos(base + _iva_linea),
  };
}

/** Whether each of its figures says something certain: one that cannot be read must not be sold for another. */
export const esLegible = (linea: DatosLinea & ImportesLinea): boolean =>
  Number.isFinite(linea._total_linea) && !Number.isNaN(linea.descuento_pct);

const suma = (lineas: readonly ImportesLinea[], campo: keyof ImportesLinea): number =>
  lineas.reduce((total, linea) => total + linea[campo], 0);

export interface TotalesVenta {
  /** Before discounts. */
  subtotal: number;
  descuento: number;
  iva: number;
  total: number;
}

export function totalesVenta(lineas: readonly ImportesLinea[]): TotalesVenta {
  const subtotal = suma(lineas, '_subtotal');
  const descuento = suma(lineas, '_descuento_linea');
  const iva = suma(lineas, '_iva_linea');
  return {
    subtotal: redondearCentavos(subtotal),
    descuento: redondearCentavos(descuento),
    iva: redondearCentavos(iva),
    total: redondearCentavos(subtotal - descuento + iva),
  };
}

/**
 * The line in the document's new currency. Products are priced again from the price they had when picked, so that
 * changing back and forth loses nothing; services and products without a usable rate keep their price.
 */
export function cambiarMoneda(
  linea: LineaDocumento,
  tasas: readonly TipoCambio[],
  moneda: string,
): LineaDocumento {
  if (linea.tipo !== 'producto' || !linea._precio_original) return linea;
  const factor = factorConversion(tasas, linea._moneda_origen, moneda);
  const precio_unitario =
    factor === null ? linea.precio_unitario : redondearCentavos(linea._precio_original * factor);
  return calcularLinea({ ...linea, precio_unitario }, true);
}
