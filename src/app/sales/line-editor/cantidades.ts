import { esUnidadEntera } from '../../core/referencias/catalogos.ts';
import type { UnidadMedida } from '../../core/referencias/catalogos.ts';
import { redondearCentavos } from '../../core/ui/monto.ts';
import type { LineaDocumento } from './linea-documento.ts';
import { calcularLinea } from './line-totals.ts';

/** The lines after a change, or the stock that stands in its way. */
export interface Cambio {
  lineas: LineaDocumento[];
  /** Set when fewer were wanted than there are: how many there are. */
  soloHay?: number;
}

/** How many of a product the document holds, leaving out the line at `excepto`. */
function cantidadEnLineas(lineas: readonly LineaDocumento[], productoId: string, excepto = -1): number {
  const cantidad = lineas.reduce(
    (suma, linea, i) => (linea.inventario_id === productoId && i !== excepto ? suma + linea.cantidad : suma),
    0,
  );
  return redondearCentavos(cantidad);
}

/** The stock that limits a line; null for services and for lines of a stored document. */
export const stockDe = (linea: LineaDocumento): number | null =>
  linea.tipo === 'producto' && linea.inventario_id ? linea._stock : null;

/** One more or one less; a line that falls to nothing is removed. `stock` null sets no limit. */
export function ajustarCantidad(
  lineas: LineaDocumento[],
  indice: number,
  paso: 1 | -1,
  stock: number | null,
  conDescuento: boolean,
): Cambio {
  const linea = lineas[indice]!;
  const cantidad = redondearCentavos(linea.cantidad + paso);
  if (cantidad <= 0) return { lineas: lineas.toSpliced(indice, 1) };
  const otras = cantidadEnLineas(lineas, linea.inventario_id ?? '', indice);
  if (paso > 0 && stock !== null && otras + cantidad > stock) return { lineas, soloHay: stock };
  return { lineas: lineas.with(indice, calcularLinea({ ...linea, cantidad }, conDescuento)) };
}

/** Brings a changed line back within its unit (whole pieces) and its stock, and computes its amounts. */
export function recalcularLinea(
  lineas: LineaDocumento[],
  indice: number,
  stock: number | null,
  conDescuento: boolean,
  unidades: readonly UnidadMedida[],
): Cambio {
  const linea = lineas[indice]!;
  let { cantidad } = linea;
  if (!Number.isInteger(cantidad) && esUnidadEntera(unidades, linea.unidad))
    cantidad = Math.max(1, Math.round(cantidad));
  let soloHay: number | undefined;
  if (stock !== null) {
    const otras = cantidadEnLineas(lineas, linea.inventario_id ?? '', indice);
    const permitida = Math.max(0, redondearCentavos(stock - otras));
    if (cantidad > permitida) [cantidad, soloHay] = [permitida, stock];
  }
  return { lineas: lineas.with(indice, calcularLinea({ ...linea, cantidad }, conDescuento)), soloHay };
}
