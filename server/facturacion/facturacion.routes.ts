import { randomBytes } from 'node:crypto';
import Type from 'typebox';
import { MOTIVOS_CANCELACION } from '../../src/app/sales/data/factura.ts';
import type { Factura } from '../../src/app/sales/data/factura.ts';
import { auditar } from '../auditoria/auditoria.datos.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import { sin } from '../http/elegir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import { visible } from '../sucursal/sucursal.rules.ts';
import { ventas } from '../ventas/ventas.datos.ts';
import { xmlCfdi } from './cfdi.ts';
import { facturas } from './factura.datos.ts';
import type { FacturaGuardada } from './factura.datos.ts';
import { pdfFactura } from './pdf.ts';
import { sello } from './sello.routes.ts';

const Id = Type.Object({ id: Type.String() });
const NO_EXISTE = 'No encontramos esa factura.';

export const facturacion: Recurso = async (app) => {
  await app.register(async (hijo) => sello(hijo));
  const api = conEsquemas(app);
  const { db } = app;
  const config = { permiso: ['fact.ver', 'ventas.ver'] };

  const ver = (factura: FacturaGuardada): Factura => ({
    ...sin(factura, 'empresa_id', 'receptor', 'pdf_clave', 'sucursal_id', 'a_credito'),
    conceptos: factura.conceptos.map(({ id, descripcion, cantidad, valor_unitario, importe }) => ({
      id,
      descripcion,
      cantidad,
      valor_unitario,
      importe,
    })),
    pdf_url:
      factura.pdf_clave && `${app.ajustes.sitio}/pos_server/public/facturas/${factura.pdf_clave}/factura.pdf`,
  });
  const facturaDe = (usuario: UsuarioGuardado, id: string) =>
    existente(visible(usuario, facturas(db).de(usuario.empresa_id, id)), NO_EXISTE);

  api.get(
    '/facturacion',
    { config, schema: { querystring: Type.Object({ estado: Type.Optional(Type.String()) }) } },
    ({ usuario, query: { estado } }) => ({
      facturas: facturas(db)
        .lista(usuario.empresa_id, { donde: estado ? { estado } : {}, orden: ['-fecha_emision'] })
        .filter((factura) => visible(usuario, factura))
        .map((factura) => sin(ver(factura), 'conceptos')),
    }),
  );

  api.get('/facturacion/venta/:id', { config, schema: { params: Id } }, ({ usuario, params }) => {
    const donde = { venta_id: params.id };
    // After a cancellation the sale may have a newer invoice.
    const [ultima] = facturas(db).lista(usuario.empresa_id, { donde, orden: ['-fecha_emision'], limite: 1 });
    const factura = visible(usuario, ultima);
    return { factura: factura ? ver(factura) : null };
  });

  api.get('/facturacion/:id', { config, schema: { params: Id } }, ({ usuario, params }) => ({
    factura: ver(facturaDe(usuario, params.id)),
  }));

  /** Who issued an invoice, and the time zone there. */
  const emisorDe = ({ empresa_id, sucursal_id }: FacturaGuardada) =>
    [empresas(db).porId(empresa_id), sucursales(db).de(empresa_id, sucursal_id)?.timezone] as const;

  api.get('/facturacion/:id/xml', { config, schema: { params: Id } }, ({ usuario, params }, reply) => {
    const factura = facturaDe(usuario, params.id);
    return reply.type('application/xml; charset=utf-8').send(xmlCfdi(factura, ...emisorDe(factura)));
  });

  api.post(
    '/facturacion/:id/cancelar',
    {
      config: { permiso: 'fact.cancelar' },
      schema: {
        params: Id,
        body: Type.Object({ motivo: Type.String(), uuid_sustitucion: Type.Optional(Type.String()) }),
      },
    },
    ({ usuario, params, body }) => {
      const factura = facturaDe(usuario, params.id);
      const motivo = MOTIVOS_CANCELACION.find(({ clave }) => clave === body.motivo);
      if (!motivo) throw new Rechazo(400, 'Elige el motivo de la cancelación.');
      const uuid_sustitucion = motivo.requiereSustitucion ? (body.uuid_sustitucion ?? '').trim() : null;
      if (uuid_sustitucion === '') {
        throw new Rechazo(400, 'El motivo 01 requiere el UUID de la factura que sustituye a esta.');
      }
      if (factura.estado === 'cancelada') return { factura: ver(factura) };
      if (factura.estado !== 'vigente') throw new Rechazo(409, 'Solo se cancelan facturas vigentes.');
      const venta = ventas(db).de(usuario.empresa_id, factura.venta_id);
      if (venta) ventas(db).guardar({ ...venta, facturada: false });
      const cancelada = facturas(db).guardar({
        ...factura,
        estado: 'cancelada',
        fecha_cancelacion: new Date().toISOString(),
        motivo_cancelacion: motivo.clave,
        uuid_sustitucion,
      });
      auditar(db, usuario, {
        accion: 'CANCELAR_FACTURA',
        tabla: 'facturas',
        id_registro: factura.id,
        datos_nuevos: { folio: factura.folio, motivo: motivo.clave },
      });
      return { factura: ver(cancelada) };
    },
  );

  api.post('/facturacion/:id/pdf/reintentar', { config, schema: { params: Id } }, (request) => {
    const factura = facturaDe(request.usuario, request.params.id);
    const pdf_clave = factura.pdf_clave ?? randomBytes(24).toString('base64url');
    return { pdf_url: ver(facturas(db).guardar({ ...factura, pdf_clave })).pdf_url };
  });

  api.get(
    '/public/facturas/:clave/factura.pdf',
    { config: { publica: true }, schema: { params: Type.Object({ clave: Type.String({ minLength: 20 }) }) } },
    async ({ params }, reply) => {
      const [hallada] = facturas(db).todas({ donde: { pdf_clave: params.clave }, limite: 1 });
      const factura = existente(hallada, NO_EXISTE);
      return reply
        .type('application/pdf')
        .header('content-disposition', `inline; filename="${encodeURIComponent(factura.folio)}.pdf"`)
        .send(await pdfFactura(app, factura));
    },
  );
};
