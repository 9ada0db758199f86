import { calcularLinea } from './line-totals';
import { nuevaLineaServicio } from './linea-documento';
import type { LineaDocumento } from './linea-documento';

export type LineaDeDocumento = Pick<
  LineaDocumento,
  'tipo' | 'inventario_id' | 'nombre' | 'cantidad' | 'iva_pct'
> & {
  precio_unitario: number;
  descuento_pct?: number;
} & Partial<
    Record<'descripcion' | 'unidad' | 'clave_prod_serv' | 'clave_unidad' | 'imagen_url', string | null>
  >;

/** A stored line, to be written over: its price is the one agreed upon, and no stock limits it. */
export const lineaGuardada = (
  linea: LineaDeDocumento,
  moneda: string,
  conDescuento: boolean,
): LineaDocumento =>
  calcularLinea(
    {
      ...nuevaLineaServicio(0, moneda),
      tipo: linea.tipo,
      inventario_id: linea.inventario_id,
      nombre: linea.nombre,
      descripcion: linea.descripcion ?? '',
      unidad: linea.unidad ?? '',
      clave_prod_serv: linea.clave_prod_serv ?? '',
      clave_unidad: linea.clave_unidad ?? '',
      cantidad: linea.cantidad,
      precio_unitario: linea.precio_unitario,
      descuento_pct: linea.descuento_pct ?? 0,
      iva_pct: linea.iva_pct,
      _precio_original: linea.precio_unitario,
      _imagen: linea.imagen_url ?? null,
    },
    conDescuento,
  );
