import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import { anotarPaso } from '../auditoria/cambiar.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { clientes, contactoDe } from '../cliente/cliente.datos.ts';
import { hechoDe, rutasPdfEditado } from '../documentos/pdf-editado.ts';
import { enviarCorreo } from '../email/enviar-correo.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import { entreDias, fechaImpresa } from '../fechas.ts';
import { anulable } from '../http/anulable.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { atenderUnaVez } from '../http/una-vez.ts';
import { rutasProductosVendibles } from '../inventario/productos-vendibles.ts';
import { visible } from '../sucursal/sucursal.rules.ts';
import { convertir } from './convertir.ts';
import { alDia, cotizaciones as tabla, verCotizacion } from './cotizaciones.datos.ts';
import type { CotizacionGuardada } from './cotizaciones.datos.ts';
import { NuevaCotizacion, guardarCotizacion } from './guardar.ts';
import { enlaceDe, pdfCotizacion } from './pdf.ts';

const Id = Type.Object({ id: Type.String() });
const Opcional = Type.Optional(Type.String());
const Dia = Type.Optional(Type.String({ format: 'date' }));
const LECTORES = [
  'cot.ver',
  'cot.crear',
  'cot.editar',
  'cot.descuento',
  'cot.enviar',
  'cot.compartir',
  'cot.convertir',
  'cot.cancelar',
];

const cotizacionDe = (db: DatabaseSync, usuario: UsuarioGuardado, id: string): CotizacionGuardada =>
  alDia(
    db,
    existente(visible(usuario, tabla(db).de(usuario.empresa_id, id)), 'No encontramos esa cotización.'),
  );

export const cotizaciones: Recurso = async (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const config = { permiso: LECTORES };
  rutasProductosVendibles(app, 'cotizaciones', ['cot.crear', 'cot.editar']);

  const responder = (
    usuario: UsuarioGuardado,
    accion: string,
    cotizacion: CotizacionGuardada,
    antes?: CotizacionGuardada,
  ) => {
    anotarPaso(usuario, accion, tabla(db), cotizacion, antes);
    return { cotizacion: verCotizacion(cotizacion) };
  };

  api.get(
    '/cotizaciones',
    {
      config,
      schema: {
        querystring: Type.Object({
          sucursal_id: Opcional,
          estado: Opcional,
          cliente_id: Opcional,
          fecha_inicio: Dia,
          fecha_fin: Dia,
        }),
      },
    },
    ({ usuario, query }) => {
      const { sucursal_id, estado, cliente_id, fecha_inicio, fecha_fin } = query;
      return {
        cotizaciones: tabla(db)
          .lista(usuario.empresa_id, {
            donde: { ...(cliente_id && { cliente_id }) },
            entre: { created_at: entreDias(fecha_inicio, fecha_fin, usuario.zona_horaria) },
            orden: ['-created_at'],
          })
          .filter((una) => visible(usuario, una) && (!sucursal_id || una.sucursal_id === sucursal_id))
          .map((una) => alDia(db, una))
          .filter((una) => !estado || una.estado === estado)
          .map((una) => ({ ...verCotizacion(una), lineas: undefined })),
      };
    },
  );

  api.get('/cotizaciones/:id', { config, schema: { params: Id } }, ({ usuario, params }) => ({
    cotizacion: verCotizacion(cotizacionDe(db, usuario, params.id)),
  }));

  api.get('/cotizaciones/:id/pdf', { config, schema: { params: Id } }, async ({ usuario, params }, reply) =>
    reply.type('application/pdf').send(await pdfCotizacion(app, cotizacionDe(db, usuario, params.id))),
  );

  api.post(
    '/cotizaciones',
    { config: { permiso: 'cot.crear' }, schema: { body: NuevaCotizacion } },
    ({ usuario, body }) => responder(usuario, 'CREATE_COTIZACION', guardarCotizacion(db, usuario, body)),
  );

  api.patch(
    '/cotizaciones/:id',
    { config: { permiso: 'cot.editar' }, schema: { params: Id, body: NuevaCotizacion } },
    ({ usuario, params, body }) => {
      const antes = cotizacionDe(db, usuario, params.id);
      return responder(usuario, 'UPDATE_COTIZACION', guardarCotizacion(db, usuario, body, antes), antes);
    },
  );

  api.post(
    '/cotizaciones/:id/enviar',
    {
      config: { permiso: 'cot.enviar' },
      schema: { params: Id, body: Type.Object({ enviar_email: Type.Boolean({ default: true }) }) },
    },
    async (request) => {
      const { usuario, params, body } = request;
      const fecha_emision = new Date().toISOString();
      /** As it will be once it is sent; an offer that is sent again keeps its date. */
      const enviada = (antes: CotizacionGuardada): CotizacionGuardada => {
        if (antes.estado !== 'borrador' && antes.estado !== 'enviada')
          throw new Rechazo(409, 'Solo se envían cotizaciones en borrador o ya enviadas.');
        const nueva: CotizacionGuardada = { ...antes, estado: 'enviada' };
        if (antes.estado === 'borrador') nueva.fecha_emision = fecha_emision;
        if (alDia(db, nueva).estado === 'expirada')
          throw new Rechazo(409, 'Su fecha de vencimiento ya pasó. Cámbiala antes de enviarla.');
        return nueva;
      };
      const borrador = cotizacionDe(db, usuario, params.id);
      const pdf = body.enviar_email ? await pdfCotizacion(app, enviada(borrador)) : null;
      return atenderUnaVez(db, request, () => {
        const antes = cotizacionDe(db, usuario, params.id);
        if (hechoDe(antes) !== hechoDe(borrador))
          throw new Rechazo(409, 'La cotización cambió mientras se enviaba. Revísala y envíala de nuevo.');
        const nueva = tabla(db).guardar(enviada(antes));
        if (pdf) mandar(usuario, nueva, pdf);
        return responder(usuario, 'ENVIAR_COTIZACION', nueva, antes);
      });
    },
  );

  function mandar(usuario: UsuarioGuardado, cotizacion: CotizacionGuardada, pdf: Buffer): void {
    const { empresa_id, cliente_id, folio, fecha_vencimiento } = cotizacion;
    const cliente = clientes(db).de(empresa_id, cliente_id);
    const para = cliente && contactoDe(cliente, 'correo');
    if (!para) throw new Rechazo(409, 'El cliente no tiene email registrado');
    const empresa = empresas(db).porId(empresa_id);
    enviarCorreo(app, usuario, {
      para,
      asunto: `Cotización ${folio} de ${empresa?.nombre_comercial || empresa?.nombre}`,
      texto: [
        `Hola, ${cliente.nombre}:`,
        `Te enviamos la cotización ${folio}, válida hasta el ${fechaImpresa(fecha_vencimiento)}. La encuentras en el archivo adjunto.`,
        `Para verla y aceptarla en línea, abre ${enlaceDe(app, cotizacion)}`,
      ].join('\n\n'),
      adjuntos: [{ nombre: `${folio}.pdf`, contenido: pdf }],
    });
  }

  api.post(
    '/cotizaciones/:id/convertir',
    {
      config: { permiso: 'cot.convertir' },
      schema: {
        params: Id,
        body: Type.Object({
          es_credito: Type.Optional(Type.Boolean()),
          turno_caja_id: Type.Optional(anulable(Type.String())),
        }),
      },
    },
    ({ usuario, params, body }) => {
      const antes = cotizacionDe(db, usuario, params.id);
      return responder(
        usuario,
        'CONVERTIR_COTIZACION',
        convertir(db, usuario, antes, body.es_credito),
        antes,
      );
    },
  );

  api.post(
    '/cotizaciones/:id/cancelar',
    { config: { permiso: 'cot.cancelar' }, schema: { params: Id } },
    ({ usuario, params }) => {
      const antes = cotizacionDe(db, usuario, params.id);
      if (antes.estado === 'convertida')
        throw new Rechazo(409, 'Esta cotización ya es una venta: cancela la venta.');
      const cancelada =
        antes.estado === 'cancelada' ? antes : tabla(db).guardar({ ...antes, estado: 'cancelada' });
      return responder(usuario, 'CANCELAR_COTIZACION', cancelada, antes);
    },
  );

  await rutasPdfEditado<CotizacionGuardada>(app, {
    recurso: 'cotizaciones',
    permiso: 'cot.enviar',
    de: (usuario, id) => cotizacionDe(db, usuario, id),
    guardar: (cambiada) => tabla(db).guardar(cambiada),
    ver: (cambiada) => ({ cotizacion: verCotizacion(cambiada) }),
  });
};
