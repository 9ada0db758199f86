/*
 * Checks the input of a quote and stores it as a draft, whether it is new or takes the place of an
 * earlier draft. guardarCotizacion goes through state, branch, customer, payment form, due date,
 * project, discounts and credit before it computes anything, so a refusal by one of these checks
 * uses up no folio and writes nothing. The amounts come from the lines through calcularLinea and
 * totalesVenta, not from the body. `anterior` also reaches both helpers: what the former draft
 * already held is kept, or passes without the permission that a new value would need.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import type { Static } from 'typebox';
import { factorConversion } from '../../src/app/core/referencias/tipo-cambio.ts';
import type { LineaCotizacion } from '../../src/app/sales/data/cotizacion.ts';
import { calcularLinea, totalesVenta } from '../../src/app/sales/line-editor/line-totals.ts';
import { exigirPermiso } from '../auth/guardia.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { FORMAS_PAGO } from '../catalogos-sat/catalogos-sat.datos.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import { exigirClienteLibre } from '../cliente/cliente.rules.ts';
import { siguienteFolio } from '../db/folios.ts';
import { articuloDe } from '../documentos/articulo.ts';
import { LineaDocumento, escritoEn } from '../documentos/linea.ts';
import { diaLocal, esDia } from '../fechas.ts';
import { anulable } from '../http/anulable.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { proyectoDe } from '../proyectos/proyectos.rules.ts';
import { exigirSucursal } from '../sucursal/sucursal.rules.ts';
import { tasasActuales } from '../tipo-cambio/tipo-cambio.datos.ts';
import { exigirCredito } from '../ventas/credito.ts';
import { cotizaciones } from './cotizaciones.datos.ts';
import type { CotizacionGuardada } from './cotizaciones.datos.ts';

/**
 * The pattern of moneda fixes only its shape, so 'MXN' passes and 'mxn' does not. forma_pago_sat
 * and fecha_vencimiento are plain strings here; guardarCotizacion checks them against the
 * catalogue and the calendar.
 */
export const NuevaCotizacion = Type.Object({
  sucursal_id: Type.String(),
  cliente_id: Type.String(),
  proyecto_id: Type.Optional(anulable(Type.String())),
  moneda: Type.String({ pattern: '^[A-Z]{3}$' }),
  es_credito: Type.Boolean({ default: false }),
  forma_pago_sat: Type.String(),
  iva_pct: Type.Number({ minimum: 0, maximum: 100 }),
  notas: Type.Optional(anulable(Type.String({ maxLength: 4000 }))),
  fecha_vencimiento: Type.String(),
  lineas: Type.Array(
    Type.Object({
      ...LineaDocumento.properties,
      descuento_pct: Type.Number({ minimum: 0, maximum: 100, default: 0 }),
    }),
    { minItems: 1, maxItems: 1000 },
  ),
});
type Datos = Static<typeof NuevaCotizacion>;
type Linea = Datos['lineas'][number];

/** Discounts that a manager gave before may stay; new ones need the right. */
function revisarDescuentos(usuario: UsuarioGuardado, lineas: Linea[], anterior?: CotizacionGuardada): void {
  // With no former quote the list is empty, so in a new quote a discount above 0 needs the right.
  const dados = anterior?.lineas ?? [];
  // A discount was given before only if the same product had the same percentage: 10 on a product
  // that had 10 passes, 12 on it does not. A missing or empty inventario_id is compared as null,
  // the value to expect in a stored line without a product.
  const nuevo = lineas.some(
    ({ inventario_id, descuento_pct }) =>
      descuento_pct > 0 &&
      !dados.some(
        (dado) => dado.inventario_id === (inventario_id || null) && dado.descuento_pct === descuento_pct,
      ),
  );
  if (nuevo) exigirPermiso(usuario, 'cot.descuento');
}

/** A line with its amounts; a product brings its name and picture along. */
function lineaDe(
  db: DatabaseSync,
  sucursal: Parameters<typeof articuloDe>[1],
  linea: Linea,
  anterior?: CotizacionGuardada,
) {
  const articulo = articuloDe(db, sucursal, linea, anterior?.lineas);
  const calculada = calcularLinea(linea, true);
  // The order matters: fields written after the spread win over those that escritoEn returns under
  // the same name. nombre takes the first text that is not empty, so a typed name of only spaces
  // gives way to the article's own, and then to 'Servicio'.
  const guardada: LineaCotizacion = {
    id: randomUUID(),
    ...escritoEn(linea),
    inventario_id: articulo.id,
    nombre: linea.nombre?.trim() || articulo.nombre || 'Servicio',
    descuento_pct: linea.descuento_pct,
    subtotal: calculada._subtotal,
    total_linea: calculada._total_linea,
    imagen_url: articulo.imagen,
  };
  // Both forms go back because totalesVenta adds up the calculated line, while the quote stores
  // only the other one.
  return { guardada, calculada };
}

/** A new quote, or `anterior` written anew: both are drafts whose amounts are computed here. */
export function guardarCotizacion(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  body: Datos,
  anterior?: CotizacionGuardada,
): CotizacionGuardada {
  const { empresa_id } = usuario;
  const { moneda, es_credito } = body;
  // The save below resets the state to 'borrador' and clears the dates of view and answer and the
  // link to a sale, so on a quote already sent or answered it would erase what happened since.
  if (anterior && anterior.estado !== 'borrador')
    throw new Rechazo(409, 'Solo se editan cotizaciones en borrador.');
  const sucursal = exigirSucursal(db, usuario, body.sucursal_id);
  const cliente = existente(clientes(db).de(empresa_id, body.cliente_id), 'No encontramos ese cliente.');
  // An edit that keeps its customer skips this check. For a new quote the right side is undefined,
  // so the check runs.
  if (cliente.id !== anterior?.cliente_id) exigirClienteLibre(cliente);
  if (!FORMAS_PAGO.some(({ clave }) => clave === body.forma_pago_sat))
    throw new Rechazo(400, 'Elige la forma de pago.');
  if (!esDia(body.fecha_vencimiento)) throw new Rechazo(400, 'Elige la fecha de vencimiento.');
  // An unchanged project is not looked up again, and null or empty means no project.
  if (body.proyecto_id && body.proyecto_id !== anterior?.proyecto_id)
    proyectoDe(db, usuario, body.proyecto_id);
  revisarDescuentos(usuario, body.lineas, anterior);
  if (es_credito) {
    // Credit that the draft already had needs no permission again, but exigirCredito below still
    // runs at each save of a credit quote.
    if (!anterior?.es_credito) exigirPermiso(usuario, 'cot.credito');
    // Whether the limit allows it is asked when the quote becomes a sale.
    exigirCredito(db, cliente, moneda, -Infinity, diaLocal(new Date(), sucursal.timezone));
  }

  const lineas = body.lineas.map((linea) => lineaDe(db, sucursal, linea, anterior));
  const totales = totalesVenta(lineas.map(({ calculada }) => calculada));
  // The negated form also refuses NaN: `NaN < 1e12` is false, so the throw is reached, while a
  // test with `>=` would let it pass.
  if (!(totales.subtotal + totales.iva < 1e12))
    throw new Rechazo(400, 'El total de la cotización es demasiado grande.');
  const tasas = tasasActuales(db, empresa_id, sucursal.timezone ?? '');
  const ahora = new Date().toISOString();
  // An edit keeps id, folio, public token and creator, so the quote's link stays the same;
  // siguienteFolio runs only when there is no former folio, and thus an edit takes no number.
  // fecha_emision and tasa_cambio are set anew at each save, unlike created_at.
  return cotizaciones(db).guardar({
    id: anterior?.id ?? randomUUID(),
    empresa_id,
    folio: anterior?.folio ?? siguienteFolio(db, empresa_id, 'cotizacion', 'COT-'),
    token_publico: anterior?.token_publico ?? randomBytes(18).toString('base64url'),
    created_at: anterior?.created_at ?? ahora,
    creador_id: anterior?.creador_id ?? usuario.id,
    nombre_creador: anterior?.nombre_creador ?? usuario.nombre_usuario,
    estado: 'borrador',
    sucursal_id: sucursal.id,
    nombre_sucursal: sucursal.nombre,
    cliente_id: cliente.id,
    nombre_cliente: cliente.nombre,
    proyecto_id: body.proyecto_id || null,
    moneda,
    tasa_cambio: factorConversion(tasas, moneda, sucursal.moneda ?? 'MXN'),
    es_credito,
    forma_pago_sat: body.forma_pago_sat,
    iva_pct: body.iva_pct,
    notas: body.notas || null,
    fecha_emision: ahora,
    fecha_vencimiento: body.fecha_vencimiento,
    fecha_vista: null,
    fecha_respuesta: null,
    venta_id: null,
    // A PDF changed by hand shows the former amounts.
    diseno_pdf_token: null,
    pdf_editado: null,
    subtotal: totales.subtotal,
    descuento_total: totales.descuento,
    iva_total: totales.iva,
    total: totales.total,
    lineas: lineas.map(({ guardada }) => guardada),
  });
}
