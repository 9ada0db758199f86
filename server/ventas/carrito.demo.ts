/*
 * Draws random carts for demonstration sales and runs them through the shared functions for line
 * amounts and totals. The caller supplies a list of articles built with articulo; llenarCarrito
 * picks a few, computes a line for each, sums them and returns the amounts and lines as part of a
 * sale. The remaining fields of the sale are left to the caller.
 */
import { EFECTIVO } from '../../src/app/core/referencias/catalogos-sat.ts';
import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import { mapProductoVenta } from '../../src/app/inventory/data/campos-producto.ts';
import type { ProductoVenta } from '../../src/app/inventory/data/campos-producto.ts';
import { calcularLinea, totalesVenta } from '../../src/app/sales/line-editor/line-totals.ts';
import type { ClienteGuardado } from '../cliente/cliente.datos.ts';
import type { Azar } from '../db/azar.ts';
import { filaProducto } from '../inventario/inventario.datos.ts';
import type { InventarioGuardado, ProductoGuardado } from '../inventario/inventario.datos.ts';
import { importesDeLinea } from './ventas.datos.ts';
import type { LineaGuardada, VentaGuardada } from './ventas.datos.ts';

export interface Articulo extends ProductoVenta {
  producto: ProductoGuardado;
}

/**
 * Keeps the stored product beside its mapped view, because the sale line later reads
 * clave_prod_serv and clave_unidad from the product itself.
 */
export const articulo = (inventario: InventarioGuardado, producto: ProductoGuardado): Articulo => ({
  ...mapProductoVenta(filaProducto(inventario, producto)),
  producto,
});

/** The note with which a customer pays: the next round amount, or exactly. */
function recibido(total: number, azar: Azar): number {
  // A 1 means paying exactly. Otherwise the total goes up to a multiple of the note: 437.50 with
  // 200 gives ceil(2.1875) = 3 notes, so 600, while 400 stays 400.
  const billete = azar.uno([1, 20, 50, 100, 200, 500]);
  return billete === 1 ? total : Math.ceil(total / billete) * billete;
}

interface Compra {
  surtido: Articulo[];
  cliente: ClienteGuardado | undefined;
  forma: string;
  /** What a dollar costs. */
  dolar: number;
}

/** What a customer puts on the counter, priced as the sale form would. */
export function llenarCarrito(azar: Azar, { surtido, cliente, forma, dolar }: Compra) {
  // A set, so an article drawn twice makes one line: four draws may leave fewer than four lines.
  const elegidos = new Set<Articulo>();
  // Squaring favours the beginning of the list: some things are sold every day, others hardly ever.
  for (let i = azar.entero(1, 4); i > 0; i--) {
    // A draw of 0.5 becomes 0.25, which is index 150 of 600 articles. The list must not be empty,
    // or undefined would enter the set and fail on precio_venta.
    elegidos.add(surtido[Math.floor(azar.numero() ** 2 * surtido.length)]!);
  }
  const calculadas = [...elegidos].map((uno) => {
    const barato = uno.precio_venta < 60;
    return calcularLinea(
      {
        uno,
        cantidad: azar.entero(1, barato ? 8 : 2),
        precio_unitario: redondearCentavos(uno.precio_venta * (uno.moneda === 'USD' ? dolar : 1)),
        descuento_pct: cliente && azar.numero() < 0.15 ? azar.uno([5, 10]) : 0,
        iva_pct: uno.iva_pct,
      },
      true,
    );
  });
  const { subtotal, descuento, iva, total } = totalesVenta(calculadas);
  return {
    subtotal,
    descuento_total: descuento,
    iva_total: iva,
    total,
    monto_recibido: forma === EFECTIVO ? recibido(total, azar) : null,
    lineas: calculadas.map(({ uno, ...linea }): LineaGuardada => ({
      id: '',
      tipo: 'producto',
      inventario_id: uno.id,
      nombre: uno.nombre,
      descripcion: null,
      unidad: uno.unidad,
      clave_prod_serv: uno.producto.clave_prod_serv,
      clave_unidad: uno.producto.clave_unidad,
      ...importesDeLinea(linea),
      imagen_url: uno.imagen,
    })),
  } satisfies Partial<VentaGuardada>;
}
