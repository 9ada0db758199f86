/*
 * Exposes the sales figures of a product, and of a whole inventory, as read-only routes. Each
 * route names its permission, resolves the product or inventory for the current user from the
 * path, and hands it to a function that does the calculation. Only the analysis route shapes its
 * answer further, by the user's rights.
 */
import Type from 'typebox';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { elegirClaves } from '../http/elegir.ts';
import { tienePermiso } from '../auth/guardia.ts';
import { analizar, clientesDeProducto, ventasDeProducto, ventasPorProducto } from './analisis.ts';
import { inventarioDe, productoDe } from './inventario.datos.ts';
import { proveedoresDeProducto } from './proveedores-producto.ts';

const Id = Type.Object({ id: Type.String() });
/**
 * The handlers pass these parameters whole to `productoDe`, so the product is looked up together
 * with the inventory in the path.
 */
const IdProducto = Type.Object({ id: Type.String(), producto_id: Type.String() });

export const analisisDeProductos: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;

  api.get(
    '/inventario/:id/productos/:producto_id/analisis',
    { config: { permiso: 'inv.ver' }, schema: { params: IdProducto } },
    ({ usuario, params }) => {
      // The analysis is worked out in full either way; the permission only decides how much of it
      // leaves the server.
      const analisis = analizar(db, productoDe(db, usuario, params));
      // The product's form needs its keys; how it sells is for those who may know.
      return tienePermiso(usuario, 'inv.producto.clasificacion.ver')
        ? { analisis }
        : { analisis: elegirClaves(analisis, 'clave_prod_serv', 'stock_minimo', 'stock_actual') };
    },
  );

  // Seeing a product does not imply seeing its sales: this route and the two after it each ask for
  // a permission of their own.
  api.get(
    '/inventario/:id/productos/:producto_id/ventas',
    { config: { permiso: 'inv.producto.ventas.ver' }, schema: { params: IdProducto } },
    ({ usuario, params }) => ({ ventas: ventasDeProducto(db, productoDe(db, usuario, params).producto) }),
  );

  api.get(
    '/inventario/:id/productos/:producto_id/clientes',
    { config: { permiso: 'inv.producto.clientes.ver' }, schema: { params: IdProducto } },
    ({ usuario, params }) => clientesDeProducto(db, productoDe(db, usuario, params).producto),
  );

  api.get(
    '/inventario/:id/productos/:producto_id/proveedores',
    { config: { permiso: 'inv.producto.proveedores.ver' }, schema: { params: IdProducto } },
    ({ usuario, params }) => proveedoresDeProducto(db, productoDe(db, usuario, params).producto),
  );

  // Either date may be left out, and the period is then open at that end. The permission here is
  // for the inventory's sales as a whole, not for one product's.
  api.get(
    '/inventario/:id/ventas-por-producto',
    {
      config: { permiso: 'inv.ventas.ver' },
      schema: {
        params: Id,
        querystring: Type.Object({
          fecha_inicio: Type.Optional(Type.String({ format: 'date' })),
          fecha_fin: Type.Optional(Type.String({ format: 'date' })),
        }),
      },
    },
    ({ usuario, params, query: { fecha_inicio, fecha_fin } }) =>
      ventasPorProducto(db, inventarioDe(db, usuario, params.id), fecha_inicio, fecha_fin),
  );
};
