import type { PlantillaInventario } from '../../core/referencias/catalogos.ts';
import type { CampoInventario, TipoCampoInventario } from './inventario.ts';

/** The field types with their icons, in the order in which they are offered. */
export const TIPOS_CAMPO_INVENTARIO: readonly { id: TipoCampoInventario; label: string; icon: string }[] = [
  { id: 'texto', label: 'Texto', icon: 'text_fields' },
  { id: 'numero', label: 'Número', icon: 'tag' },
  { id: 'moneda', label: 'Moneda', icon: 'attach_money' },
  { id: 'fecha', label: 'Fecha', icon: 'calendar_today' },
  { id: 'booleano', label: 'Sí / No', icon: 'toggle_on' },
  { id: 'lista', label: 'Lista', icon: 'list' },
];

/**
 * The fields with which every inventory begins. The whole system finds product values by these names, and their
 * order decides which field is read as the price, the stock and the name.
 */
export const CAMPOS_BASE_INVENTARIO: readonly Pick<
  CampoInventario,
  'id' | 'nombre' | 'tipo' | 'requerido'
>[] = [
  { id: 'base-imagen', nombre: 'Imagen', tipo: 'texto', requerido: false },
  { id: 'base-nombre', nombre: 'Nombre del producto', tipo: 'texto', requerido: true },
  { id: 'base-stock', nombre: 'Stock', tipo: 'numero', requerido: false },
  { id: 'base-precio', nombre: 'Precio de venta', tipo: 'moneda', requerido: false },
  { id: 'base-desc', nombre: 'Descripción', tipo: 'texto', requerido: false },
  { id: 'base-sku', nombre: 'SKU', tipo: 'texto', requerido: false },
  { id: 'base-unidad', nombre: 'Unidad de medida', tipo: 'lista', requerido: true },
  { id: 'base-cat', nombre: 'Categoría', tipo: 'texto', requerido: true },
  { id: 'base-cod', nombre: 'Código de barras', tipo: 'texto', requerido: false },
];

/** Used until, and unless, the server sends templates of its own. */
export const PLANTILLAS_INVENTARIO: readonly PlantillaInventario[] = [
  {
    id: 'pos-basico',
    nombre: 'POS Básico',
    icon: 'point_of_sale',
    descripcion: 'Solo los campos obligatorios, sin extras.',
    campos: [],
  },
  {
    id: 'retail',
    nombre: 'Tienda Retail',
    icon: 'storefront',
    descripcion: 'Agrega stock mínimo y proveedor para control avanzado.',
    campos: [
      { nombre: 'Stock mínimo', tipo: 'numero' },
      { nombre: 'Proveedor', tipo: 'texto' },
    ],
  },
  {
    id: 'restaurante',
    nombre: 'Restaurante / Café',
    icon: 'restaurant',
    descripcion: 'Agrega proveedor y control de caducidad.',
    campos: [
      { nombre: 'Proveedor', tipo: 'texto' },
      { nombre: 'Perecedero', tipo: 'booleano' },
    ],
  },
  {
    id: 'farmacia',
    nombre: 'Farmacia / Salud',
    icon: 'local_pharmacy',
    descripcion: 'Agrega lote, caducidad y control de receta.',
    campos: [
      { nombre: 'Lote', tipo: 'texto' },
      { nombre: 'Fecha de caducidad', tipo: 'fecha' },
      { nombre: 'Proveedor', tipo: 'texto' },
      { nombre: 'Requiere receta', tipo: 'booleano' },
    ],
  },
  {
    id: 'almacen',
    nombre: 'Almacén General',
    icon: 'warehouse',
    descripcion: 'Agrega stock mínimo, proveedor y ubicación física.',
    campos: [
      { nombre: 'Stock mínimo', tipo: 'numero' },
      { nombre: 'Proveedor', tipo: 'texto' },
      { nombre: 'Ubicación', tipo: 'texto' },
    ],
  },
];

export const tipoCampoIcon = (tipo: string): string =>
  TIPOS_CAMPO_INVENTARIO.find(({ id }) => id === tipo)?.icon ?? 'text_fields';
