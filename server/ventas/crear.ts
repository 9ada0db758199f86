/*
 * Turns the request for a new sale into a stored draft. crearVenta checks branch, lines, form of
 * payment, stock, exchange rate, shift, customer, credit and project in that order, and computes
 * the amounts itself instead of taking them from the client. Only then does guardarBorrador assign
 * the folio and write, so a sale refused by one of these checks uses up no folio. The stock found
 * for the check is used again by lineaDe to fill in the product's data.
 */
import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import type { Static } from 'typebox';
import { EFECTIVO } from '../../src/app/core/referencias/catalogos-sat.ts';
import { factorConversion } from '../../src/app/core/referencias/tipo-cambio.ts';
import { mapProductoVenta } from '../../src/app/inventory/data/campos-producto.ts';
import { calcularLinea, totalesVenta } from '../../src/app/sales/line-editor/line-totals.ts';
import { tienePermiso } from '../auth/guardia.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { exigirTurnoDeHoy } from '../caja/caja.rules.ts';
import { FORMAS_PAGO } from '../catalogos-sat/catalogos-sat.datos.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import { exigirClienteLibre } from '../cliente/cliente.rules.ts';
import { siguienteFolio } from '../db/folios.ts';
import { CAMPOS_ARTICULO } from '../documentos/linea.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import { diaLocal } from '../fechas.ts';
import { anulable } from '../http/anulable.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import type { ProductoConInventario } from '../inventario/existencias.ts';
import { filaProducto } from '../inventario/inventario.datos.ts';
import { anotarVenta } from '../proyectos/proyectos.datos.ts';
import { proyectoDe } from '../proyectos/proyectos.rules.ts';
import { exigirSucursal } from '../sucursal/sucursal.rules.ts';
import { tasasActuales } from '../tipo-cambio/tipo-cambio.datos.ts';
import { exigirCredito } from './credito.ts';
import { exigirExistencias, productosDeLineas } from './existencias.ts';
import { importesDeLinea, ventas } from './ventas.datos.ts';
import type { LineaGuardada, VentaGuardada } from './ventas.datos.ts';

const IdOpcional = Type.Optional(anulable(Type.String()));

/**
 * The numbers carry no ranges here: revisarLineas checks them, so that the refusal can name the
 * line at fault.
 */
const NuevaLinea = Type.Object({
  ...CAMPOS_ARTICULO,
  cantidad: Type.Number(),
  precio_unitario: Type.Number(),
  descuento_pct: Type.Optional(anulable(Type.Number())),
  iva_pct: Type.Number(),
});

/**
 * No totals are accepted, only what they are computed from. An empty list of lines passes this
 * schema and is refused by revisarLineas. The pattern of moneda admits three capital letters;
 * whether there is a rate for them shows later, in factorConversion.
 */
export const NuevaVenta = Type.Object({
  sucursal_id: Type.String(),
  cliente_id: IdOpcional,
  proyecto_id: IdOpcional,
  es_credito: Type.Boolean({ default: false }),
  forma_pago_sat: Type.String(),
  moneda: Type.String({ pattern: '^[A-Z]{3}$' }),
  iva_pct: Type.Optional(Type.Number()),
  notas: Type.Optional(anulable(Type.String({ maxLength: 2000 }))),
  requiere_factura: Type.Boolean({ default: false }),
  monto_recibido: Type.Optional(anulable(Type.Number({ minimum: 0 }))),
  lineas: Type.Array(NuevaLinea, { maxItems: 1000 }),
});

/** Above this, doubles no longer hold every cent. */
const TOTAL_MAXIMO = 1e12;

/**
 * The sale form tells refusals apart by words in them, tested in this order: "Stock", "descuento", "cambio",
 * "día anterior", "turno". No other message may hold one of them.
 */
function revisarLineas(lineas: Static<typeof NuevaLinea>[], usuario: UsuarioGuardado): void {
  if (!lineas.length) throw new Rechazo(400, 'Agrega al menos un producto o servicio a la venta.');
  for (const [i, linea] of lineas.entries()) {
    const { cantidad, precio_unitario, descuento_pct, iva_pct } = linea;
    // Throws, so the first fault found ends the check. Lines are counted from 1 for the reader:
    // index 0 is "partida 1".
    const rechazar = (motivo: string) => {
      throw new Rechazo(400, `Revisa la partida ${i + 1}: ${motivo}.`);
    };
    if (cantidad <= 0) rechazar('la cantidad debe ser mayor a 0');
    if (precio_unitario < 0) rechazar('el precio no puede ser negativo');
    if (iva_pct < 0 || iva_pct > 100) rechazar('el IVA va de 0 a 100 %');
    if ((descuento_pct ?? 0) < 0 || (descuento_pct ?? 0) > 100) rechazar('el descuento va de 0 a 100 %');
  }
  // A discount of 0 or null is falsy and needs no permission. The ranges were checked above, so
  // what is left here is a real reduction of the price.
  if (lineas.some(({ descuento_pct }) => descuento_pct) && !tienePermiso(usuario, 'ventas.descuento')) {
    throw new Rechazo(403, 'No tienes permiso para rebajar los precios.');
  }
}

/**
 * Fields that guardarBorrador fills in itself. They are left out of the type of datos because
 * datos is spread last there and would override them.
 */
type DeOficio =
  | 'id'
  | 'empresa_id'
  | 'folio'
  | 'estado'
  | 'created_at'
  | 'id_usuario_creador'
  | 'nombre_creador'
  | 'motivo_devolucion'
  | 'facturada'
  | 'facturacion'
  | 'turno_caja_id';

/** The draft of a sale whose customer, lines and amounts have been checked. */
export function guardarBorrador(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  datos: Omit<VentaGuardada, DeOficio>,
): VentaGuardada {
  const { id, nombre_usuario, empresa_id } = usuario;
  // With || an empty prefix also falls back to V-, not just a missing one.
  const prefijo = empresas(db).porId(empresa_id)?.prefijo_folio_venta || 'V-';
  const venta = ventas(db).guardar({
    id: randomUUID(),
    empresa_id,
    folio: siguienteFolio(db, empresa_id, 'venta', prefijo),
    estado: 'borrador',
    created_at: new Date().toISOString(),
    id_usuario_creador: id,
    nombre_creador: nombre_usuario,
    motivo_devolucion: null,
    facturada: false,
    facturacion: null,
    turno_caja_id: null,
    ...datos,
  });
  // Comes after the sale is stored, because the project's note needs the folio that was assigned
  // above.
  if (venta.proyecto_id) anotarVenta(db, usuario, venta.proyecto_id, venta.folio);
  return venta;
}

/** A line with its amounts; a product brings its name, picture and tax keys along. */
function lineaDe(
  linea: Static<typeof NuevaLinea> & Parameters<typeof importesDeLinea>[0],
  hallado?: ProductoConInventario,
): LineaGuardada {
  // Undefined for a line without a product in stock; the fallbacks below rest on that.
  const producto = hallado && mapProductoVenta(filaProducto(hallado.inventario, hallado.producto));
  // The inventory's name wins over the one sent, while tax keys sent with the line win over the
  // product's. A line without a product keeps its trimmed name, or "Servicio" if nothing remains.
  // Note that inventario_id holds the id of the product, not that of its inventory.
  return {
    id: randomUUID(),
    tipo: linea.tipo,
    inventario_id: hallado ? hallado.producto.id : null,
    nombre: producto?.nombre ?? (linea.nombre?.trim() || 'Servicio'),
    descripcion: linea.descripcion || null,
    unidad: linea.unidad || null,
    clave_prod_serv: linea.clave_prod_serv || hallado?.producto.clave_prod_serv || null,
    clave_unidad: linea.clave_unidad || hallado?.producto.clave_unidad || null,
    ...importesDeLinea(linea),
    imagen_url: producto?.imagen ?? null,
  };
}

/** Stores a draft: stock and credit are checked now and again on confirming, which is when they are taken. */
export function crearVenta(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  body: Static<typeof NuevaVenta>,
): VentaGuardada {
  const { empresa_id } = usuario;
  const { moneda, es_credito, forma_pago_sat } = body;
  const sucursal = exigirSucursal(db, usuario, body.sucursal_id);
  const monedaSucursal = sucursal.moneda ?? 'MXN';
  revisarLineas(body.lineas, usuario);
  if (!FORMAS_PAGO.some(({ clave }) => clave === forma_pago_sat)) {
    throw new Rechazo(400, 'Elige la forma de pago.');
  }

  // Looked up once and used twice: for the stock check here and, by inventario_id, for the stored
  // lines at the end.
  const existencias = productosDeLineas(db, empresa_id, sucursal.id, body.lineas);
  exigirExistencias(existencias);
  // Multiplies an amount of the sale into the branch's currency: 10 at a factor of 18.5 is 185. It
  // is stored with the sale, so that payment and returns convert with the same rate even if the
  // day's rate has changed.
  const factor = factorConversion(
    tasasActuales(db, empresa_id, sucursal.timezone ?? ''),
    moneda,
    monedaSucursal,
  );
  if (factor === null) throw new Rechazo(409, `No hay tipo de cambio de hoy para ${moneda}.`);
  // Asked of every sale, whatever its form of payment; confirmar asks it only for cash or when a
  // shift is given.
  exigirTurnoDeHoy(db, sucursal);

  const calculadas = body.lineas.map((linea) =>
    calcularLinea({ ...linea, descuento_pct: linea.descuento_pct ?? 0 }, true),
  );
  const totales = totalesVenta(calculadas);
  // Written as a negated "less than" so that NaN is refused too, since a comparison with NaN is
  // false. A subtotal of 9e11 with 1.44e11 of tax gives 1.044e12 and is refused.
  if (!(totales.subtotal + totales.iva < TOTAL_MAXIMO))
    throw new Rechazo(400, 'El total de la venta es demasiado grande.');
  // A missing, null or empty id means a sale without a customer; an id that is not found is
  // refused instead of being dropped.
  const cliente = body.cliente_id
    ? existente(clientes(db).de(empresa_id, body.cliente_id), 'No encontramos ese cliente.')
    : null;
  if (cliente) exigirClienteLibre(cliente);
  // The customer must be known before the limit can be checked. The condition that exigirCredito
  // returns is not kept: confirmar asks for it again and takes the payment term from there.
  if (es_credito) {
    if (!tienePermiso(usuario, 'ventas.credito')) {
      throw new Rechazo(403, 'No tienes permiso para vender a crédito.');
    }
    if (!cliente) throw new Rechazo(400, 'Elige a qué cliente le vendes a crédito.');
    exigirCredito(db, cliente, moneda, totales.total, diaLocal(new Date(), sucursal.timezone));
  }
  // The result is not used; the call stands before the write so that a refusal stops the sale in
  // time.
  if (body.proyecto_id) proyectoDe(db, usuario, body.proyecto_id);

  // iva_pct falls back to 16 for the sale as a whole only; the lines carry their own rate, and the
  // totals come from those. The amount received is kept for cash and dropped for other forms of
  // payment.
  return guardarBorrador(db, usuario, {
    sucursal_id: sucursal.id,
    cliente_id: cliente?.id ?? null,
    nombre_cliente: cliente?.nombre ?? null,
    proyecto_id: body.proyecto_id || null,
    es_credito,
    forma_pago_sat,
    moneda,
    factor_sucursal: factor,
    monto_recibido: forma_pago_sat === EFECTIVO ? (body.monto_recibido ?? null) : null,
    iva_pct: body.iva_pct ?? 16,
    notas: body.notas || null,
    subtotal: totales.subtotal,
    descuento_total: totales.descuento,
    iva_total: totales.iva,
    total: totales.total,
    requiere_factura: body.requiere_factura,
    lineas: calculadas.map((linea) => lineaDe(linea, existencias.get(linea.inventario_id ?? ''))),
  });
}
