import { usuarios } from '../auth/usuarios.datos.ts';
import type { Demo } from '../db/azar.ts';
import { buscarProducto, stockDe } from '../inventario/existencias.ts';
import {
  guardarProducto,
  inventarios,
  movimientosInventario,
  productos,
} from '../inventario/inventario.datos.ts';
import { traspasos } from './traspasos.datos.ts';
import { cancelarTraspaso, confirmarTraspaso, crearTraspaso } from './traspasos.rules.ts';

const EMPRESA = 'emp-demo';
const ORIGEN = 'inv-herramienta';
const DESTINO = 'inv-plomeria';

/** Tools that the other branch sells too, and two drafts that wait to be resolved there. */
export function sembrar({ db, hoy }: Demo): void {
  const mariana = usuarios(db).porId('usr-mariana')!;
  const vendidos = productos(db)
    .lista(EMPRESA, { donde: { inventario_id: ORIGEN, activo: 1 }, orden: ['-veces_usado'] })
    .filter(({ id }) => stockDe(buscarProducto(db, EMPRESA, id)!) >= 20);

  const enviar = (
    desde: number,
    hasta: number,
    cantidad: number,
    hace: number,
    fin?: 'confirmar' | 'cancelar',
  ) => {
    const { id } = crearTraspaso(db, mariana, {
      inventario_origen_id: ORIGEN,
      inventario_destino_id: DESTINO,
      lineas: vendidos.slice(desde, hasta).map((producto) => ({ producto_origen_id: producto.id, cantidad })),
    });
    if (fin === 'confirmar') confirmarTraspaso(db, mariana, traspasos(db).porId(id)!);
    if (fin === 'cancelar') cancelarTraspaso(db, traspasos(db).porId(id)!);
    const created_at = new Date(hoy.getTime() - hace * 86_400_000 - 3_600_000).toISOString();
    traspasos(db).guardar({ ...traspasos(db).porId(id)!, created_at });
    for (const movimiento of movimientosInventario(db).lista(EMPRESA, { donde: { documento_id: id } }))
      movimientosInventario(db).guardar({ ...movimiento, created_at });
  };

  enviar(0, 6, 4, 48, 'confirmar');
  enviar(8, 10, 2, 30, 'cancelar');
  // The other branch has prices of its own by now.
  const destino = inventarios(db).porId(DESTINO)!;
  const llegados = productos(db)
    .lista(EMPRESA, { donde: { inventario_id: DESTINO } })
    .filter(({ id }) => !id.startsWith('prod-'));
  for (const [i, producto] of llegados.entries()) {
    if (i % 3) continue;
    const precio = Number(producto.valores['Precio de venta']) + 10;
    guardarProducto(db, destino, {
      ...producto,
      valores: { ...producto.valores, 'Precio de venta': precio },
    });
  }
  enviar(1, 5, 3, 2);
  enviar(0, 8, 2, 0);
}
