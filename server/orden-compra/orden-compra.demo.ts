import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import { mapProductoVenta } from '../../src/app/inventory/data/campos-producto.ts';
import type { EstadoOrdenCompra } from '../../src/app/purchasing/data/orden-compra.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import type { Demo } from '../db/azar.ts';
import { diaLocal, sumarDias } from '../fechas.ts';
import { filaProducto, inventarios, productos } from '../inventario/inventario.datos.ts';
import { proveedores } from '../proveedor/proveedor.datos.ts';
import { ordenesCompra } from './orden-compra.datos.ts';
import { guardarOrden } from './orden-compra.rules.ts';

const ORDENES = 34;

/** The newest ones still wait for something. */
const estadoDe = (faltan: number): EstadoOrdenCompra =>
  (['borrador', 'enviada', 'recibida_parcial', 'enviada'] as const)[faltan] ??
  (faltan % 11 === 0 ? 'cancelada' : 'recibida');

/** What was bought over a year. The goods received are in the stock that the inventories were planted with. */
export function sembrar({ db, azar, hoy }: Demo): void {
  const mariana = usuarios(db).porId('usr-mariana')!;
  const deQuien = proveedores(db)
    .lista('emp-demo', { orden: ['id'] })
    .filter(({ activo }) => activo);
  const surtido = (sucursal_id: string) =>
    inventarios(db)
      .lista('emp-demo', { donde: { sucursal_id } })
      .flatMap((inventario) =>
        productos(db)
          .lista('emp-demo', { donde: { inventario_id: inventario.id, activo: 1 } })
          .map((producto) => mapProductoVenta(filaProducto(inventario, producto))),
      );
  const porSucursal = { 'suc-centro': surtido('suc-centro'), 'suc-norte': surtido('suc-norte') };

  for (let faltan = ORDENES - 1; faltan >= 0; faltan--) {
    const sucursal_id = azar.uno(['suc-centro', 'suc-centro', 'suc-norte'] as const);
    const dia = sumarDias(diaLocal(hoy), -faltan * 10);
    const creada = new Date(hoy.getTime() - (faltan * 10 + 1) * 86_400_000).toISOString();
    const estado = estadoDe(faltan);
    const orden = guardarOrden(db, mariana, {
      sucursal_id,
      proveedor_id: azar.uno(deQuien).id,
      moneda: 'MXN',
      es_credito: faltan % 3 === 0,
      forma_pago_sat: faltan % 3 === 0 ? '99' : '03',
      tasa_cambio: 1,
      iva_pct: 16,
      notas: faltan % 7 === 2 ? 'Entregar por la puerta de atrás.' : null,
      fecha_entrega_est: sumarDias(dia, 3),
      lineas: Array.from({ length: azar.entero(2, 7) }, () => {
        const { id, unidad, precio_venta } = azar.uno(porSucursal[sucursal_id]);
        return {
          tipo: 'producto' as const,
          inventario_id: id,
          unidad,
          cantidad: azar.entero(2, 24) * 5,
          precio_unitario: redondearCentavos(precio_venta * 0.62),
          iva_pct: 16,
        };
      }),
    });
    ordenesCompra(db).guardar({
      ...orden,
      estado,
      created_at: creada,
      fecha_emision: estado === 'borrador' ? null : creada,
      lineas: orden.lineas.map((linea, i) => ({
        ...linea,
        cantidad_recibida:
          estado === 'recibida' || (estado === 'recibida_parcial' && i === 0) ? linea.cantidad : 0,
      })),
    });
  }
}
