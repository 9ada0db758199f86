import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import { mapProductoVenta } from '../../src/app/inventory/data/campos-producto.ts';
import type { AccionResolverLinea, NuevoTraspaso } from '../../src/app/inventory/data/traspaso.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { siguienteFolio } from '../db/folios.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { redondearCantidad } from '../inventario/cantidad.ts';
import { exigirStock, moverStock } from '../inventario/existencias.ts';
import type { ProductoConInventario } from '../inventario/existencias.ts';
import { filaProducto, inventarioDe, productos } from '../inventario/inventario.datos.ts';
import type { InventarioGuardado } from '../inventario/inventario.datos.ts';
import { exigirCantidadEntera } from '../inventario/producto.rules.ts';
import { lotesDe } from '../lotes/lotes.datos.ts';
import { buscadorEn, diferenciasDe } from './comparar.ts';
import { aceptarDiferencias, copiarProducto } from './copiar.ts';
import { traspasos } from './traspasos.datos.ts';
import type { LineaGuardada, TraspasoGuardado } from './traspasos.datos.ts';

const productosDe = (db: DatabaseSync, { empresa_id, id }: InventarioGuardado) =>
  productos(db).lista(empresa_id, { donde: { inventario_id: id } });

function productoOrigen(db: DatabaseSync, inventario: InventarioGuardado, id: string): ProductoConInventario {
  const producto = productos(db).de(inventario.empresa_id, id);
  return {
    inventario,
    producto: existente(
      producto?.inventario_id === inventario.id ? producto : undefined,
      `Un artículo ya no está en el inventario «${inventario.nombre}».`,
    ),
  };
}

/** Stores a draft with each line matched against the destination. Nothing moves. */
export function crearTraspaso(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  datos: NuevoTraspaso,
): TraspasoGuardado {
  const origen = inventarioDe(db, usuario, datos.inventario_origen_id);
  const destino = inventarioDe(db, usuario, datos.inventario_destino_id);
  if (origen.id === destino.id) throw new Rechazo(400, 'Elige dos inventarios distintos.');
  if (new Set(datos.lineas.map((linea) => linea.producto_origen_id)).size < datos.lineas.length)
    throw new Rechazo(400, 'Un artículo está dos veces en el traspaso.');

  const buscar = buscadorEn(destino, productosDe(db, destino));
  const lineas = datos.lineas.map(({ producto_origen_id, cantidad: pedida }): LineaGuardada => {
    const hallado = productoOrigen(db, origen, producto_origen_id);
    const cantidad = redondearCantidad(pedida);
    if (!(cantidad > 0)) throw new Rechazo(400, 'La cantidad debe ser mayor a 0.');
    exigirCantidadEntera(hallado, cantidad, 'La cantidad');
    exigirStock(hallado, cantidad);
    const igual = buscar(hallado);
    const diferencias = igual && diferenciasDe(hallado, igual);
    return {
      id: randomUUID(),
      producto_origen_id,
      cantidad,
      estado: !igual ? 'nueva' : diferencias?.length ? 'con_diferencias' : 'lista',
      snapshot_origen: hallado.producto.valores,
      producto_destino_id: igual?.producto.id ?? null,
      ...(diferencias?.length && { diferencias }),
    };
  });
  const { empresa_id } = usuario;
  return traspasos(db).guardar({
    id: randomUUID(),
    empresa_id,
    folio: siguienteFolio(db, empresa_id, 'traspaso', 'TR-'),
    estado: 'borrador',
    inventario_origen_id: origen.id,
    inventario_destino_id: destino.id,
    inventario_origen_nombre: origen.nombre,
    inventario_destino_nombre: destino.nombre,
    created_at: new Date().toISOString(),
    lineas,
  });
}

const RESUELTA: Record<AccionResolverLinea, Partial<LineaGuardada>> = {
  aceptar_cambios: { estado: 'lista' },
  crear_nuevo: { estado: 'nueva', crear_nuevo: true, producto_destino_id: null },
  cancelar: { estado: 'cancelada' },
};

export function resolverLinea(
  db: DatabaseSync,
  traspaso: TraspasoGuardado,
  lineaId: string,
  accion: AccionResolverLinea,
): LineaGuardada {
  if (traspaso.estado !== 'borrador') throw new Rechazo(409, 'Este traspaso ya no es un borrador.');
  const linea = existente(
    traspaso.lineas.find(({ id }) => id === lineaId),
    'Ese artículo ya no está en el traspaso.',
  );
  const resuelta = { ...linea, ...RESUELTA[accion] };
  traspasos(db).guardar({
    ...traspaso,
    lineas: traspaso.lineas.map((una) => (una === linea ? resuelta : una)),
  });
  return resuelta;
}

/** The lots that a movement took from, as the other inventory receives them. */
function lotesTomados(
  db: DatabaseSync,
  hallado: ProductoConInventario,
  partes: { lote_id: string; cantidad: number }[],
) {
  const suyos = lotesDe(db, hallado.producto);
  return partes.flatMap(({ lote_id, cantidad }) => {
    const lote = suyos.find(({ id }) => id === lote_id);
    return lote ? [{ folio: lote.folio, fecha_caducidad: lote.fecha_caducidad, cantidad }] : [];
  });
}

/** Moves the ready lines out of the origin and into the destination. Confirming again moves nothing more. */
export function confirmarTraspaso(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  traspaso: TraspasoGuardado,
): void {
  if (traspaso.estado === 'confirmado') return;
  if (traspaso.estado === 'cancelado') throw new Rechazo(409, 'Este traspaso está cancelado.');
  const estados = new Set(traspaso.lineas.map(({ estado }) => estado));
  if (estados.has('pendiente') || estados.has('con_diferencias'))
    throw new Rechazo(409, 'Resuelve o cancela los artículos pendientes antes de confirmar.');
  if (!estados.has('lista') && !estados.has('nueva'))
    throw new Rechazo(409, 'El traspaso no tiene artículos listos.');

  const origen = inventarioDe(db, usuario, traspaso.inventario_origen_id);
  const destino = inventarioDe(db, usuario, traspaso.inventario_destino_id);
  const buscar = buscadorEn(destino, productosDe(db, destino));

  const lineas = traspaso.lineas.map((linea): LineaGuardada => {
    if (linea.estado === 'cancelada') return linea;
    const sale = productoOrigen(db, origen, linea.producto_origen_id);
    // Another transfer may have brought the product there since this one was drawn up. It is read anew: a former line
    // may have raised its stock.
    const [producto] = [
      linea.producto_destino_id,
      linea.crear_nuevo ? null : buscar(sale)?.producto.id,
    ].flatMap((id) => (id && productos(db).de(usuario.empresa_id, id)) || []);
    const llega = producto
      ? aceptarDiferencias(db, sale, { inventario: destino, producto }, linea)
      : copiarProducto(db, sale, destino);

    const { precio_venta } = mapProductoVenta(filaProducto(origen, sale.producto));
    const movimiento = {
      tipo: 'traspaso' as const,
      valor: Math.round(precio_venta * linea.cantidad * 100) / 100,
      moneda: origen.moneda,
      documento_id: traspaso.id,
    };
    const { lotes = [] } = moverStock(db, sale, -linea.cantidad, movimiento);
    moverStock(db, llega, linea.cantidad, { ...movimiento, lotes: lotesTomados(db, sale, lotes) });
    return { ...linea, estado: 'confirmada', producto_destino_id: llega.producto.id };
  });
  traspasos(db).guardar({ ...traspaso, estado: 'confirmado', lineas });
}

export function cancelarTraspaso(db: DatabaseSync, traspaso: TraspasoGuardado): void {
  if (traspaso.estado === 'confirmado')
    throw new Rechazo(409, 'Este traspaso ya se confirmó: su stock ya se movió.');
  traspasos(db).guardar({ ...traspaso, estado: 'cancelado' });
}
