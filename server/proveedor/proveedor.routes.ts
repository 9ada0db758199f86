/*
 * Serves the suppliers of the caller's company: reading them and their articles, creating,
 * replacing and switching them on or off. Routes with an id resolve it through proveedorDe before
 * doing anything else. Writes go through crear and cambiar under an action name, and suppliers
 * leave in the form verProveedor gives them.
 */
import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import type { Static } from 'typebox';
import { CONDICIONES_PAGO_PROVEEDOR } from '../../src/app/purchasing/data/proveedor.ts';
import { cambiar, crear } from '../auditoria/cambiar.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { elegir } from '../http/elegir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { articulosDe } from '../orden-compra/orden-compra.datos.ts';
import { VistaProveedor, proveedores, verProveedor } from './proveedor.datos.ts';
import type { ProveedorGuardado } from './proveedor.datos.ts';

const response = { 200: Type.Object({ proveedor: VistaProveedor }) };
const todos = { 200: Type.Object({ proveedores: Type.Array(VistaProveedor) }) };
const Id = Type.Object({ id: Type.String() });
/**
 * The default turns a field left out of the body into '', which is why datosDe can trim the name
 * without testing for undefined.
 */
const texto = (maxLength = 300) => Type.String({ maxLength, default: '' });
/**
 * Payment terms are the one field without a default, so they can be absent altogether; the PUT
 * route has to allow for that.
 */
const Datos = Type.Object({
  nombre_comercial: texto(),
  nombre_contacto: texto(),
  email: texto(254),
  telefono: texto(40),
  direccion: texto(500),
  pais: Type.String({ maxLength: 3, default: 'MEX' }),
  rfc: texto(13),
  razon_social: texto(),
  regimen_fiscal: texto(10),
  codigo_postal_sat: texto(5),
  condiciones_pago: Type.Optional(
    Type.Union(CONDICIONES_PAGO_PROVEEDOR.map((condicion) => Type.Literal(condicion))),
  ),
  notas: texto(5000),
});

function datosDe(cuerpo: Static<typeof Datos>) {
  // The schema lets an empty name through, since '' is its own default, so the rule is kept here
  // for both create and replace. A name of blanks alone is refused as well.
  if (!cuerpo.nombre_comercial.trim()) throw new Rechazo(400, 'El nombre comercial es obligatorio');
  return elegir(Datos, cuerpo);
}

/**
 * The search is bound to the user's company, so the id of a supplier elsewhere gets the same
 * answer as one that does not exist.
 */
export const proveedorDe = (db: DatabaseSync, usuario: UsuarioGuardado, id: string): ProveedorGuardado =>
  existente(proveedores(db).de(usuario.empresa_id, id), 'No encontramos ese proveedor.');

export const proveedor: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  // The list route widens these four with the two purchase order rights; a single supplier and his
  // articles stay with these.
  const config = { permiso: ['prov.ver', 'prov.crear', 'prov.editar', 'prov.activar'] };

  api.get(
    '/proveedor',
    { config: { permiso: [...config.permiso, 'oc.crear', 'oc.editar'] }, schema: { response: todos } },
    ({ usuario }) => ({
      proveedores: proveedores(db)
        .lista(usuario.empresa_id, { orden: ['nombre_comercial'] })
        .map(verProveedor),
    }),
  );

  api.get('/proveedor/:id', { config, schema: { params: Id, response } }, ({ usuario, params }) => ({
    proveedor: verProveedor(proveedorDe(db, usuario, params.id)),
  }));

  // The supplier is resolved first, so an unknown id is refused before articles are looked up.
  api.get('/proveedor/:id/articulos', { config, schema: { params: Id } }, ({ usuario, params }) => ({
    articulos: articulosDe(db, usuario, proveedorDe(db, usuario, params.id).id),
  }));

  // Id, company, active state and creation time are set after the form data are spread, so nothing
  // in the body can replace them. A new supplier starts out active.
  api.post(
    '/proveedor',
    { config: { permiso: 'prov.crear' }, schema: { body: Datos, response } },
    ({ usuario, body }) => ({
      proveedor: verProveedor(
        crear(usuario, 'CREATE_PROVEEDOR', proveedores(db), {
          ...datosDe(body),
          id: randomUUID(),
          empresa_id: usuario.empresa_id,
          activo: true,
          created_at: new Date().toISOString(),
        }),
      ),
    }),
  );

  api.put(
    '/proveedor/:id',
    { config: { permiso: 'prov.editar' }, schema: { params: Id, body: Datos, response } },
    ({ usuario, params, body }) => {
      const antes = proveedorDe(db, usuario, params.id);
      // What the form leaves out, such as the payment terms, is no longer so.
      const datos = { condiciones_pago: undefined, ...datosDe(body) };
      // In datos the form is spread last, so terms that were sent win over the undefined: NET30 in
      // the body stays NET30, while a body without terms overwrites the stored ones.
      return { proveedor: verProveedor(cambiar(usuario, 'UPDATE_PROVEEDOR', proveedores(db), antes, datos)) };
    },
  );

  api.patch(
    '/proveedor/:id/toggle',
    { config: { permiso: 'prov.activar' }, schema: { params: Id, response } },
    ({ usuario, params }) => {
      const antes = proveedorDe(db, usuario, params.id);
      // The new state is the opposite of the stored one and not taken from the request, so sending
      // it twice puts the supplier back where he was.
      const cambios = { activo: !antes.activo };
      return {
        proveedor: verProveedor(cambiar(usuario, 'TOGGLE_PROVEEDOR', proveedores(db), antes, cambios)),
      };
    },
  );
};
