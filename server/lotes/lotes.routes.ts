/*
 * Shows how the stock of a product is divided into lots, turns lot control on, puts unassigned
 * stock into lots and edits a single lot. Typed lots pass through revisar and are then measured
 * against the legado, the stock that is in no lot, before anything is saved. Each change answers
 * with a freshly computed estado, so the caller gets the new division without asking again.
 */
import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import type { EstadoLotes } from '../../src/app/inventory/data/lote.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { esDia } from '../fechas.ts';
import { anulable } from '../http/anulable.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { redondearCantidad } from '../inventario/cantidad.ts';
import { legadoDe, stockDe } from '../inventario/existencias.ts';
import type { ProductoConInventario } from '../inventario/existencias.ts';
import { productoDe, productos } from '../inventario/inventario.datos.ts';
import { lotes, lotesDe } from './lotes.datos.ts';
import { sumaDe } from './lotes.rules.ts';

const IdProducto = Type.Object({ id: Type.String(), producto_id: Type.String() });
const Datos = Type.Object({
  folio: Type.String({ maxLength: 100 }),
  cantidad: Type.Number(),
  fecha_caducidad: Type.Optional(anulable(Type.String())),
});

/** Quantities that people typed: this much more than there is means all of it. */
const HOLGURA = 0.0001;

/**
 * Checks a typed lot and returns it ready to store, with the folio trimmed and an empty date
 * turned into null. Asking for !(cantidad > 0) also refuses NaN, which a test for <= 0 would let
 * through.
 */
function revisar({ folio, cantidad, fecha_caducidad }: Type.Static<typeof Datos>) {
  if (!folio.trim() || !(cantidad > 0))
    throw new Rechazo(400, 'Cada lote necesita folio y una cantidad mayor a cero.');
  if (fecha_caducidad && !esDia(fecha_caducidad))
    throw new Rechazo(400, 'La fecha de caducidad no es válida.');
  return {
    folio: folio.trim(),
    cantidad: redondearCantidad(cantidad),
    fecha_caducidad: fecha_caducidad || null,
  };
}

/**
 * Reads the lots from the database at the moment of the call, so it has to run after the saves.
 */
function estado(db: DatabaseSync, hallado: ProductoConInventario): EstadoLotes {
  const { producto } = hallado;
  return {
    usa_lotes: producto.usa_lotes === true,
    stock: stockDe(hallado),
    legado: legadoDe(db, hallado),
    lotes: lotesDe(db, producto)
      // Emptied ones are kept for what comes back.
      .filter(({ cantidad }) => cantidad > 0)
      .map(({ id, folio, cantidad, fecha_caducidad }) => ({ id, folio, cantidad, fecha_caducidad })),
  };
}

/** Lots only divide the stock: nothing here changes how much there is of a product. */
export const lotesDeProducto: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const gestionar = { permiso: 'inv.producto.lotes.gestionar' };
  // Guard for the routes that write lots: refuses with 409 while the product has no lot control.
  const conLotes = (usuario: UsuarioGuardado, params: Type.Static<typeof IdProducto>) => {
    const hallado = productoDe(db, usuario, params);
    if (!hallado.producto.usa_lotes) throw new Rechazo(409, 'Este producto no lleva control de lotes.');
    return hallado;
  };

  api.get(
    '/lotes/:id/producto/:producto_id',
    { config: { permiso: 'inv.producto.lotes.ver' }, schema: { params: IdProducto } },
    ({ usuario, params }) => estado(db, productoDe(db, usuario, params)),
  );

  api.post(
    '/lotes/:id/producto/:producto_id/activar',
    { config: gestionar, schema: { params: IdProducto } },
    ({ usuario, params }) => {
      const hallado = productoDe(db, usuario, params);
      // Set on the object already in hand, so that the estado returned below shows it too.
      // Activating twice changes nothing further.
      hallado.producto.usa_lotes = true;
      productos(db).guardar(hallado.producto);
      return estado(db, hallado);
    },
  );

  api.post(
    '/lotes/:id/producto/:producto_id/asignar',
    {
      config: gestionar,
      schema: {
        params: IdProducto,
        body: Type.Object({ lotes: Type.Array(Datos, { minItems: 1, maxItems: 500 }) }),
      },
    },
    ({ usuario, params, body }) => {
      const hallado = conLotes(usuario, params);
      const nuevos = body.lotes.map(revisar);
      const legado = legadoDe(db, hallado);
      // With 3 pieces free, lots adding up to 3.00005 exceed them by less than HOLGURA and are
      // accepted. With none free, 0.001 is already too much.
      const exceso = redondearCantidad(sumaDe(nuevos) - legado);
      if (exceso > HOLGURA)
        throw new Rechazo(
          409,
          `La suma de los lotes (${sumaDe(nuevos)} pz) supera el legado disponible (${legado} pz).`,
        );
      // Needs at least one lot, which minItems guarantees. On a tie the earlier lot is kept. The
      // largest one absorbs the tolerated excess, so the lots end up adding to exactly the legado.
      const mayor = nuevos.reduce((uno, otro) => (otro.cantidad > uno.cantidad ? otro : uno));
      if (exceso > 0) mayor.cantidad = redondearCantidad(mayor.cantidad - exceso);
      const { id: producto_id, empresa_id } = hallado.producto;
      for (const lote of nuevos) lotes(db).guardar({ ...lote, id: randomUUID(), empresa_id, producto_id });
      return estado(db, hallado);
    },
  );

  api.put(
    '/lotes/:id/producto/:producto_id/lote/:lote_id',
    {
      config: gestionar,
      schema: { params: Type.Object({ ...IdProducto.properties, lote_id: Type.String() }), body: Datos },
    },
    ({ usuario, params, body }) => {
      const hallado = conLotes(usuario, params);
      // Searching among the product's own lots means that the id of another product's lot counts
      // as not found. Emptied lots can still be edited.
      const suyo = lotesDe(db, hallado.producto).find(({ id }) => id === params.lote_id);
      const lote = existente(suyo, 'Ese lote ya no existe.');
      const datos = revisar(body);
      // The lot's present quantity counts as available to itself: one holding 6 with 3 pieces free
      // can go up to 9.
      const maximo = redondearCantidad(lote.cantidad + legadoDe(db, hallado));
      if (datos.cantidad > maximo + HOLGURA)
        throw new Rechazo(
          409,
          `Este lote puede tener hasta ${maximo} pz: lo que ya tiene y lo que está sin lote.`,
        );
      // The minimum cuts off what HOLGURA let through. Spreading lote first keeps its id and
      // owner.
      lotes(db).guardar({ ...lote, ...datos, cantidad: Math.min(datos.cantidad, maximo) });
      return estado(db, hallado);
    },
  );
};
