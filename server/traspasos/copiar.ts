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

/** The records that the origin's product names in catalogues that both inventories choose from. */
const elegidosDe = ({ valores_ids }: ProductoGuardado, campos: ReturnType<typeof camposComunes>) =>
  Object.fromEntries(
    campos.flatMap(({ origen: de, destino: a }): [string, string][] => {
      const elegido = valores_ids?.[de.nombre];
      return elegido && de.catalogo_relacionado_id === a.catalogo_relacionado_id ? [[a.nombre, elegido]] : [];
    }),
  );

/** The destination gets a product of its own, with what its fields have in common with the origin's and no stock yet. */
export function copiarProducto(
  db: DatabaseSync,
  { producto, inventario: origen }: ProductoConInventario,
  destino: InventarioGuardado,
): ProductoConInventario {
  const enDestino = conversion(db, origen, destino);
  const valores = new Map<string, unknown>(destino.campos.map(({ nombre }) => [nombre, null]));
  const comunes = camposComunes(origen, destino);
  for (const { origen: de, destino: a } of comunes) {
    const valor = producto.valores[de.nombre] ?? null;
    valores.set(a.nombre, a.tipo === 'moneda' ? enDestino(valor) : valor);
  }
  valores.set(campoStock(destino.campos, {}), 0);
  const copia: ProductoGuardado = {
    ...producto,
    id: randomUUID(),
    inventario_id: destino.id,
    valores: Object.fromEntries(valores),
    valores_ids: elegidosDe(producto, comunes),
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
  { inventario: origen, producto: modelo }: ProductoConInventario,
  { inventario: destino, producto }: ProductoConInventario,
  { diferencias = [], snapshot_origen }: LineaGuardada,
): ProductoConInventario {
  const aceptados = camposComunes(origen, destino).filter((campos) =>
    diferencias.some(({ etiqueta }) => etiqueta === campos.destino.nombre),
  );
  const valores = {
    ...producto.valores,
    ...Object.fromEntries(
      aceptados.map((campos) => [campos.destino.nombre, snapshot_origen[campos.origen.nombre] ?? null]),
    ),
  };
  const propios = Object.entries(producto.valores_ids ?? {}).filter(
    ([nombre]) => !aceptados.some((campos) => campos.destino.nombre === nombre),
  );
  const valores_ids = { ...Object.fromEntries(propios), ...elegidosDe(modelo, aceptados) };
  asegurarCategorias(db, destino, valores);
  const cambiado = guardarProducto(db, destino, { ...producto, valores, valores_ids, activo: true });
  return { inventario: destino, producto: cambiado };
}
