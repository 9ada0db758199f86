import type { DiferenciaCampo } from '../../src/app/inventory/data/traspaso.ts';
import { campoStock, mapProductoVenta } from '../../src/app/inventory/data/campos-producto.ts';
import type { CampoInventario } from '../../src/app/inventory/data/inventario.ts';
import type { ProductoConInventario } from '../inventario/existencias.ts';
import { filaProducto } from '../inventario/inventario.datos.ts';
import type { InventarioGuardado, ProductoGuardado } from '../inventario/inventario.datos.ts';
import { igualable, plegar } from '../texto.ts';

interface ParCampos {
  origen: CampoInventario;
  destino: CampoInventario;
}

/** The fields that both inventories have, whatever the case of their names, save the stock itself. */
export function camposComunes(origen: InventarioGuardado, destino: InventarioGuardado): ParCampos[] {
  const stock = campoStock(destino.campos, {});
  return destino.campos.flatMap((campo) => {
    const par = origen.campos.find(
      ({ nombre, tipo }) => tipo === campo.tipo && igualable(nombre) === igualable(campo.nombre),
    );
    return par && campo.nombre !== stock ? { origen: par, destino: campo } : [];
  });
}

const texto = (valor: unknown): string | null => {
  if (Array.isArray(valor)) return valor.length ? [...valor].sort().join(', ') : null;
  if (typeof valor === 'boolean') return valor ? 'Sí' : 'No';
  return valor === null || valor === undefined || valor === '' ? null : String(valor);
};

/** A branch keeps its own minimum and its own picture, and prices in another currency cannot be compared. */
const seCompara = ({ nombre, tipo }: CampoInventario, mismaMoneda: boolean) =>
  !/imagen|stock/i.test(nombre) && (tipo !== 'moneda' || mismaMoneda);

export function diferenciasDe(origen: ProductoConInventario, destino: ProductoConInventario) {
  const mismaMoneda = origen.inventario.moneda === destino.inventario.moneda;
  const diferencias = camposComunes(origen.inventario, destino.inventario)
    .filter((campos) => seCompara(campos.destino, mismaMoneda))
    .map((campos) => ({
      etiqueta: campos.destino.nombre,
      valor_origen: texto(origen.producto.valores[campos.origen.nombre]),
      valor_destino: texto(destino.producto.valores[campos.destino.nombre]),
    }))
    .filter(({ valor_origen, valor_destino }) => valor_origen !== valor_destino);
  const apagado: DiferenciaCampo = {
    etiqueta: 'Estado',
    valor_origen: 'Activo',
    valor_destino: 'Inactivo',
  };
  return destino.producto.activo ? diferencias : [...diferencias, apagado];
}

/** What a product is recognised by, the surest first. */
const senasDe = ({ inventario, producto }: ProductoConInventario) => {
  const { codigo_barras, sku, nombre } = mapProductoVenta(filaProducto(inventario, producto));
  return [codigo_barras, sku, nombre].map((sena) => plegar(sena ?? '').trim());
};

/**
 * Finds the product of the destination that is the same thing: by barcode, else by SKU, else by name. Built once for
 * all lines of a transfer.
 */
export function buscadorEn(inventario: InventarioGuardado, productos: ProductoGuardado[]) {
  const porSena = [0, 1, 2].map(() => new Map<string, ProductoGuardado>());
  // Active ones last, so that they win.
  for (const producto of productos.toSorted((a, b) => Number(a.activo) - Number(b.activo))) {
    for (const [i, sena] of senasDe({ inventario, producto }).entries())
      if (sena) porSena[i]!.set(sena, producto);
  }
  return (buscado: ProductoConInventario): ProductoConInventario | undefined => {
    for (const [i, sena] of senasDe(buscado).entries()) {
      const producto = porSena[i]!.get(sena);
      if (sena && producto) return { inventario, producto };
    }
    return undefined;
  };
}
