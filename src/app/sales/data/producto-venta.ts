import type { CampoInventario } from '../../inventory/data/inventario.ts';

/** A product as the selling screens use it. */
export interface ProductoVenta {
  /** Becomes `inventario_id` of a document line. */
  id: string;
  nombre: string;
  descripcion: string | null;
  sku: string | null;
  codigo_barras: string | null;
  precio_venta: number;
  iva_pct: number;
  unidad: string | null;
  stock: number;
  moneda: string;
  inventario_nombre: string;
  imagen: string | null;
  es_favorito: boolean;
  activo: boolean;
}

type Campo = Pick<CampoInventario, 'nombre' | 'tipo'>;

/** A product as the server lists it for selling: the values under the names that its inventory gives the fields. */
export interface FilaProducto {
  id: string;
  campos?: Campo[];
  valores?: Record<string, unknown>;
  inventario_nombre: string;
  inventario_moneda?: string | null;
  es_favorito?: boolean;
  activo?: boolean;
}

const IVA = /(?<![\p{L}\d])iva(?![\p{L}\d])/iu;

const texto = (valor: unknown): string | null =>
  valor === null || valor === undefined || valor === '' ? null : String(valor);

function numero(valor: unknown, ausente: number): number {
  const n = valor === null || valor === undefined ? NaN : Number(valor);
  return Number.isNaN(n) ? ausente : n;
}

/** The name under which an inventory's products hold their stock. */
export const campoStock = (campos: readonly Campo[], valores: Record<string, unknown>): string =>
  campos.find(({ nombre }) => /stock|existencia/i.test(nombre))?.nombre ??
  Object.keys(valores).find((clave) => clave.toLowerCase() === 'stock') ??
  'stock';

/** Finds by name and type which field of an inventory holds what; the first that fits wins. */
export function mapProductoVenta(fila: FilaProducto): ProductoVenta {
  const campos = fila.campos ?? [];
  const valores = fila.valores ?? {};
  const primero = (patron: RegExp, menos?: Campo, entre = campos) =>
    entre.find((campo) => campo !== menos && patron.test(campo.nombre));
  const valor = (campo: Campo | undefined) => (campo ? valores[campo.nombre] : undefined);

  const imagen = primero(/imagen/i);
  const sinImagenes = campos.filter((campo) => !/imagen/i.test(campo.nombre));
  const textos = sinImagenes.filter((campo) => campo.tipo === 'texto');
  const nombre =
    primero(/nombre/i, undefined, sinImagenes) ?? primero(/producto/i, undefined, sinImagenes) ?? textos[0];
  const descripcion = primero(/descripci/i, nombre) ?? textos.find((campo) => campo !== nombre);

  const dinero = campos.filter((campo) => campo.tipo === 'moneda');
  const precio =
    primero(/precio/i, undefined, dinero) ??
    dinero[0] ??
    campos.find((campo) => campo.tipo === 'numero' && /precio/i.test(campo.nombre));

  const sku = primero(/sku/i);
  const codigo = primero(/c[oó]digo|barras|barcode/i, sku);

  return {
    id: fila.id,
    nombre: String(valor(nombre) ?? fila.inventario_nombre),
    descripcion: texto(valor(descripcion)),
    sku: texto(valor(sku)),
    codigo_barras: texto(valor(codigo)),
    precio_venta: numero(valor(precio), 0),
    iva_pct: numero(valor(primero(IVA)), 16),
    unidad: texto(valor(primero(/unidad|unit/i))),
    stock: numero(valores[campoStock(campos, valores)], 0),
    moneda: fila.inventario_moneda || 'MXN',
    inventario_nombre: fila.inventario_nombre,
    imagen: texto(valor(imagen))?.trim() || null,
    es_favorito: fila.es_favorito === true,
    activo: fila.activo !== false,
  };
}
