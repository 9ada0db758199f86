import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import { anotarPaso } from '../auditoria/cambiar.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { transaccion } from '../db/abrir.ts';
import { hechoDe, rutasPdfEditado } from '../documentos/pdf-editado.ts';
import { enviarCorreo } from '../email/enviar-correo.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { rutasProductosVendibles } from '../inventario/productos-vendibles.ts';
import { proveedores } from '../proveedor/proveedor.datos.ts';
import { visible } from '../sucursal/sucursal.rules.ts';
import { esCorreo } from '../texto.ts';
import { ordenesCompra, verOrden } from './orden-compra.datos.ts';
import type { OrdenGuardada } from './orden-compra.datos.ts';
import { NuevaOrden, cancelar, guardarOrden, recibir } from './orden-compra.rules.ts';
import { pdfOrden } from './pdf.ts';

const Id = Type.Object({ id: Type.String() });
const LECTORES = ['oc.ver', 'oc.crear', 'oc.editar', 'oc.emitir', 'oc.cancelar', 'oc.recibir'];
const SIN_CORREO = 'El proveedor no tiene correo electrónico. Agrégalo en el módulo de Proveedores.';

const ordenDe = (db: DatabaseSync, usuario: UsuarioGuardado, id: string): OrdenGuardada =>
  existente(
    visible(usuario, ordenesCompra(db).de(usuario.empresa_id, id)),
    'No encontramos esa orden de compra.',
  );

export const ordenCompra: Recurso = async (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const config = { permiso: LECTORES };
  rutasProductosVendibles(app, 'orden-compra', ['oc.crear', 'oc.editar']);

  /** The changed order as the answer, noted in the audit log unless nothing changed. */
  const responder = (
    usuario: UsuarioGuardado,
    accion: string,
    orden: OrdenGuardada,
    antes?: OrdenGuardada,
  ) => {
    anotarPaso(usuario, accion, ordenesCompra(db), orden, antes);
    return { oc: verOrden(db, orden) };
  };

  api.get(
    '/orden-compra',
    {
      config,
      schema: {
        querystring: Type.Object({
          estado: Type.Optional(Type.String()),
          sucursal_id: Type.Optional(Type.String()),
        }),
      },
    },
    ({ usuario, query: { estado, sucursal_id } }) => ({
      ocs: ordenesCompra(db)
        .lista(usuario.empresa_id, {
          donde: { ...(estado && { estado }), ...(sucursal_id && { sucursal_id }) },
          orden: ['-created_at'],
        })
        .filter((orden) => visible(usuario, orden))
        .map((orden) => ({ ...verOrden(db, orden), lineas: undefined })),
    }),
  );

  api.get('/orden-compra/:id', { config, schema: { params: Id } }, ({ usuario, params }) => ({
    oc: verOrden(db, ordenDe(db, usuario, params.id)),
  }));

  api.get('/orden-compra/:id/pdf', { config, schema: { params: Id } }, async ({ usuario, params }, reply) =>
    reply.type('application/pdf').send(await pdfOrden(app, ordenDe(db, usuario, params.id))),
  );

  api.post(
    '/orden-compra',
    { config: { permiso: 'oc.crear' }, schema: { body: NuevaOrden } },
    ({ usuario, body }) => responder(usuario, 'CREATE_ORDEN_COMPRA', guardarOrden(db, usuario, body)),
  );

  api.put(
    '/orden-compra/:id',
    { config: { permiso: 'oc.editar' }, schema: { params: Id, body: NuevaOrden } },
    ({ usuario, params, body }) => {
      const antes = ordenDe(db, usuario, params.id);
      return responder(usuario, 'UPDATE_ORDEN_COMPRA', guardarOrden(db, usuario, body, antes), antes);
    },
  );

  api.patch(
    '/orden-compra/:id/emitir',
    {
      config: { permiso: 'oc.emitir' },
      schema: { params: Id, body: Type.Object({ enviar_email: Type.Boolean({ default: true }) }) },
    },
    async ({ usuario, params, body }) => {
      const borrador = ordenDe(db, usuario, params.id);
      const fecha_emision = new Date().toISOString();
      const pdf = body.enviar_email ? await pdfOrden(app, { ...borrador, fecha_emision }) : null;
      return transaccion(db, () => {
        const antes = ordenDe(db, usuario, params.id);
        // Pressed again because the answer was lost: it was sent, once.
        if (antes.estado === 'enviada') return { oc: verOrden(db, antes) };
        if (antes.estado !== 'borrador') throw new Rechazo(409, 'Solo se emiten órdenes en borrador.');
        if (hechoDe(antes) !== hechoDe(borrador))
          throw new Rechazo(409, 'La orden cambió mientras se emitía. Revísala y emítela de nuevo.');
        const { folio, proveedor_id } = antes;
        if (pdf) {
          const para = proveedores(db).de(usuario.empresa_id, proveedor_id)?.email?.trim();
          if (!para) throw new Rechazo(409, SIN_CORREO);
          if (!esCorreo(para))
            throw new Rechazo(409, `«${para}» no es un correo. Corrígelo en el módulo de Proveedores.`);
          enviarCorreo(app, usuario, {
            para,
            asunto: `Orden de compra ${folio}`,
            texto: `Te enviamos la orden de compra ${folio}. La encuentras en el archivo adjunto.`,
            adjuntos: [{ nombre: `${folio}.pdf`, contenido: pdf }],
          });
        }
        const emitida = ordenesCompra(db).guardar({ ...antes, estado: 'enviada', fecha_emision });
        return responder(usuario, 'EMITIR_ORDEN_COMPRA', emitida, antes);
      });
    },
  );

  api.post(
    '/orden-compra/:id/recibir',
    {
      config: { permiso: 'oc.recibir' },
      schema: {
        params: Id,
        body: Type.Object({
          recepciones: Type.Array(
            Type.Object({
              linea_id: Type.String(),
              cantidad_nueva: Type.Number({ exclusiveMinimum: 0, maximum: 1e9 }),
            }),
            { minItems: 1, maxItems: 1000 },
          ),
        }),
      },
    },
    ({ usuario, params, body }) => {
      const antes = ordenDe(db, usuario, params.id);
      return responder(usuario, 'RECIBIR_ORDEN_COMPRA', recibir(db, antes, body.recepciones), antes);
    },
  );

  api.patch(
    '/orden-compra/:id/cancelar',
    { config: { permiso: 'oc.cancelar' }, schema: { params: Id } },
    ({ usuario, params }) => {
      const antes = ordenDe(db, usuario, params.id);
      return responder(usuario, 'CANCELAR_ORDEN_COMPRA', cancelar(db, antes), antes);
    },
  );

  await rutasPdfEditado<OrdenGuardada>(app, {
    recurso: 'orden-compra',
    permiso: 'oc.emitir',
    de: (usuario, id) => ordenDe(db, usuario, id),
    guardar: (cambiada) => ordenesCompra(db).guardar(cambiada),
    ver: (cambiada) => ({ oc: verOrden(db, cambiada) }),
  });
};
