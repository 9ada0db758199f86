import type { DatabaseSync } from 'node:sqlite';
import { esUnidadEntera } from '../../src/app/core/referencias/catalogos.ts';
import type { CampoInventario } from '../../src/app/inventory/data/inventario.ts';
import { campoStock, mapProductoVenta } from '../../src/app/inventory/data/campos-producto.ts';
import { textoDeRegistro } from '../catalogos-din/clave-prod-serv.catalogo.ts';
import { UNIDADES } from '../catalogos/catalogos.datos.ts';
import { Rechazo } from '../http/rechazo.ts';
import { anotarMovimiento, redondearCantidad, stockDe } from './existencias.ts';
import { filaProducto, guardarProducto } from './inventario.datos.ts';
import type { InventarioGuardado, ProductoGuardado } from './inventario.datos.ts';

type Valores = Record<string, unknown>;

const vacio = (valor: unknown) =>
  valor === undefined ||
  valor === null ||
  (typeof valor === 'string' && !valor.trim()) ||
  (Array.isArray(valor) && !valor.some(Boolean));

function revisarValor({ nombre, tipo }: CampoInventario, valor: unknown): unknown {
  if (vacio(valor)) return null;
  if (tipo === 'numero' || tipo === 'moneda') {
    const numero = Number(valor);
    if (!Number.isFinite(numero)) throw new Rechazo(400, `"${nombre}" debe ser un número.`);
    return numero;
  }
  if (tipo === 'fecha' && !/^\d{4}-\d{2}-\d{2}$/.test(String(valor)))
    throw new Rechazo(400, `"${nombre}" debe ser una fecha.`);
  return valor;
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
  const valores = { ...producto.valores };
  const valores_ids = { ...producto.valores_ids };
  for (const campo of campos) {
    const { nombre, requerido, catalogo_relacionado_id, catalogo_relacionado_campo_texto } = campo;
    if (!Object.hasOwn(nuevos, nombre)) continue;
    const valor = revisarValor(campo, nuevos[nombre]);
    if (requerido && valor === null) throw new Rechazo(400, `Falta "${nombre}".`);
    valores[nombre] = valor;
    delete valores_ids[nombre];
    if (!catalogo_relacionado_id || valor === null) continue;
    const id = String(valor);
    const texto = textoDeRegistro(catalogo_relacionado_id, id, catalogo_relacionado_campo_texto);
    if (texto === undefined) throw new Rechazo(400, `Elige "${nombre}" de la lista.`);
    valores[nombre] = texto;
    valores_ids[nombre] = id;
  }
  return { ...producto, valores, valores_ids };
}

/** Stores a product with new values. Stock that changes by hand leaves its movement; a new product's does not. */
export function guardarValores(
  db: DatabaseSync,
  inventario: InventarioGuardado,
  anterior: ProductoGuardado,
  nuevos: Valores,
  esNuevo = false,
): ProductoGuardado {
  const { campos } = inventario;
  const vacios = esNuevo ? Object.fromEntries(campos.map(({ nombre }) => [nombre, null])) : {};
  const producto = conValores(campos, anterior, { ...vacios, ...nuevos });
  const stock = stockDe({ producto, inventario });
  const diferencia = redondearCantidad(stock - stockDe({ producto: anterior, inventario }));
  const { unidad, precio_venta } = mapProductoVenta(filaProducto(inventario, producto));
  if (diferencia !== 0) {
    const campo = campoStock(campos, producto.valores);
    if (stock < 0) throw new Rechazo(400, `"${campo}" no puede ser menor a 0.`);
    if (!Number.isInteger(stock) && esUnidadEntera(UNIDADES, unidad))
      throw new Rechazo(400, `"${campo}" debe ser un número entero: este producto se cuenta por ${unidad}.`);
  }
  const guardado = guardarProducto(db, inventario, producto);
  if (diferencia !== 0 && !esNuevo) {
    anotarMovimiento(db, guardado, diferencia, {
      tipo: 'ajuste',
      valor: Math.round(Math.abs(diferencia) * precio_venta * 100) / 100,
      moneda: inventario.moneda,
      documento_id: null,
    });
  }
  return guardado;
}
