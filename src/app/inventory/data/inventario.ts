import type { TipoCampoInventario } from '../../core/referencias/catalogos.ts';

export type { TipoCampoInventario };

/** How an inventory's online catalogue sells. */
export type NivelFunnel = 'solo_whatsapp' | 'carrito_cotizacion' | 'funnel_completo';

/** One product list of a branch, with a field schema of its own. */
export interface Inventario {
  id: string;
  sucursal_id: string;
  nombre: string;
  descripcion?: string;
  direccion?: string;
  /** Currency of the product prices. */
  moneda: string;
  publicar_internet: boolean;
  nivel_funnel?: NivelFunnel;
  numero_whatsapp_id?: string | null;
  activo: boolean;
  created_at: string;
  productos_count?: number;
  campos: CampoInventario[];
}

export interface CampoInventario {
  id: string;
  /** Also the key of the field's value in every product. */
  nombre: string;
  tipo: TipoCampoInventario;
  requerido: boolean;
  es_base: boolean;
  visible_online: boolean;
  orden: number;
  /** Catalogue whose records are the options of a `lista` field. */
  catalogo_relacionado_id: string | null;
  catalogo_codigo?: string | null;
  catalogo_relacionado_campo_texto: string | null;
}

export interface CategoriaInventario {
  id: string;
  nombre: string;
}

/** A product has no fixed columns: its values are found by field name. */
export interface ProductoInventario {
  id: string;
  valores: Record<string, unknown>;
  /** For fields linked to a catalogue, the id of the chosen record. */
  valores_ids?: Record<string, string>;
  /** Absent counts as active. */
  activo?: boolean;
}

export type TipoMovimiento = 'venta' | 'compra' | 'devolucion' | 'ajuste' | 'traspaso';

export interface MovimientoInventario {
  id: string;
  tipo: TipoMovimiento;
  direccion: 'entrada' | 'salida';
  cantidad: number;
  valor: number;
  moneda: string;
  created_at: string;
  /** For sales: whether it is paid. */
  pagada?: boolean;
}

/** A row of the stock-adjustment list. */
export interface ProductoAjuste {
  id: string;
  nombre: string;
  stock: number;
  vendidos: number;
}

/** What an inventory is created with; `campos` in their order. */
export interface NuevoInventario {
  sucursal_id: string;
  nombre: string;
  descripcion?: string;
  direccion?: string;
  moneda: string;
  publicar_internet: boolean;
  campos: Omit<CampoInventario, 'id' | 'catalogo_codigo'>[];
}

/** Only the keys to change; `campos_visibles_online` holds the ids of the fields shown online. */
export type CambiosInventario = Partial<
  Pick<
    Inventario,
    | 'nombre'
    | 'descripcion'
    | 'direccion'
    | 'moneda'
    | 'publicar_internet'
    | 'nivel_funnel'
    | 'numero_whatsapp_id'
  >
> & { campos_visibles_online?: string[] };

/** Data of a product outside its inventory's fields; always written whole. */
export interface DatosExtraProducto {
  clave_prod_serv: string;
  clave_unidad?: string;
  /** Stock at or below which buying is recommended; 0 sets no threshold. */
  stock_minimo: number;
}
