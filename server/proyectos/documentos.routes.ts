/*
 * Offers the sales and purchase orders that can still join a project, and links the one chosen.
 * Both kinds pass through vincular, which does the checks and writes the project id; the PATCH
 * routes note the folio on the project only when it reports a new link.
 */
import type { FastifyInstance } from 'fastify';
import Type from 'typebox';
import { cambiar } from '../auditoria/cambiar.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import type { Coleccion, Registro } from '../db/coleccion.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import { ordenesCompra } from '../orden-compra/orden-compra.datos.ts';
import { visible } from '../sucursal/sucursal.rules.ts';
import { ventas } from '../ventas/ventas.datos.ts';
import { ordenesDisponibles, ventasDisponibles } from './finanzas.ts';
import { anotarOrden, anotarVenta } from './proyectos.datos.ts';
import { proyectoDe } from './proyectos.rules.ts';

const Id = Type.Object({ id: Type.String() });
const Busqueda = Type.Object({ q: Type.Optional(Type.String({ maxLength: 200 })) });

/**
 * What vincular needs to know of a document, whichever table it comes from. While it belongs to no
 * project, proyecto_id is missing or null.
 */
interface Documento extends Registro {
  folio: string;
  estado: string;
  sucursal_id: string;
  proyecto_id?: string | null;
}

/** Sales and purchase orders that become part of a project after they were made. */
export function documentosDeProyecto(app: FastifyInstance): void {
  const api = conEsquemas(app);
  const { db } = app;

  /** Links a document that is in no project yet; again changes nothing. */
  function vincular<T extends Documento>(
    usuario: UsuarioGuardado,
    proyectoId: string,
    tabla: Coleccion<T>,
    id: string,
  ): T | undefined {
    const proyecto = proyectoDe(db, usuario, proyectoId);
    // The document must lie in the user's company and pass visible; if it fails either, the answer
    // is the same as for one that does not exist.
    const documento = existente(
      visible(usuario, tabla.de(usuario.empresa_id, id)),
      'No encontramos ese documento.',
    );
    const { folio, estado, proyecto_id } = documento;
    // This test comes before the other two so that repeating a request stays without error, even
    // if the document was cancelled after it was linked.
    if (proyecto_id === proyecto.id) return undefined;
    // A document is not moved from one project to another: linked to A and requested for B, it
    // stays in A and the request gets a 409.
    if (proyecto_id) throw new Rechazo(409, `${folio} ya pertenece a otro proyecto.`);
    if (estado === 'cancelada') throw new Rechazo(409, `${folio} está cancelada.`);
    // The cast is needed because TypeScript cannot prove that an object with just proyecto_id fits
    // Partial<T> for every T.
    return cambiar(usuario, 'VINCULAR_PROYECTO', tabla, documento, {
      proyecto_id: proyecto.id,
    } as Partial<T>);
  }

  // Fastify prefers fixed segments to parameters, so this path is not taken for a project id,
  // whatever the order of registration.
  api.get(
    '/proyectos/ventas-disponibles',
    { config: { permiso: 'proy.vincular_venta' }, schema: { querystring: Busqueda } },
    ({ usuario, query }) => ({ ventas: ventasDisponibles(db, usuario, query.q) }),
  );
  api.get(
    '/proyectos/ocs-disponibles',
    { config: { permiso: 'proy.vincular_oc' }, schema: { querystring: Busqueda } },
    ({ usuario, query }) => ({ ocs: ordenesDisponibles(db, usuario, query.q) }),
  );

  api.patch(
    '/proyectos/:id/link-venta',
    {
      config: { permiso: 'proy.vincular_venta' },
      schema: { params: Id, body: Type.Object({ venta_id: Type.String() }) },
    },
    ({ usuario, params, body }) => {
      const venta = vincular(usuario, params.id, ventas(db), body.venta_id);
      // Undefined means the sale was already in this project; skipping the note then keeps a
      // repeated request from recording it twice. The purchase order route below does the same.
      if (venta) anotarVenta(db, usuario, params.id, venta.folio);
      return {};
    },
  );
  api.patch(
    '/proyectos/:id/link-oc',
    {
      config: { permiso: 'proy.vincular_oc' },
      schema: { params: Id, body: Type.Object({ oc_id: Type.String() }) },
    },
    ({ usuario, params, body }) => {
      const orden = vincular(usuario, params.id, ordenesCompra(db), body.oc_id);
      if (orden) anotarOrden(db, usuario, params.id, orden.folio);
      return {};
    },
  );
}
