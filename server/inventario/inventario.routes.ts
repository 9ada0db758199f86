/*
 * Serves the inventories and their categories, and mounts the routes for Excel import, products,
 * analysis and product files on the same app. Routes that get an inventory's id first fetch it
 * with inventarioDe, which searches the user's own company and applies the visibility rule, and
 * only then read or change anything. Changes and deletions go through cambiar and eliminar with
 * the name of the action. Inventories are sent out through conTotal, which adds the number of
 * products.
 */
import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { cambiar, eliminar } from '../auditoria/cambiar.ts';
import { exigirPermiso } from '../auth/guardia.ts';
import { exigirTelefonoVerificado } from '../catalogo-funnel/telefonos.datos.ts';
import { preparar } from '../db/coleccion.ts';
import { elegir } from '../http/elegir.ts';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { exigirSucursal } from '../sucursal/sucursal.rules.ts';
import { igualable } from '../texto.ts';
import { analisisDeProductos } from './analisis.routes.ts';
import { archivosDeProducto, quitarArchivos } from './archivos.routes.ts';
import { NuevoInventario, crearInventario, exigirNombre } from './crear.ts';
import { Cambios } from './esquemas.ts';
import { importarExcel } from './excel/excel.routes.ts';
import {
  categoriasInventario,
  inventarioDe,
  inventarios,
  movimientosInventario,
  productos,
} from './inventario.datos.ts';
import type { InventarioGuardado } from './inventario.datos.ts';
import { productosInventario } from './productos.routes.ts';

const Id = Type.Object({ id: Type.String() });
/** Rights of their own; every other change needs "inv.editar". */
const DERECHOS: Partial<Record<string, string | string[]>> = {
  publicar_internet: 'inv.publicar',
  nivel_funnel: ['catalogo.funnel.configurar', 'inv.editar'],
  numero_whatsapp_id: ['catalogo.funnel.configurar', 'inv.editar'],
};

export const inventario: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const config = { permiso: ['inv.ver', 'ventas.ver', 'oc.ver', 'cot.ver', 'rep.inventario'] };
  // A field may be called "__proto__": values are read by name, never merged into objects.
  app.addContentTypeParser(
    'application/json',
    { parseAs: 'string' },
    app.getDefaultJsonParser('ignore', 'ignore'),
  );
  // The JSON parser is set before any of these four. The two that are called directly add their
  // routes to this same app and so use that parser too.
  app.register(importarExcel);
  productosInventario(app);
  analisisDeProductos(app);
  app.register(archivosDeProducto);

  // The number of products isn't stored with the inventory: it is counted for each answer, so no
  // write has to keep it up to date. A list costs one count for each inventory in it.
  const conTotal = (uno: InventarioGuardado) => ({
    ...uno,
    productos_count: productos(db).contar(uno.empresa_id, { inventario_id: uno.id }),
  });

  api.get('/inventario/bySucursal/:id', { config, schema: { params: Id } }, ({ usuario, params: { id } }) => {
    // The list below filters by company and branch only; whether this user may see the branch is
    // settled here.
    exigirSucursal(db, usuario, id);
    const suyos = inventarios(db).lista(usuario.empresa_id, { donde: { sucursal_id: id } });
    return { inventarios: suyos.map(conTotal) };
  });

  api.get('/inventario/:id', { config, schema: { params: Id } }, ({ usuario, params }) => ({
    inventario: conTotal(inventarioDe(db, usuario, params.id)),
  }));

  api.post(
    '/inventario/create',
    {
      config: { permiso: 'inv.crear' },
      schema: { body: NuevoInventario },
    },
    ({ usuario, body }) => {
      const creado = crearInventario(db, usuario, body);
      return { inventario: conTotal(creado), campos: creado.campos };
    },
  );

  api.put(
    '/inventario/update/:id',
    {
      config: { permiso: ['inv.editar', 'inv.publicar', 'catalogo.funnel.configurar'] },
      schema: {
        params: Id,
        body: Type.Object({
          ...Cambios.properties,
          campos_visibles_online: Type.Optional(Type.Array(Type.String())),
        }),
      },
    },
    ({ usuario, params, body }) => {
      const anterior = inventarioDe(db, usuario, params.id);
      // This is a list of field ids, not a property of the inventory, so it is handled apart from
      // the plain changes and ends up as a flag on each field.
      const { campos_visibles_online: visibles } = body;
      const cambios = elegir(Cambios, body);
      // Runs before the comparison below, so the loop compares the name that will be stored, not
      // the one that was typed.
      if (cambios.nombre !== undefined) cambios.nombre = exigirNombre(cambios.nombre);
      // Only a value that differs asks for its right, so a form may send everything back. Someone
      // who changes nothing but publicar_internet needs inv.publicar, while a new nombre has no
      // entry in DERECHOS and needs inv.editar.
      for (const [clave, valor] of Object.entries(cambios)) {
        if (valor !== anterior[clave as keyof typeof cambios])
          exigirPermiso(usuario, DERECHOS[clave] ?? 'inv.editar');
      }
      // The loop above doesn't see this list, so it needs a check of its own. An empty list is
      // truthy and is checked as well.
      if (visibles) exigirPermiso(usuario, 'inv.editar');
      if (cambios.numero_whatsapp_id !== anterior.numero_whatsapp_id)
        exigirTelefonoVerificado(db, usuario.empresa_id, cambios.numero_whatsapp_id ?? null);
      // With a list, a field is visible online exactly when its id is in it, so an empty list
      // hides them all. Without one the fields keep their flags.
      const cambiado = cambiar(usuario, 'UPDATE_INVENTARIO', inventarios(db), anterior, {
        ...cambios,
        campos: anterior.campos.map((campo) =>
          visibles ? { ...campo, visible_online: visibles.includes(campo.id) } : campo,
        ),
      });
      return { inventario: conTotal(cambiado) };
    },
  );

  api.delete(
    '/inventario/delete/:id',
    { config: { permiso: 'inv.eliminar' }, schema: { params: Id } },
    ({ usuario, params }) => {
      const inventario = inventarioDe(db, usuario, params.id);
      const { empresa_id, id } = inventario;
      // Shared by the check and the deletion, so both cover the same products. It brings two
      // placeholders of its own, company and inventory.
      const suyos = 'FROM productos WHERE empresa_id = ? AND inventario_id = ?';
      // These two are called for their effect alone and their results are dropped; the raw SQL
      // below names both tables directly.
      productos(db);
      movimientosInventario(db);
      // Looks for movements by product, and a single one is enough to refuse. The company is bound
      // twice: once for the movements and once inside the shared fragment.
      const conHistoria = preparar(
        db,
        `SELECT 1 FROM movimientos_inventario WHERE empresa_id = ? AND producto_id IN (SELECT id ${suyos}) LIMIT 1`,
      ).get(empresa_id, empresa_id, id);
      if (conHistoria)
        throw new Rechazo(
          409,
          'Este inventario tiene productos con ventas o movimientos: no se puede eliminar.',
        );
      // Nothing has been deleted up to here, so a refusal leaves the inventory whole. What belongs
      // to it is removed step by step, and the inventory itself goes last.
      preparar(db, `DELETE ${suyos}`).run(empresa_id, id);
      // Files carry their own inventario_id, so they can still be found once the products are
      // gone.
      quitarArchivos(app, empresa_id, { inventario_id: id });
      for (const categoria of categoriasInventario(db).lista(empresa_id, { donde: { inventario_id: id } }))
        categoriasInventario(db).borrar(empresa_id, categoria.id);
      eliminar(usuario, 'DELETE_INVENTARIO', inventarios(db), inventario);
      return {};
    },
  );

  api.get('/inventario/:id/categorias', { config, schema: { params: Id } }, ({ usuario, params }) => {
    // Fetching the inventory first refuses one that the user can't see before its categories are
    // listed.
    const inventario_id = inventarioDe(db, usuario, params.id).id;
    return { categorias: categoriasInventario(db).lista(usuario.empresa_id, { donde: { inventario_id } }) };
  });

  api.post(
    '/inventario/:id/categorias',
    {
      config: { permiso: 'inv.categorias' },
      schema: { params: Id, body: Type.Object({ nombre: Type.String({ maxLength: 100 }) }) },
    },
    ({ usuario, params, body }) => {
      const { empresa_id, id: inventario_id } = inventarioDe(db, usuario, params.id);
      // The schema counts the 100 characters before this trim, so spaces at the ends count too. A
      // name made only of spaces passes the schema and is refused below.
      const nombre = body.nombre.trim();
      if (!nombre) throw new Rechazo(400, 'Escribe el nombre de la categoría.');
      const tabla = categoriasInventario(db);
      // Names are compared in their igualable form. A name that is already there returns the
      // existing category instead of an error, so sending the same one twice stores it once.
      const igual = tabla
        .lista(empresa_id, { donde: { inventario_id } })
        .find((una) => igualable(una.nombre) === igualable(nombre));
      return { categoria: igual ?? tabla.guardar({ id: randomUUID(), empresa_id, inventario_id, nombre }) };
    },
  );
};
