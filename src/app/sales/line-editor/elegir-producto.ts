import type { ProductoVenta } from '../../inventory/data/campos-producto.ts';
import { ajustarCantidad } from './cantidades.ts';
import type { LineaDocumento } from './linea-documento.ts';
import { calcularLinea } from './line-totals.ts';

export interface ReglasEleccion {
  /** Unit price in the document's currency. */
  precio: number;
  iva_pct: number;
  conDescuento: boolean;
  limitarStock: boolean;
}

export type Negativa = 'deshabilitado' | 'sin-stock' | 'solo-hay';

export function lineaDeProducto(producto: ProductoVenta, reglas: ReglasEleccion): LineaDocumento {
  return calcularLinea(
    {
      tipo: 'producto',
      inventario_id: producto.id,
      nombre: producto.nombre,
      descripcion: producto.descripcion ?? '',
      unidad: producto.unidad ?? '',
      clave_prod_serv: '',
      clave_unidad: '',
      cantidad: 1,
      precio_unitario: reglas.precio,
      descuento_pct: 0,
      iva_pct: reglas.iva_pct,
      _moneda_origen: producto.moneda,
      _precio_original: producto.precio_venta,
      _sku: producto.sku,
      _codigo_barras: producto.codigo_barras,
      _stock: producto.stock,
      _imagen: producto.imagen,
    },
    reglas.conDescuento,
  );
}

/** The lines with one more or one less of a product, or why there cannot be one more. */
export function elegirProducto(
  lineas: LineaDocumento[],
  producto: ProductoVenta,
  paso: 1 | -1,
  reglas: ReglasEleccion,
): LineaDocumento[] | Negativa {
  if (paso > 0 && !producto.activo) return 'deshabilitado';
  const stock = reglas.limitarStock ? producto.stock : null;
  const indice = lineas.findIndex((linea) => linea.inventario_id === producto.id);
  if (indice >= 0) {
    const cambio = ajustarCantidad(lineas, indice, paso, stock, reglas.conDescuento);
    return cambio.soloHay === undefined ? cambio.lineas : 'solo-hay';
  }
  if (paso < 0) return lineas;
  if (stock !== null && stock < 1) return 'sin-stock';
  return [...lineas, lineaDeProducto(producto, reglas)];
}
