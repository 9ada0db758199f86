/*
 * Serves a quote to whoever holds its link, who can read it and accept or reject it. The routes
 * find it through cotizacionDelEnlace, which hides drafts and lets alDia bring the state up to
 * date. The customer's first view turns 'enviada' into 'vista', and an answer is taken only in one
 * of these two states, so a second answer is refused. After an answer is stored, the user who made
 * the quote is told. verPublica decides which fields go out.
 */
import type { DatabaseSync } from 'node:sqlite';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import Type from 'typebox';
import { dinero } from '../../src/app/core/ui/formatos.ts';
import type { CotizacionPublica } from '../../src/app/sales/data/cotizacion.ts';
import { sesionDelToken } from '../auth/sesiones.datos.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import { elegirClaves } from '../http/elegir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { avisar } from '../notif-config/avisos.ts';
import { alDia, cotizaciones } from './cotizaciones.datos.ts';
import type { CotizacionGuardada } from './cotizaciones.datos.ts';

const Token = Type.Object({ token: Type.String() });

/** The quote behind a link; a draft has none yet, a cancelled one no longer. */
function cotizacionDelEnlace(db: DatabaseSync, token_publico: string): CotizacionGuardada | undefined {
  // There is no session to give a company, so the search runs by token alone and the company is
  // then read from the quote.
  const [hallada] = cotizaciones(db).todas({ donde: { token_publico } });
  return hallada && hallada.estado !== 'borrador' ? alDia(db, hallada) : undefined;
}

/**
 * Fields are picked by name, so one added later to the stored quote stays out of the public reply
 * until it is listed here. Ids such as cliente_id and creador_id are left out.
 */
function verPublica(db: DatabaseSync, cotizacion: CotizacionGuardada): CotizacionPublica {
  const empresa = empresas(db).porId(cotizacion.empresa_id);
  return {
    ...elegirClaves(
      cotizacion,
      'folio',
      'estado',
      'nombre_cliente',
      'moneda',
      'fecha_emision',
      'fecha_vencimiento',
      'notas',
      'subtotal',
      'descuento_total',
      'iva_pct',
      'iva_total',
      'total',
    ),
    lineas: cotizacion.lineas.map((linea) =>
      elegirClaves(
        linea,
        'id',
        'nombre',
        'descripcion',
        'cantidad',
        'unidad',
        'precio_unitario',
        'total_linea',
      ),
    ),
    empresa_nombre_comercial: empresa?.nombre_comercial,
    empresa_nombre: empresa?.nombre,
    empresa_rfc: empresa?.rfc,
    empresa_telefono: empresa?.telefono,
  };
}

/** Tells the person who made the quote what the customer answered. */
function avisarRespuesta(app: FastifyInstance, cotizacion: CotizacionGuardada): void {
  const { folio, nombre_cliente, estado, total, moneda, motivo_rechazo } = cotizacion;
  const creador = usuarios(app.db).de(cotizacion.empresa_id, cotizacion.creador_id);
  // A creator who is gone or disabled gets no notice; the answer itself is already stored by then.
  if (!creador?.enabled) return;
  // A state other than 'aceptada' reads as a rejection, so this must be called only with an
  // answered quote.
  const asunto = `${nombre_cliente} ${estado === 'aceptada' ? 'aceptó' : 'rechazó'} la cotización ${folio}`;
  const texto = `${asunto}, por ${dinero(total, moneda, 'code')}.${motivo_rechazo ? `\n\nMotivo: ${motivo_rechazo}` : ''}`;
  avisar(app, creador, { tema: 'cotizacion', asunto, texto, sms: asunto });
}

/** What a customer does with a quote by its link, without an account. */
export const cotizacionPublica: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const config = { publica: true };

  /** Somebody of the shop who opens the link is not the customer. */
  const esDeCasa = ({ headers }: FastifyRequest, { empresa_id }: CotizacionGuardada): boolean => {
    const token = /^Bearer (.+)$/.exec(headers.authorization ?? '')?.[1] ?? '';
    // Only the same company counts: a user of another one who opens the link is treated as the
    // customer.
    return sesionDelToken(db, token)?.usuario.empresa_id === empresa_id;
  };

  api.get('/public/cotizacion/:token', { config, schema: { params: Token } }, (request) => {
    const hallada = existente(cotizacionDelEnlace(db, request.params.token));
    // cotizacionDelEnlace does return a cancelled quote, so it is refused here; contestar refuses
    // it by its test of the state, with 409.
    if (hallada.estado === 'cancelada') throw new Rechazo(404, 'Esta cotización ya no está disponible.');
    // Only the step out of 'enviada' writes, so fecha_vista keeps the time of the first view and
    // later visits change nothing.
    const vista =
      hallada.estado === 'enviada' && !esDeCasa(request, hallada)
        ? cotizaciones(db).guardar({ ...hallada, estado: 'vista', fecha_vista: new Date().toISOString() })
        : hallada;
    return { cotizacion: verPublica(db, vista) };
  });

  const contestar = (token: string, respuesta: Pick<CotizacionGuardada, 'estado' | 'motivo_rechazo'>) => {
    const hallada = existente(cotizacionDelEnlace(db, token));
    // The state is already up to date here, so a quote that has expired is refused as well as one
    // already answered.
    if (hallada.estado !== 'enviada' && hallada.estado !== 'vista')
      throw new Rechazo(409, 'Esta cotización ya no espera respuesta.');
    const fecha_respuesta = new Date().toISOString();
    // `respuesta` comes after the spread of the old quote so that its state wins. A customer who
    // answers with no recorded view gets the time of the answer as fecha_vista, so an answered
    // quote has both dates.
    const contestada = cotizaciones(db).guardar({
      ...hallada,
      ...respuesta,
      fecha_respuesta,
      fecha_vista: hallada.fecha_vista ?? fecha_respuesta,
    });
    avisarRespuesta(app, contestada);
    return {};
  };

  api.post('/public/cotizacion/:token/aceptar', { config, schema: { params: Token } }, ({ params }) =>
    contestar(params.token, { estado: 'aceptada' }),
  );
  // A reason that is missing or only spaces is stored as null, and the notice then leaves out its
  // 'Motivo' part.
  api.post(
    '/public/cotizacion/:token/rechazar',
    {
      config,
      schema: {
        params: Token,
        body: Type.Object({ motivo: Type.Optional(Type.String({ maxLength: 2000 })) }),
      },
    },
    ({ params, body }) =>
      contestar(params.token, { estado: 'rechazada', motivo_rechazo: body.motivo?.trim() || null }),
  );
};
