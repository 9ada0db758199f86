export type EstadoTraspaso = 'borrador' | 'confirmado' | 'cancelado';

export type EstadoLineaTraspaso =
  'nueva' | 'lista' | 'pendiente' | 'con_diferencias' | 'cancelada' | 'confirmada';

/** How the user resolves a line whose product looks different in the destination. */
export type AccionResolverLinea = 'aceptar_cambios' | 'crear_nuevo' | 'cancelar';

/** Stock on its way from one inventory to another; nothing moves before it is confirmed. */
export interface Traspaso {
  id: string;
  folio: string;
  estado: EstadoTraspaso;
  inventario_origen_id: string;
  inventario_destino_id: string;
  inventario_origen_nombre: string;
  inventario_destino_nombre: string;
  created_at: string;
}

export interface DiferenciaCampo {
  etiqueta: string;
  valor_origen: string | null;
  valor_destino: string | null;
}

export interface LineaTraspaso {
  id: string;
  producto_origen_id: string;
  cantidad: number;
  estado: EstadoLineaTraspaso;
  /** The product's values when the transfer was created. */
  snapshot_origen: Record<string, unknown>;
  diferencias?: DiferenciaCampo[];
}

export interface TraspasoConLineas {
  traspaso: Traspaso;
  lineas: LineaTraspaso[];
}

export interface NuevoTraspaso {
  inventario_origen_id: string;
  inventario_destino_id: string;
  lineas: Pick<LineaTraspaso, 'producto_origen_id' | 'cantidad'>[];
}
