/*
 * Adds the same four routes under the name and rights of whichever resource calls it: the
 * inventories of a branch, a paged search, the whole list, and a switch for favourites. The first
 * three start at deSucursal, which checks the branch and drops inactive inventories; the two
 * product lists pass what is left to buscar. There SQL filters and sorts the ids, and only the
 * products of the page are then loaded and shaped.
 */
import type { FastifyInstance } from 'fastify';
import Type from 'typebox';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { preparar } from '../db/coleccion.ts';
import { existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import { exigirSucursal } from '../sucursal/sucursal.rules.ts';
import { palabrasDe, plegar } from '../texto.ts';
import { favoritos, filaProducto, inventarios, productos } from './inventario.datos.ts';
import type { InventarioGuardado } from './inventario.datos.ts';

const PorSucursal = Type.Object({ sucursalId: Type.String() });
/**
 * Pages count from 0. With these defaults, a request without parameters gets the first 24 products
 * of the branch.
 */
const Pagina = Type.Object({
  page: Type.Integer({ minimum: 0, default: 0 }),
  pageSize: Type.Integer({ minimum: 1, maximum: 200, default: 24 }),
  q: Type.String({ maxLength: 200, default: '' }),
  inventario_id: Type.Optional(Type.String()),
});

/**
 * The products that sales, quotes and purchase orders offer, each under its own resource: found by words of the
 * name, SKU or barcode. A whole code comes first, then one's favourites, then what is sold most.
 */
export function rutasProductosVendibles(app: FastifyInstance, recurso: string, permiso: string[]): void {
  const api = conEsquemas(app);
  const { db } = app;
  const config = { permiso };

  const deSucursal = (usuario: UsuarioGuardado, sucursalId: string) => {
    exigirSucursal(db, usuario, sucursalId);
    return inventarios(db)
      .lista(usuario.empresa_id, { donde: { sucursal_id: sucursalId } })
      .filter(({ activo }) => activo);
  };

  // A limit of -1 means no limit in SQLite, so a call without a page returns everything found.
  function buscar(
    usuario: UsuarioGuardado,
    de: InventarioGuardado[],
    busqueda: string,
    desde = 0,
    limite = -1,
  ) {
    const palabras = palabrasDe(busqueda);
    const suyos = favoritos(db)
      .lista(usuario.empresa_id, { donde: { usuario_id: usuario.id } })
      .map(({ producto_id }) => producto_id);
    // Used by both the page and the count, so they can't disagree. Each word must occur somewhere
    // in the search text, in any order. json_each takes the inventories as one parameter, so the
    // SQL changes only with the number of words.
    const donde = [
      'empresa_id = ?',
      'inventario_id IN (SELECT value FROM json_each(?))',
      ...palabras.map(() => 'instr(busqueda, ?) > 0'),
    ].join(' AND ');
    // In the order of the placeholders above: company, inventories, then one value for each word.
    const valores = [usuario.empresa_id, JSON.stringify(de.map(({ id }) => id)), ...palabras];
    // Inactive products are not filtered out, only sorted behind the active ones. The whole search
    // is also looked for between line ends, the way busqueda stores each part, so a complete name,
    // SKU or barcode ranks ahead of one that merely contains it.
    const tabla = productos(db);
    // Only the ids are sorted: carrying 20,000 documents through the sorter would take ten times as long.
    const ids = preparar(
      db,
      `SELECT id FROM productos WHERE ${donde}
       ORDER BY activo DESC, instr(busqueda, ?) > 0 DESC, id IN (SELECT value FROM json_each(?)) DESC,
         veces_usado DESC, busqueda LIMIT ? OFFSET ?`,
    ).all(...valores, `\n${plegar(busqueda.trim())}\n`, JSON.stringify(suyos), limite, desde);
    // Counts without the limit, so the total is that of the whole search and not of the page.
    const hallados = preparar(db, `SELECT count(*) AS total FROM productos WHERE ${donde}`).get(...valores);
    const porId = new Map(de.map((inventario) => [inventario.id, inventario]));
    return {
      productos: ids.map(({ id }) => {
        // The id was read just before in the same synchronous run, so the product is still there;
        // its inventory is in the map because the query admits no others.
        const producto = tabla.porId(String(id))!;
        const inventario = porId.get(producto.inventario_id)!;
        return { ...filaProducto(inventario, producto), es_favorito: suyos.includes(producto.id) };
      }),
      total: Number(hallados?.['total'] ?? 0),
    };
  }

  api.get(
    `/${recurso}/inventarios-sucursal/:sucursalId`,
    { config, schema: { params: PorSucursal } },
    ({ usuario, params }) => ({
      inventarios: deSucursal(usuario, params.sucursalId).map(({ id, nombre }) => ({ id, nombre })),
    }),
  );

  api.get(
    `/${recurso}/productos-paginados/:sucursalId`,
    { config, schema: { params: PorSucursal, querystring: Pagina } },
    ({ usuario, params, query }) => {
      const { page, pageSize, q, inventario_id } = query;
      // Narrows the branch's own inventories, so the id of one from another branch leaves none and
      // gives an empty result.
      const de = deSucursal(usuario, params.sucursalId).filter(
        ({ id }) => !inventario_id || id === inventario_id,
      );
      // Page 2 with 24 to a page skips 48 products and returns the 49th to the 72nd.
      return buscar(usuario, de, q, page * pageSize, pageSize);
    },
  );

  // The same search with no words and no limit; the total is left out of the answer.
  api.get(
    `/${recurso}/productos/:sucursalId`,
    { config, schema: { params: PorSucursal } },
    ({ usuario, params }) => ({
      productos: buscar(usuario, deSucursal(usuario, params.sucursalId), '').productos,
    }),
  );

  api.post(
    `/${recurso}/productos/:id/favorito`,
    { config, schema: { params: Type.Object({ id: Type.String() }) } },
    ({ usuario, params }) => {
      existente(productos(db).de(usuario.empresa_id, params.id), 'No encontramos ese producto');
      // Made of the user and the product, so there is at most one mark for each pair and it can be
      // removed without looking it up.
      const id = `${usuario.id}:${params.id}`;
      // One request serves both ways: if there was a mark to delete, the product is no longer a
      // favourite; otherwise the mark is stored now.
      if (favoritos(db).borrar(usuario.empresa_id, id)) return { es_favorito: false };
      favoritos(db).guardar({
        id,
        empresa_id: usuario.empresa_id,
        usuario_id: usuario.id,
        producto_id: params.id,
      });
      return { es_favorito: true };
    },
  );
}
