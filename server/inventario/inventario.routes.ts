import Type from 'typebox';
import { conEsquemas } from '../app.ts';
import type { Recurso } from '../app.ts';
import { existente } from '../http/rechazo.ts';
import type { UsuarioGuardado } from '../http/sesion.ts';
import { exigirSucursal, visible } from '../sucursal/sucursal.rules.ts';
import { categoriasInventario, inventarios, productos } from './inventario.datos.ts';
import type { InventarioGuardado } from './inventario.datos.ts';

const Id = Type.Object({ id: Type.String() });

export const inventario: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const config = { permiso: ['inv.ver', 'ventas.ver', 'oc.ver', 'cot.ver', 'rep.inventario'] };

  const conCuenta = (uno: InventarioGuardado) => ({
    ...uno,
    productos_count: productos(db).cuenta(uno.empresa_id, { inventario_id: uno.id }),
  });
  const inventarioDe = (usuario: UsuarioGuardado, id: string) =>
    existente(visible(usuario, inventarios(db).de(usuario.empresa_id, id)), 'No encontramos ese inventario');

  api.get('/inventario/bySucursal/:id', { config, schema: { params: Id } }, ({ usuario, params: { id } }) => {
    exigirSucursal(db, usuario, id);
    const suyos = inventarios(db).lista(usuario.empresa_id, { donde: { sucursal_id: id } });
    return { inventarios: suyos.map(conCuenta) };
  });

  api.get('/inventario/:id', { config, schema: { params: Id } }, ({ usuario, params }) => ({
    inventario: conCuenta(inventarioDe(usuario, params.id)),
  }));

  api.get('/inventario/:id/categorias', { config, schema: { params: Id } }, ({ usuario, params }) => {
    const inventario_id = inventarioDe(usuario, params.id).id;
    return { categorias: categoriasInventario(db).lista(usuario.empresa_id, { donde: { inventario_id } }) };
  });

  api.get('/inventario/:id/productos', { config, schema: { params: Id } }, ({ usuario, params }, reply) => {
    const inventario_id = inventarioDe(usuario, params.id).id;
    const respuesta = productos(db).respuestaJson(usuario.empresa_id, 'productos', {
      donde: { inventario_id },
    });
    return reply.type('application/json').send(respuesta);
  });
};
