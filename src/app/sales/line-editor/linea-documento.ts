export type TipoLinea = 'producto' | 'servicio';

/**
 * The editable line of sales, quotes and purchase orders. Members that begin with "_" stay on the client; the four
 * amounts always belong to the current quantity, price, discount and VAT rate, which `calcularLinea` sees to.
 */
export interface LineaDocumento {
  tipo: TipoLinea;
  /** Id of the product; null for a service. */
  inventario_id: string | null;
  nombre: string;
  descripcion: string;
  unidad: string;
  clave_prod_serv: string;
  clave_unidad: string;
  cantidad: number;
  /** NaN while its field says nothing certain: the document then cannot be saved. So in the next two. */
  precio_unitario: number | null;
  /** Null while its field is empty: it counts, and goes out, as 0. */
  descuento_pct: number | null;
  iva_pct: number | null;
  _subtotal: number;
  _descuento_linea: number;
  _iva_linea: number;
  _total_linea: number;
  _moneda_origen: string;
  /** The product's own price, from which the line is priced again when the document changes its currency. */
  _precio_original: number;
  _sku: string | null;
  _codigo_barras: string | null;
  /** Stock when the product was picked; null sets no limit. */
  _stock: number | null;
  _imagen: string | null;
}

export function nuevaLineaServicio(iva_pct: number, moneda = 'MXN'): LineaDocumento {
  return {
    tipo: 'servicio',
    inventario_id: null,
    nombre: '',
    descripcion: '',
    unidad: '',
    clave_prod_serv: '',
    clave_unidad: '',
    cantidad: 1,
    precio_unitario: 0,
    descuento_pct: 0,
    iva_pct,
    _subtotal: 0,
    _descuento_linea: 0,
    _iva_linea: 0,
    _total_linea: 0,
    _moneda_origen: moneda,
    _precio_original: 0,
    _sku: null,
    _codigo_barras: null,
    _stock: null,
    _imagen: null,
  };
}

/** What every editor sends of a line: nothing that stays on the client, empty texts left out. */
export const lineaParaEnviar = (linea: LineaDocumento) => ({
  tipo: linea.tipo,
  inventario_id: linea.inventario_id,
  nombre: linea.nombre,
  descripcion: linea.descripcion || undefined,
  unidad: linea.unidad || undefined,
  clave_prod_serv: linea.clave_prod_serv || undefined,
  clave_unidad: linea.clave_unidad || undefined,
  cantidad: linea.cantidad,
  precio_unitario: linea.precio_unitario ?? 0,
  descuento_pct: linea.descuento_pct ?? 0,
  iva_pct: linea.iva_pct ?? 0,
});
