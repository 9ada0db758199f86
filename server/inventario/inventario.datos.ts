import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { DocumentoAdjunto } from '../../src/app/core/referencias/documento-adjunto.ts';
import { mapProductoVenta } from '../../src/app/inventory/data/campos-producto.ts';
import type {
  CategoriaInventario,
  Inventario,
  MovimientoInventario,
  ProductoInventario,
} from '../../src/app/inventory/data/inventario.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { existente } from '../http/rechazo.ts';
import type { ParteDeLote } from '../lotes/lotes.rules.ts';
import { visible } from '../sucursal/sucursal.rules.ts';
import { igualable, plegar } from '../texto.ts';

export type InventarioGuardado = Omit<Inventario, 'productos_count'> & Registro;

export interface ProductoGuardado extends ProductoInventario, Registro {
  inventario_id: string;
  activo: boolean;
  created_at: string;
  clave_prod_serv: string;
  clave_unidad: string;
  stock_minimo: number;
  /** Its stock is divided into lots. */
  usa_lotes?: boolean;
  /** How many sales it was in: often sold products are offered first. */
  veces_usado: number;
  /** Name, SKU and barcode, folded, each between line ends. */
  busqueda: string;
}

export interface MovimientoGuardado extends Omit<MovimientoInventario, 'pagada'>, Registro {
  producto_id: string;
  inventario_id: string;
  /** The sale, order, transfer… that moved the stock; none for an adjustment by hand. */
  documento_id: string | null;
  /** What went out of or into each lot. */
  lotes?: ParteDeLote[];
}

export type CategoriaGuardada = CategoriaInventario & Registro & { inventario_id: string };

/** A picture or document filed with a product; its id is the file's key. */
export type ArchivoProducto = DocumentoAdjunto & Registro & { producto_id: string; inventario_id: string };

/** A product that one user marked: his own favourites come first. */
export type Favorito = Registro & { usuario_id: string; producto_id: string };

export const inventarios = (db: DatabaseSync) =>
  new Coleccion<InventarioGuardado>(db, 'inventarios', ['sucursal_id']);
export const productos = (db: DatabaseSync) =>
  new Coleccion<ProductoGuardado>(db, 'productos', ['inventario_id', 'activo', 'veces_usado', 'busqueda']);
export const movimientosInventario = (db: DatabaseSync) =>
  new Coleccion<MovimientoGuardado>(db, 'movimientos_inventario', [
    ['producto_id', 'created_at', 'tipo', 'cantidad'],
    // All that the sales of an inventory are summed up from.
    ['inventario_id', 'created_at', 'tipo', 'producto_id', 'cantidad', 'valor', 'moneda', 'documento_id'],
    ['documento_id', 'producto_id'],
  ]);
export const categoriasInventario = (db: DatabaseSync) =>
  new Coleccion<CategoriaGuardada>(db, 'categorias_inventario', ['inventario_id']);
export const archivosProducto = (db: DatabaseSync) =>
  new Coleccion<ArchivoProducto>(db, 'archivos_producto', ['producto_id', 'inventario_id']);
export const favoritos = (db: DatabaseSync) => new Coleccion<Favorito>(db, 'favoritos', ['usuario_id']);

export const inventarioDe = (db: DatabaseSync, usuario: UsuarioGuardado, id: string): InventarioGuardado =>
  existente(visible(usuario, inventarios(db).de(usuario.empresa_id, id)), 'No encontramos ese inventario');

export function productoDe(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  { id, producto_id }: { id: string; producto_id: string },
) {
  const inventario = inventarioDe(db, usuario, id);
  const producto = productos(db).de(usuario.empresa_id, producto_id);
  return {
    inventario,
    producto: existente(
      producto?.inventario_id === id ? producto : undefined,
      'No encontramos ese producto.',
    ),
  };
}

/** Products name their categories by text: those that the inventory doesn't know yet become its own. */
export function asegurarCategorias(
  db: DatabaseSync,
  { id: inventario_id, empresa_id, campos }: InventarioGuardado,
  ...productos: Record<string, unknown>[]
): void {
  const campo = campos.find(({ nombre }) => /categor/i.test(nombre));
  if (!campo) return;
  const tabla = categoriasInventario(db);
  const conocidas = new Set(
    tabla.lista(empresa_id, { donde: { inventario_id } }).map(({ nombre }) => igualable(nombre)),
  );
  for (const nombre of productos.flatMap((valores) => valores[campo.nombre] ?? []).map(String)) {
    if (!nombre || conocidas.has(igualable(nombre))) continue;
    conocidas.add(igualable(nombre));
    tabla.guardar({ id: randomUUID(), empresa_id, inventario_id, nombre });
  }
}

/** The product as the selling screens list it. */
export const filaProducto = (inventario: InventarioGuardado, producto: ProductoGuardado) => ({
  id: producto.id,
  campos: inventario.campos.map(({ nombre, tipo }) => ({ nombre, tipo })),
  valores: producto.valores,
  inventario_nombre: inventario.nombre,
  inventario_moneda: inventario.moneda,
  veces_usado: producto.veces_usado,
  activo: producto.activo,
});

/** Stores a product with what it is found by; every change of its values goes through here. */
export function guardarProducto(
  db: DatabaseSync,
  inventario: InventarioGuardado,
  producto: Omit<ProductoGuardado, 'busqueda'>,
): ProductoGuardado {
  const completo = { ...producto, busqueda: '' };
  const { nombre, sku, codigo_barras } = mapProductoVenta(filaProducto(inventario, completo));
  completo.busqueda = plegar(`\n${nombre}\n${sku ?? ''}\n${codigo_barras ?? ''}\n`);
  return productos(db).guardar(completo);
}
