import { factorConversion, monedasConTasa } from '../../../core/referencias/tipo-cambio.ts';
import type { TipoCambio } from '../../../core/referencias/tipo-cambio.ts';
import { formatFecha } from '../../../core/ui/formatos.ts';
import type { lectorProductos } from '../../data/campos-producto.ts';
import type { CampoInventario, ProductoInventario } from '../../data/inventario.ts';

type Lector = ReturnType<typeof lectorProductos>;

export function statsProductos(productos: readonly ProductoInventario[], leer: Lector) {
  let [sinStock, stockBajo, valorTotal] = [0, 0, 0];
  for (const { valores } of productos) {
    const estado = leer.estado(valores);
    if (estado === 'sin') sinStock += 1;
    if (estado === 'bajo') stockBajo += 1;
    valorTotal += leer.precio(valores) * leer.stock(valores);
  }
  return { total: productos.length, sinStock, stockBajo, valorTotal };
}

/** A list that was read a while ago, with what has been saved and deleted (null) since; new products come first. */
export function conCambios(
  lista: readonly ProductoInventario[],
  cambios: ReadonlyMap<string, ProductoInventario | null>,
): ProductoInventario[] {
  const conocidos = new Set(lista.map(({ id }) => id));
  const nuevos = [...cambios.values()].filter((uno) => uno && !conocidos.has(uno.id)).reverse();
  const alDia = lista.map((uno) => (cambios.has(uno.id) ? cambios.get(uno.id) : uno));
  return [...nuevos, ...alDia].filter((uno) => !!uno);
}

/** The currencies in which an inventory's prices can be shown, its own first. */
export const monedasDisponibles = (tasas: readonly TipoCambio[], propia: string): string[] => [
  propia,
  ...monedasConTasa(
    tasas.filter((tasa) => tasa.moneda_orig === propia || tasa.moneda_dest === propia),
    propia,
  ),
];

const formatos = new Map<string, Intl.NumberFormat>();

/** "$2,690", "USD 8.63": prices of a list, without cents that are nought. */
export function formatPrecio(valor: unknown, moneda: string): string {
  const monto = valor === '' || valor == null ? NaN : Number(valor);
  if (Number.isNaN(monto)) return '—';
  let formato = formatos.get(moneda);
  if (!formato) {
    formato = new Intl.NumberFormat('es-MX', {
      style: 'currency',
      currency: moneda,
      minimumFractionDigits: 0,
    });
    formatos.set(moneda, formato);
  }
  return formato.format(monto);
}

/** Shows prices in another currency; without a rate they stay as they are, under their own sign. */
export function enMoneda(tasas: readonly TipoCambio[], propia: string, vista: string) {
  const factor = factorConversion(tasas, propia, vista);
  return (valor: unknown): string =>
    factor === null || valor == null || valor === ''
      ? formatPrecio(valor, propia)
      : formatPrecio(Number(valor) * factor, vista);
}

/** A value as the table shows it, where its field has no look of its own. */
export function formatValue(valor: unknown, tipo: CampoInventario['tipo']): string {
  if (valor == null || valor === '') return '—';
  return tipo === 'fecha' ? formatFecha(String(valor)) : String(valor);
}

/** Every field and every product, whatever the table shows. */
export const filasCsv = (
  campos: readonly CampoInventario[],
  productos: readonly ProductoInventario[],
): unknown[][] => [
  campos.map(({ nombre }) => nombre),
  ...productos.map(({ valores }) =>
    campos.map(({ nombre }) => {
      const valor = valores[nombre];
      return Array.isArray(valor) ? valor.join(',') : valor;
    }),
  ),
];
