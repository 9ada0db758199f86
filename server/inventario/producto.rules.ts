/*
 * Checks the values given for a product against the fields of its inventory, merges them with the
 * stored ones and saves the result. guardarValores drives this: conValores builds the merged
 * product, the stock before and after is compared, and a difference on an existing product is
 * handed to moverStock as a movement. The checks here run before the first write, so a refused
 * value leaves the product as it was. conCambioDeStock prepares values for callers that know a
 * change in stock rather than the new total.
 */
import type { DatabaseSync } from 'node:sqlite';
import { esUnidadEntera } from '../../src/app/core/referencias/catalogos.ts';
import type { CampoInventario } from '../../src/app/inventory/data/inventario.ts';
import { campoStock, mapProductoVenta } from '../../src/app/inventory/data/campos-producto.ts';
import { textoDeRegistro } from '../catalogos-din/clave-prod-serv.catalogo.ts';
import { UNIDADES } from '../catalogos/catalogos.datos.ts';
import { esDia } from '../fechas.ts';
import { Rechazo } from '../http/rechazo.ts';
import { redondearCantidad } from './cantidad.ts';
import { moverStock, stockDe } from './existencias.ts';
import type { ProductoConInventario } from './existencias.ts';
import { filaProducto, guardarProducto } from './inventario.datos.ts';
import type { InventarioGuardado, ProductoGuardado } from './inventario.datos.ts';

type Valores = Record<string, unknown>;

/**
 * Blank text and lists such as [] or [''] count as empty. A plain 0 or false does not, so a stock
 * of zero and a "No" are kept as values.
 */
const vacio = (valor: unknown) =>
  valor === undefined ||
  valor === null ||
  (typeof valor === 'string' && !valor.trim()) ||
  (Array.isArray(valor) && !valor.some(Boolean));

const LARGO_TEXTO = 10_000;
const NUMERO_MAYOR = 1e12;

/**
 * Gives back the value in the form it is stored in, null when it is empty, and throws a 400 when
 * it doesn't fit the field's type.
 */
function revisarValor({ nombre, tipo }: CampoInventario, valor: unknown): unknown {
  if (vacio(valor)) return null;
  const exigir = (cumple: boolean, queEs: string) => {
    if (!cumple) throw new Rechazo(400, `"${nombre}" debe ser ${queEs}.`);
  };
  if (tipo === 'numero' || tipo === 'moneda') {
    // Blank text was turned into null above; here Number would make it 0.
    const numero = typeof valor === 'string' ? Number(valor) : valor;
    // NaN and Infinity fail this comparison too, so a text such as "x" is refused without a test
    // of its own.
    exigir(typeof numero === 'number' && Math.abs(numero) <= NUMERO_MAYOR, 'un número');
    return numero;
  }
  if (tipo === 'booleano') {
    exigir(typeof valor === 'boolean', 'Sí o No');
    return valor;
  }
  if (tipo === 'fecha') {
    exigir(typeof valor === 'string' && esDia(valor), 'una fecha');
    return valor;
  }
  // A product's categories are a list.
  const textos = Array.isArray(valor) ? (valor as unknown[]) : [valor];
  exigir(
    textos.every((uno) => typeof uno === 'string' || typeof uno === 'number'),
    'un texto',
  );
  // The limit is for all entries of a list together, not for each one.
  if (textos.join('').length > LARGO_TEXTO) throw new Rechazo(400, `"${nombre}" es demasiado largo.`);
  return Array.isArray(valor) ? textos.map(String) : String(valor);
}

/**
 * The product with these values in place of its own; fields that are not named stay as they are. A field linked to a
 * catalogue is given the id of a record, and keeps its text too.
 */
function conValores(
  campos: CampoInventario[],
  producto: ProductoGuardado,
  nuevos: Valores,
): ProductoGuardado {
  // A field may be called "__proto__": no plain object is written by name here.
  const valores = new Map(Object.entries(producto.valores));
  const valores_ids = new Map(Object.entries(producto.valores_ids ?? {}));
  // Walks the inventory's fields, not the given names, so a name that the inventory doesn't have
  // is ignored.
  for (const campo of campos) {
    const { nombre, requerido, catalogo_relacionado_id, catalogo_relacionado_campo_texto } = campo;
    if (!Object.hasOwn(nuevos, nombre)) continue;
    const valor = revisarValor(campo, nuevos[nombre]);
    // Only reached for fields that are named, so a change may leave required ones out. For a new
    // product guardarValores names them all.
    if (requerido && valor === null) throw new Rechazo(400, `Falta "${nombre}".`);
    valores.set(nombre, valor);
    // The old link goes first: a field that is emptied must not keep the id of its former record.
    valores_ids.delete(nombre);
    if (!catalogo_relacionado_id || valor === null) continue;
    const id = String(valor);
    const texto = textoDeRegistro(catalogo_relacionado_id, id, catalogo_relacionado_campo_texto);
    if (texto === undefined) throw new Rechazo(400, `Elige "${nombre}" de la lista.`);
    // Replaces the id that was stored a few lines above with the record's text; the id is kept
    // apart in valores_ids.
    valores.set(nombre, texto);
    valores_ids.set(nombre, id);
  }
  // New objects, so the previous product keeps its own values; guardarValores still needs them to
  // compare the stock.
  return {
    ...producto,
    valores: Object.fromEntries(valores),
    valores_ids: Object.fromEntries(valores_ids),
  };
}

/** What is counted in pieces has no halves. */
export function exigirCantidadEntera(
  { producto, inventario }: ProductoConInventario,
  cantidad: number,
  queEs: string,
): void {
  const { unidad } = mapProductoVenta(filaProducto(inventario, producto));
  if (!Number.isInteger(cantidad) && esUnidadEntera(UNIDADES, unidad))
    throw new Rechazo(400, `${queEs} debe ser un número entero: este producto se cuenta por ${unidad}.`);
}

/** The values with the stock of this moment, changed by so much, in place of the one they name. */
export const conCambioDeStock = (
  hallado: ProductoConInventario,
  valores: Valores,
  diferencia: number,
): Valores => ({
  ...valores,
  [campoStock(hallado.inventario.campos, hallado.producto.valores)]: redondearCantidad(
    stockDe(hallado) + diferencia,
  ),
});

/** Stores a product with new values. Stock that changes by hand leaves its movement; a new product's does not. */
export function guardarValores(
  db: DatabaseSync,
  inventario: InventarioGuardado,
  anterior: ProductoGuardado,
  nuevos: Valores,
  esNuevo = false,
): ProductoGuardado {
  const { campos } = inventario;
  // A new product starts with every field named as null, so a required one that wasn't given is
  // refused instead of skipped.
  const vacios = esNuevo ? Object.fromEntries(campos.map(({ nombre }) => [nombre, null])) : {};
  const producto = conValores(campos, anterior, { ...vacios, ...nuevos });
  const stock = stockDe({ producto, inventario });
  const antes = stockDe({ producto: anterior, inventario });
  // Rounded so that the noise of decimal subtraction isn't taken for a change of stock.
  const diferencia = redondearCantidad(stock - antes);
  if (diferencia === 0) return guardarProducto(db, inventario, producto);

  const campo = campoStock(campos, producto.valores);
  if (stock < 0) throw new Rechazo(400, `"${campo}" no puede ser menor a 0.`);
  exigirCantidadEntera({ producto, inventario }, stock, `"${campo}"`);
  // The first stock of a new product is stored directly, without a movement.
  if (esNuevo) return guardarProducto(db, inventario, producto);
  // The old stock is put back because moverStock applies the difference itself. From 8 to 3, the
  // product is saved with 8 and moved by -5; saving 3 first would take the five off twice.
  producto.valores[campo] = antes;
  const guardado = guardarProducto(db, inventario, producto);
  // Read from the product just saved, so a price changed in the same request already counts. Five
  // pieces at 50 give a movement worth 250, positive whichever way the stock went.
  const { precio_venta } = mapProductoVenta(filaProducto(inventario, guardado));
  moverStock(db, { producto: guardado, inventario }, diferencia, {
    tipo: 'ajuste',
    valor: Math.round(Math.abs(diferencia) * precio_venta * 100) / 100,
    moneda: inventario.moneda,
    documento_id: null,
  });
  return guardado;
}
