import type { CampoInventario } from './inventario.ts';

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

/** The name under which an inventory's products hold their stock; "Stock mínimo" is another matter. */
export const campoStock = (campos: readonly Campo[], valores: Record<string, unknown>): string =>
  campos.find(({ nombre }) => /stock|existencia/i.test(nombre) && !/m[ií]n/i.test(nombre))?.nombre ??
  Object.keys(valores).find((clave) => clave.toLowerCase() === 'stock') ??
  'stock';

/** Which field of an inventory holds what, found by name and type; the first that fits wins. */
export function camposProducto<C extends Campo>(campos: readonly C[]) {
  const primero = (patron: RegExp, menos?: C, entre = campos) =>
    entre.find((campo) => campo !== menos && patron.test(campo.nombre));

  const sinImagenes = campos.filter((campo) => !/imagen/i.test(campo.nombre));
  const textos = sinImagenes.filter((campo) => campo.tipo === 'texto');
  const nombre =
    primero(/nombre/i, undefined, sinImagenes) ?? primero(/producto/i, undefined, sinImagenes) ?? textos[0];
  const dinero = campos.filter((campo) => campo.tipo === 'moneda');
  const sku = primero(/sku/i);

  return {
    imagen: primero(/imagen/i),
    nombre,
    descripcion: primero(/descripci/i, nombre) ?? textos.find((campo) => campo !== nombre),
    precio:
      primero(/precio/i, undefined, dinero) ??
      dinero[0] ??
      campos.find((campo) => campo.tipo === 'numero' && /precio/i.test(campo.nombre)),
    sku,
    codigo_barras: primero(/c[oó]digo|barras|barcode/i, sku),
    unidad: primero(/unidad|unit/i),
    iva: primero(IVA),
  };
}

/** A row of any inventory as the selling screens use it. */
export function mapProductoVenta(fila: FilaProducto): ProductoVenta {
  const valores = fila.valores ?? {};
  const campos = camposProducto(fila.campos ?? []);
  const valor = (campo: Campo | undefined) => (campo ? valores[campo.nombre] : undefined);

  return {
    id: fila.id,
    nombre: String(valor(campos.nombre) ?? fila.inventario_nombre),
    descripcion: texto(valor(campos.descripcion)),
    sku: texto(valor(campos.sku)),
    codigo_barras: texto(valor(campos.codigo_barras)),
    precio_venta: numero(valor(campos.precio), 0),
    iva_pct: numero(valor(campos.iva), 16),
    unidad: texto(valor(campos.unidad)),
    stock: numero(valores[campoStock(fila.campos ?? [], valores)], 0),
    moneda: fila.inventario_moneda || 'MXN',
    inventario_nombre: fila.inventario_nombre,
    imagen: texto(valor(campos.imagen))?.trim() || null,
    es_favorito: fila.es_favorito === true,
    activo: fila.activo !== false,
  };
}

export type EstadoStock = 'ok' | 'bajo' | 'sin';

/** Stock at or below which a product without a minimum of its own is low. */
const MINIMO = 5;

/** Fields may be called anything, "constructor" included. */
export const valorDe = <T>(valores: Record<string, T>, nombre: string): T | undefined =>
  Object.hasOwn(valores, nombre) ? valores[nombre] : undefined;

/** A category field holds a list of names; a single text counts as one. */
export const categoriasDe = (valor: unknown): string[] =>
  Array.isArray(valor)
    ? valor.filter(Boolean).map(String)
    : typeof valor === 'string' && valor.trim()
      ? [valor.trim()]
      : [];

/** Reads the products of one inventory: its fields are looked up once, not for every product. */
export function lectorProductos<C extends Campo>(campos: readonly C[]) {
  const { nombre, sku, codigo_barras, precio, imagen } = camposProducto(campos);
  const stock = campoStock(campos, {});
  const categoria = campos.find((campo) => /categor/i.test(campo.nombre));
  type Valores = Record<string, unknown>;
  const de = (campo: C | undefined) => (valores: Valores) => campo && valorDe(valores, campo.nombre);
  const enTexto = (campo: C | undefined) => (valores: Valores) => texto(de(campo)(valores)) ?? '';

  return {
    campoStock: stock,
    categoria,
    precio: (valores: Valores) => numero(de(precio)(valores), 0),
    stock: (valores: Valores) => numero(valores[stock], 0),
    nombre: enTexto(nombre),
    sku: enTexto(sku),
    codigo: enTexto(codigo_barras),
    imagen: enTexto(imagen),
    categorias: (valores: Valores) => categoriasDe(de(categoria)(valores)),
    /** A product that keeps no stock never lacks any. */
    estado(valores: Valores): EstadoStock {
      const hay = Number(valores[stock] ?? -1);
      if (hay === 0) return 'sin';
      return hay > 0 && hay <= Number(valores['Stock mínimo'] ?? MINIMO) ? 'bajo' : 'ok';
    },
  };
}
