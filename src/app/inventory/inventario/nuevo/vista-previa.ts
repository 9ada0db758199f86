/*
 * Supplies invented cell texts for the preview. A field's name, trimmed and in lower case, is
 * looked up first, and its type decides when the name is unknown; a row beyond the samples gives a
 * dash.
 */
import type { TipoCampoInventario } from '../../data/inventario.ts';

/**
 * The four lists run in parallel: position 1 is the Laptop Stand Pro, in Office, at $45.00,
 * 'Ergonomic aluminum'. Reordering one means reordering all.
 */
const categorias = ['Accessories', 'Office', 'Peripherals', 'Accessories', 'Lighting'];
const precios = ['$12.99', '$45.00', '$29.99', '$18.50', '$55.00'];
const nombres = ['USB-C Cable 2m', 'Laptop Stand Pro', 'Wireless Mouse', 'HDMI Adapter', 'Monitor Light Bar'];
const descripciones = [
  'High-speed charging',
  'Ergonomic aluminum',
  'Silent click design',
  '4K compatible',
  'RGB adjustable',
];

/**
 * Keys must be in lower case, and accented and plain spellings both stand here because the lookup
 * keeps accents. The whole name has to match: 'Precio de venta' isn't 'precio' and takes the
 * samples of its type.
 */
const PREVIEW_BY_NAME = new Map([
  ['nombre', nombres],
  ['name', nombres],
  ['sku', ['SKU-001', 'SKU-002', 'SKU-003', 'SKU-004', 'SKU-005']],
  ['precio', precios],
  ['price', precios],
  ['stock', ['150', '32', '0', '87', '14']],
  ['categoría', categorias],
  ['categoria', categorias],
  ['category', categorias],
  ['descripción', descripciones],
  ['descripcion', descripciones],
  ['description', descripciones],
  ['unidad de medida', ['Pieza', 'Kilogramo', 'Litro', 'Caja', 'Paquete']],
]);
const PREVIEW_BY_TIPO: Record<TipoCampoInventario, string[]> = {
  texto: ['Sample A', 'Sample B', 'Sample C', 'Sample D', 'Sample E'],
  numero: ['42', '17', '8', '256', '33'],
  moneda: ['$24.99', '$9.99', '$149.00', '$34.50', '$7.25'],
  fecha: ['Jan 15, 2025', 'Feb 3, 2025', 'Mar 10, 2025', 'Jan 28, 2025', 'Apr 2, 2025'],
  booleano: ['Yes', 'Yes', 'No', 'Yes', 'No'],
  lista: ['Option A', 'Option B', 'Option A', 'Option C', 'Option B'],
};

/** What a field might hold in one of the five sample rows. */
export const previewCellValue = (
  campo: { nombre: string; tipo: TipoCampoInventario },
  fila: number,
): string =>
  (PREVIEW_BY_NAME.get(campo.nombre.trim().toLowerCase()) ?? PREVIEW_BY_TIPO[campo.tipo])[fila] ?? '—';
