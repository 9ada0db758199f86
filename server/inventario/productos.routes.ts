/*
 * Serves the products of an inventory over HTTP: listing, adjusting, creating, changing, deleting,
 * reactivating and reading their movements. A handler first resolves the inventory or product for
 * the signed-in user and works only with what that gives back. Creating and updating both save
 * through guardarValores and then write to the audit log, whereas deleting writes the log first. A
 * deletion ends either in a deactivated product or in a removed one, depending on whether other
 * records still name it.
 */
import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { cambiar } from '../auditoria/cambiar.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { sigueNombrado } from '../db/referencias.ts';
import { anulable } from '../http/anulable.ts';
import { sin } from '../http/elegir.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { ventas } from '../ventas/ventas.datos.ts';
import { productosAjuste } from './ajuste.ts';
import { quitarArchivos } from './archivos.routes.ts';
import { productoVacio } from './crear.ts';
import { inventarioDe, movimientosInventario, productoDe, productos } from './inventario.datos.ts';
import type { ProductoGuardado } from './inventario.datos.ts';
import { conCambioDeStock, guardarValores } from './producto.rules.ts';

const Id = Type.Object({ id: Type.String() });
const IdProducto = Type.Object({ id: Type.String(), producto_id: Type.String() });
/**
 * Any column name with any value gets past the schema, because products hold their data under
 * names such as "Nombre del producto" or "Stock" and not in fixed fields.
 */
const Valores = Type.Object({ valores: Type.Record(Type.String(), Type.Unknown()) });

/**
 * Leaves the company id and the busqueda field out of what create and update send back.
 */
const ver = (producto: ProductoGuardado) => sin(producto, 'empresa_id', 'busqueda');

export const productosInventario: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;

  // At least one of the two products must be given: the record id comes from despues, or from
  // antes when there is nothing afterwards, as in a deletion. Only valores goes into the log, not
  // the product's other fields.
  const anotar = (
    usuario: UsuarioGuardado,
    accion: string,
    antes?: ProductoGuardado,
    despues?: ProductoGuardado,
  ) =>
    auditar(db, usuario, {
      accion,
      tabla: 'productos',
      id_registro: (despues ?? antes)!.id,
      datos_anteriores: antes?.valores,
      datos_nuevos: despues?.valores,
    });

  api.get(
    '/inventario/:id/productos',
    {
      config: { permiso: ['inv.ver', 'ventas.ver', 'oc.ver', 'cot.ver', 'rep.inventario'] },
      schema: { params: Id },
    },
    ({ usuario, params }, reply) => {
      const donde = { inventario_id: inventarioDe(db, usuario, params.id).id };
      return reply
        .type('application/json')
        .send(productos(db).respuestaJson(usuario.empresa_id, 'productos', { donde }));
    },
  );

  api.get(
    '/inventario/:id/productos/ajuste',
    {
      config: { permiso: 'inv.producto.editar' },
      schema: {
        params: Id,
        querystring: Type.Object({
          page: Type.Integer({ minimum: 1, default: 1 }),
          pageSize: Type.Integer({ minimum: 1, maximum: 200, default: 20 }),
          q: Type.String({ maxLength: 200, default: '' }),
          todos: Type.Boolean({ default: false }),
        }),
      },
    },
    ({ usuario, params, query: { page, pageSize, q, todos } }) => {
      // The whole filtered list is worked out before the page is cut from it, so total counts all
      // matches. Page 2 of 20 takes positions 20 to 39, and a page past the end is empty with the
      // same total.
      const lista = productosAjuste(db, inventarioDe(db, usuario, params.id), q, todos);
      return {
        ...lista,
        productos: lista.productos.slice((page - 1) * pageSize, page * pageSize),
        total: lista.productos.length,
      };
    },
  );

  api.post(
    '/inventario/:id/productos',
    { config: { permiso: 'inv.producto.crear' }, schema: { params: Id, body: Valores } },
    ({ usuario, params, body }) => {
      const inventario = inventarioDe(db, usuario, params.id);
      // Creation is an update of an empty product: the final true is what tells guardarValores
      // that the product is new.
      const producto = guardarValores(db, inventario, productoVacio(inventario), body.valores, true);
      anotar(usuario, 'CREATE_PRODUCTO', undefined, producto);
      return { producto: ver(producto) };
    },
  );

  api.put(
    '/inventario/:id/productos/:producto_id',
    {
      config: { permiso: 'inv.producto.editar' },
      schema: {
        params: IdProducto,
        // An adjustment says by how much: stock may have moved since its list was read.
        body: Type.Object({ ...Valores.properties, cambio_stock: Type.Optional(Type.Number()) }),
      },
    },
    ({ usuario, params, body }) => {
      const { inventario, producto: anterior } = productoDe(db, usuario, params);
      // Without cambio_stock the values are saved as sent, stock included. With it, even when it
      // is 0, they are rebuilt from the product read just above.
      const valores =
        body.cambio_stock === undefined
          ? body.valores
          : conCambioDeStock({ inventario, producto: anterior }, body.valores, body.cambio_stock);
      const producto = guardarValores(db, inventario, anterior, valores);
      anotar(usuario, 'UPDATE_PRODUCTO', anterior, producto);
      return { producto: ver(producto) };
    },
  );

  api.delete(
    '/inventario/:id/productos/:producto_id',
    { config: { permiso: 'inv.producto.eliminar' }, schema: { params: IdProducto } },
    ({ usuario, params }) => {
      const { producto } = productoDe(db, usuario, params);
      // Logged before either outcome, so a product that ends up merely deactivated also has a
      // DELETE_PRODUCTO entry.
      anotar(usuario, 'DELETE_PRODUCTO', producto);
      // Sales, quotes and movements go on naming it.
      const aparte = ['productos', 'favoritos', 'archivos_producto', 'auditoria'];
      // The quotes make the search match a whole id, so "p1" is not found inside "p10". The tables
      // in aparte don't count as use; auditoria has to be among them because the entry just
      // written names this product.
      if (sigueNombrado(db, usuario.empresa_id, `"${producto.id}"`, aparte)) {
        productos(db).guardar({ ...producto, activo: false });
        return { desactivado: true };
      }
      // Files go only when the product itself does. A deactivated one keeps them for when it is
      // reactivated.
      productos(db).borrar(usuario.empresa_id, producto.id);
      quitarArchivos(app, usuario.empresa_id, { producto_id: producto.id });
      return {};
    },
  );

  // The way back from a deletion that only deactivated the product.
  api.post(
    '/inventario/:id/productos/:producto_id/reactivar',
    { config: { permiso: 'inv.producto.editar' }, schema: { params: IdProducto } },
    ({ usuario, params }) => {
      const { producto } = productoDe(db, usuario, params);
      cambiar(usuario, 'TOGGLE_ACTIVO_PRODUCTO', productos(db), producto, { activo: true });
      return {};
    },
  );

  api.patch(
    '/inventario/:id/productos/:producto_id/datos-extra',
    {
      // The form of a new product sends them after creating it.
      config: { permiso: ['inv.producto.editar', 'inv.producto.crear'] },
      schema: {
        params: IdProducto,
        body: Type.Object({
          clave_prod_serv: Type.Optional(Type.String({ maxLength: 500 })),
          clave_unidad: Type.Optional(Type.String({ maxLength: 20 })),
          stock_minimo: Type.Optional(anulable(Type.Number({ minimum: 0 }))),
        }),
      },
    },
    ({ usuario, params, body: { clave_prod_serv, clave_unidad, stock_minimo } }) => {
      const { producto } = productoDe(db, usuario, params);
      // A field that was not sent spreads as false, which adds nothing, so the stored value stays.
      // A key sent as "27111618 — texto" is saved as "27111618", and a null stock_minimo becomes
      // 0.
      productos(db).guardar({
        ...producto,
        // A picked key comes with its description.
        ...(clave_prod_serv !== undefined && { clave_prod_serv: clave_prod_serv.split(' — ')[0]!.trim() }),
        ...(clave_unidad !== undefined && { clave_unidad: clave_unidad.trim() }),
        ...(stock_minimo !== undefined && { stock_minimo: stock_minimo ?? 0 }),
      });
      return {};
    },
  );

  api.get(
    '/inventario/:id/productos/:producto_id/movimientos',
    { config: { permiso: 'inv.producto.movimientos.ver' }, schema: { params: IdProducto } },
    ({ usuario, params }) => {
      const { producto } = productoDe(db, usuario, params);
      const suyos = movimientosInventario(db).lista(usuario.empresa_id, {
        donde: { producto_id: producto.id },
        orden: ['-created_at'],
      });
      // Only sales carry pagada, and it is false when the sale can't be found. documento_id is
      // read for that lookup although it is left out of the answer.
      return {
        movimientos: suyos.map((movimiento) => ({
          ...sin(movimiento, 'empresa_id', 'producto_id', 'inventario_id', 'documento_id'),
          ...(movimiento.tipo === 'venta' && {
            pagada: ventas(db).de(usuario.empresa_id, movimiento.documento_id ?? '')?.estado === 'pagada',
          }),
        })),
      };
    },
  );
};
