import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { factorConversion } from '../../src/app/core/referencias/tipo-cambio.ts';
import { campoStock } from '../../src/app/inventory/data/campos-producto.ts';
import { Rechazo } from '../http/rechazo.ts';
import type { ProductoConInventario } from '../inventario/existencias.ts';
import { asegurarCategorias, guardarProducto } from '../inventario/inventario.datos.ts';
import type { InventarioGuardado, ProductoGuardado } from '../inventario/inventario.datos.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import { tasasActuales } from '../tipo-cambio/tipo-cambio.datos.ts';
import { camposComunes } from './comparar.ts';
import type { LineaGuardada } from './traspasos.datos.ts';

/** How a price of one inventory is written in the other. */
function conversion(db: DatabaseSync, origen: InventarioGuardado, destino: InventarioGuardado) {
  return (precio: unknown): unknown => {
    if (origen.moneda === destino.moneda || precio === null || precio === undefined) return precio;
    const zona = sucursales(db).porId(destino.sucursal_id)?.timezone ?? '';
    const tasas = tasasActuales(db, destino.empresa_id, zona);
    const factor = factorConversion(tasas, origen.moneda, destino.moneda);
    if (factor === null)
      throw new Rechazo(409, `No hay tipo de cambio de hoy entre ${origen.moneda} y ${destino.moneda}.`);
    return Math.round(Number(precio) * factor * 100) / 100;
  };
}

/** The destination gets a product of its own, with what its fields have in common with the origin's and no stock yet. */
export function copiarProducto(
  db: DatabaseSync,
  { producto, inventario: origen }: ProductoConInventario,
  destino: InventarioGuardado,
): ProductoConInventario {
  const enDestino = conversion(db, origen, destino);
  const valores = new Map<string, unknown>(destino.campos.map(({ nombre }) => [nombre, null]));
  const valores_ids: [string, string][] = [];
  for (const { origen: de, destino: a } of camposComunes(origen, destino)) {
    const valor = producto.valores[de.nombre] ?? null;
    valores.set(a.nombre, a.tipo === 'moneda' ? enDestino(valor) : valor);
    const elegido = producto.valores_ids?.[de.nombre];
    if (elegido && de.catalogo_relacionado_id === a.catalogo_relacionado_id)
      valores_ids.push([a.nombre, elegido]);
  }
  valores.set(campoStock(destino.campos, {}), 0);
  const copia: ProductoGuardado = {
    ...producto,
    id: randomUUID(),
    inventario_id: destino.id,
    valores: Object.fromEntries(valores),
    valores_ids: Object.fromEntries(valores_ids),
    activo: true,
    usa_lotes: false,
    created_at: new Date().toISOString(),
    veces_usado: 0,
  };
  asegurarCategorias(db, destino, copia.valores);
  return { inventario: destino, producto: guardarProducto(db, destino, copia) };
}

/** The product that is already there takes over the values that the user accepted. */
export function aceptarDiferencias(
  db: DatabaseSync,
  { inventario: origen }: ProductoConInventario,
  { inventario: destino, producto }: ProductoConInventario,
  { diferencias = [], snapshot_origen }: LineaGuardada,
): ProductoConInventario {
  const aceptados = camposComunes(origen, destino)
    .filter((campos) => diferencias.some(({ etiqueta }) => etiqueta === campos.destino.nombre))
    .map((campos) => [campos.destino.nombre, snapshot_origen[campos.origen.nombre] ?? null]);
  const valores = { ...producto.valores, ...Object.fromEntries(aceptados) };
  asegurarCategorias(db, destino, valores);
  const cambiado = guardarProducto(db, destino, { ...producto, valores, activo: true });
  return { inventario: destino, producto: cambiado };
}
