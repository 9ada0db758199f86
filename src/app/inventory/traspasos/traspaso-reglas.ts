/*
 * Keeps the rules of transfers as plain functions, without Angular, for the stores, components and
 * pipe to share. They turn a product into a draft line, name it, judge its quantity and count
 * lines by state.
 */
import type { Inventario, ProductoInventario } from '../data/inventario.ts';
import type { EstadoLineaTraspaso, LineaTraspaso } from '../data/traspaso.ts';

/** An inventory with its branch, as both transfers and adjustments offer it. */
export interface OpcionInventarioTraspaso {
  inv: Inventario;
  sucursalNombre: string;
}

export const nombreInventario = ({ inv, sucursalNombre }: OpcionInventarioTraspaso): string =>
  `${inv.nombre} (${sucursalNombre})`;

/** A product on its way into a new transfer. */
export interface LineaBorradorTraspaso {
  producto_origen_id: string;
  nombre: string;
  sku: string;
  imagenUrl: string | null;
  stockDisponible: number;
  /** Null while its field is empty or cannot be read. */
  cantidad: number | null;
}

type Valores = ProductoInventario['valores'];

/**
 * Null and undefined become empty text, but 0 becomes "0" and so counts as a value.
 */
const texto = (valor: unknown): string => (valor == null ? '' : String(valor).trim());
/**
 * Takes the first that is not blank. A name of two spaces with the SKU " A1 " gives "A1"; with
 * both blank, `sinNombre` is used.
 */
export const nombreArticulo = (valores: Valores, sinNombre: string): string =>
  texto(valores['Nombre del producto']) || texto(valores['SKU']) || sinNombre;

export function lineaBorrador({ id, valores }: ProductoInventario, sinNombre: string): LineaBorradorTraspaso {
  // A missing or non-numeric stock makes 0 rather than NaN, which would fail every later
  // comparison.
  const stockDisponible = Number(valores['Stock']) || 0;
  // The suggested quantity never exceeds the stock: 12 in stock suggests 1, 0.5 suggests 0.5, and
  // 0 or less suggests 0.
  return {
    producto_origen_id: id,
    nombre: nombreArticulo(valores, sinNombre),
    sku: texto(valores['SKU']),
    imagenUrl: texto(valores['Imagen']) || null,
    stockDisponible,
    cantidad: stockDisponible > 0 ? Math.min(1, stockDisponible) : 0,
  };
}

export const cantidadValida = ({ cantidad, stockDisponible }: LineaBorradorTraspaso): boolean =>
  cantidad !== null && cantidad > 0 && cantidad <= stockDisponible;

const LISTAS: EstadoLineaTraspaso[] = ['lista', 'nueva'];

/**
 * Pending is whatever remains, so a state not named here counts as pending and holds back
 * confirmation. Five lines, two of them ready and one cancelled, leave 2 pending.
 */
export function resumenLineas(lineas: readonly Pick<LineaTraspaso, 'estado'>[]) {
  const cancelled = lineas.filter(({ estado }) => estado === 'cancelada').length;
  const ready = lineas.filter(({ estado }) => LISTAS.includes(estado)).length;
  return { ready, cancelled, pending: lineas.length - ready - cancelled };
}
