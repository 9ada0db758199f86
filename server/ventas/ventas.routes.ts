import type { FastifyRequest } from 'fastify';
import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { enviarCorreo } from '../email/enviar-correo.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import { entreDias } from '../fechas.ts';
import { anulable } from '../http/anulable.ts';
import { elegir } from '../http/elegir.ts';
import { existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { rutasProductosVendibles } from '../inventario/productos-vendibles.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import type { SucursalGuardada } from '../sucursal/sucursal.datos.ts';
import { veSucursal, visible } from '../sucursal/sucursal.rules.ts';
import { NuevaVenta, crearVenta } from './crear.ts';
import { devolver } from './devolver.ts';
import { cancelar, confirmar, pagar } from './estados.ts';
import { textoTicket } from './ticket.ts';
import { VistaVenta, ventas as tabla, verVenta } from './ventas.datos.ts';
import type { VentaGuardada } from './ventas.datos.ts';

const Id = Type.Object({ id: Type.String() });
const Nulo = anulable(Type.String({ maxLength: 300 }));
const Filtros = Type.Object({
  sucursal_id: Type.Optional(Type.String()),
  estado: Type.Optional(Type.String()),
  cliente_id: Type.Optional(Type.String()),
  fecha_inicio: Type.Optional(Type.String({ format: 'date' })),
  fecha_fin: Type.Optional(Type.String({ format: 'date' })),
});
const Facturacion = Type.Object({
  rfc: Type.String({ minLength: 12, maxLength: 13 }),
  razon_social: Nulo,
  regimen_fiscal: Nulo,
  codigo_postal: Nulo,
  uso_cfdi: Nulo,
  forma_pago_sat: Nulo,
  email: Nulo,
});

const response = { 200: Type.Object({ venta: VistaVenta }) };
const LECTORES = ['ventas.ver', 'ventas.crear'];

export const ventas: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;

  rutasProductosVendibles(app, 'ventas', LECTORES);

  /** The sale with its branch, when it is one of the user's. */
  function ventaDe(usuario: UsuarioGuardado, id: string) {
    const venta = visible(usuario, tabla(db).de(usuario.empresa_id, id));
    const sucursal = venta && sucursales(db).de(usuario.empresa_id, venta.sucursal_id);
    return existente(venta && sucursal && { venta, sucursal }, 'La venta ya no existe o fue eliminada.');
  }

  const anotar = (
    usuario: UsuarioGuardado,
    accion: string,
    { id, folio, estado, total }: VentaGuardada,
    antes?: VentaGuardada,
  ) =>
    auditar(db, usuario, {
      accion,
      tabla: 'ventas',
      id_registro: id,
      datos_nuevos: { folio, estado, total },
      ...(antes && { datos_anteriores: { estado: antes.estado } }),
    });

  /** One step in the life of a sale, noted in the audit log unless it changed nothing. */
  const paso = (
    request: FastifyRequest,
    id: string,
    accion: string,
    cambio: (venta: VentaGuardada, sucursal: SucursalGuardada) => VentaGuardada,
  ) => {
    const { venta, sucursal } = ventaDe(request.usuario, id);
    const nueva = cambio(venta, sucursal);
    if (nueva !== venta) anotar(request.usuario, accion, nueva, venta);
    return { venta: verVenta(db, nueva) };
  };

  api.get(
    '/ventas',
    { config: { permiso: LECTORES }, schema: { querystring: Filtros } },
    ({ usuario, query }, reply) => {
      const { sucursal_id, estado, cliente_id, fecha_inicio, fecha_fin } = query;
      const suyas = usuario.role === 'PRIMARY' ? undefined : usuario.sucursales;
      const de = sucursal_id ? [sucursal_id].filter((id) => veSucursal(usuario, id)) : suyas;
      const respuesta = tabla(db).respuestaJson(usuario.empresa_id, 'ventas', {
        donde: {
          ...(de && { sucursal_id: de }),
          ...(estado && { estado }),
          ...(cliente_id && { cliente_id }),
        },
        entre: { created_at: entreDias(fecha_inicio, fecha_fin, usuario.zona_horaria) },
        orden: ['-created_at'],
      });
      return reply.type('application/json').send(respuesta);
    },
  );

  api.get(
    '/ventas/:id',
    { config: { permiso: LECTORES }, schema: { params: Id, response } },
    ({ usuario, params }) => ({
      venta: verVenta(db, ventaDe(usuario, params.id).venta),
    }),
  );

  api.post(
    '/ventas',
    { config: { permiso: 'ventas.crear' }, schema: { body: NuevaVenta, response } },
    (request) => {
      const venta = crearVenta(db, request.usuario, request.body);
      anotar(request.usuario, 'CREATE_VENTA', venta);
      return { venta: verVenta(db, venta) };
    },
  );

  api.patch(
    '/ventas/:id/confirmar',
    {
      config: { permiso: 'ventas.confirmar' },
      schema: { params: Id, body: Type.Object({ turno_caja_id: Type.Optional(Nulo) }), response },
    },
    (request) =>
      paso(request, request.params.id, 'CONFIRMAR_VENTA', (venta, sucursal) =>
        confirmar(db, venta, sucursal, request.body.turno_caja_id ?? null),
      ),
  );

  api.patch(
    '/ventas/:id/pagar',
    { config: { permiso: 'ventas.pagar' }, schema: { params: Id, response } },
    (request) =>
      paso(request, request.params.id, 'PAGAR_VENTA', (venta, sucursal) => pagar(db, venta, sucursal)),
  );

  api.patch(
    '/ventas/:id/cancelar',
    { config: { permiso: 'ventas.cancelar' }, schema: { params: Id, response } },
    (request) => paso(request, request.params.id, 'CANCELAR_VENTA', (venta) => cancelar(db, venta)),
  );

  api.patch(
    '/ventas/:id/devolver',
    {
      config: { permiso: 'ventas.devolver' },
      schema: {
        params: Id,
        body: Type.Object({
          motivo: Type.String({ maxLength: 1000 }),
          lineas: Type.Array(Type.Object({ venta_detalle_id: Type.String(), cantidad: Type.Number() })),
        }),
        response,
      },
    },
    (request) =>
      paso(request, request.params.id, 'DEVOLVER_VENTA', (venta, sucursal) =>
        devolver(db, venta, sucursal, request.body),
      ),
  );

  api.patch(
    '/ventas/:id/facturada',
    {
      config: { permiso: 'ventas.pagar' },
      schema: { params: Id, body: Type.Object({ facturada: Type.Boolean() }), response },
    },
    (request) =>
      paso(request, request.params.id, 'MARCAR_FACTURADA_VENTA', (venta) =>
        tabla(db).guardar({ ...venta, facturada: request.body.facturada }),
      ),
  );

  api.post(
    '/ventas/:id/facturacion',
    { config: { permiso: 'ventas.pagar' }, schema: { params: Id, body: Facturacion } },
    (request) => {
      const { usuario, params } = request;
      const { venta } = ventaDe(usuario, params.id);
      const facturacion = elegir(Facturacion, request.body);
      anotar(usuario, 'GUARDAR_FACTURACION_VENTA', tabla(db).guardar({ ...venta, facturacion }));
      return { facturacion };
    },
  );

  api.post(
    '/ventas/:id/enviar-ticket',
    {
      config: { permiso: LECTORES },
      schema: { params: Id, body: Type.Object({ email: Type.Optional(Nulo) }) },
    },
    ({ usuario, params, body }) => {
      const { venta, sucursal } = ventaDe(usuario, params.id);
      const vista = verVenta(db, venta);
      const para = body.email ?? vista.cliente_email ?? '';
      const texto = textoTicket(vista, empresas(db).porId(usuario.empresa_id), sucursal.timezone);
      enviarCorreo(app, usuario, { para, asunto: `Tu ticket ${venta.folio}`, texto });
      anotar(usuario, 'ENVIAR_TICKET_VENTA', venta);
      return {};
    },
  );
};
