import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import type { Static } from 'typebox';
import { esUnidadEntera } from '../../src/app/core/referencias/catalogos.ts';
import type {
  EstadoOrdenCompra,
  LineaOrdenCompra,
  Recepcion,
} from '../../src/app/purchasing/data/orden-compra.ts';
import { calcularLinea, totalesVenta } from '../../src/app/sales/line-editor/line-totals.ts';
import { exigirPermiso } from '../auth/guardia.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { UNIDADES } from '../catalogos/catalogos.datos.ts';
import { FORMAS_PAGO } from '../catalogos-sat/catalogos-sat.datos.ts';
import { siguienteFolio } from '../db/folios.ts';
import { articuloDe } from '../documentos/articulo.ts';
import { LineaDocumento, escritoEn } from '../documentos/linea.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import { esDia } from '../fechas.ts';
import { anulable } from '../http/anulable.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { redondearCantidad } from '../inventario/cantidad.ts';
import { buscarProducto, recibirMercancia } from '../inventario/existencias.ts';
import { proveedores } from '../proveedor/proveedor.datos.ts';
import { anotarOrden } from '../proyectos/proyectos.datos.ts';
import { proyectoDe } from '../proyectos/proyectos.rules.ts';
import { exigirSucursal } from '../sucursal/sucursal.rules.ts';
import { ordenesCompra } from './orden-compra.datos.ts';
import type { OrdenGuardada } from './orden-compra.datos.ts';

export const NuevaOrden = Type.Object({
  sucursal_id: Type.String(),
  proveedor_id: Type.String(),
  moneda: Type.String({ pattern: '^[A-Z]{3}$' }),
  es_credito: Type.Boolean({ default: false }),
  forma_pago_sat: Type.String(),
  tasa_cambio: Type.Number({ exclusiveMinimum: 0, maximum: 1e6 }),
  iva_pct: Type.Number({ minimum: 0, maximum: 100 }),
  notas: Type.Optional(anulable(Type.String({ maxLength: 2000 }))),
  fecha_entrega_est: Type.String(),
  proyecto_id: Type.Optional(anulable(Type.String())),
  lineas: Type.Array(LineaDocumento, { minItems: 1, maxItems: 1000 }),
});
type Linea = Static<typeof NuevaOrden>['lineas'][number];

/** Half a piece could be ordered but never received. */
function exigirEntera({ nombre, unidad }: Pick<Linea, 'nombre' | 'unidad'>, cantidad: number): void {
  if (esUnidadEntera(UNIDADES, unidad) && !Number.isInteger(cantidad))
    throw new Rechazo(400, `La cantidad de "${nombre}" debe ser un número entero (unidad: ${unidad}).`);
}

/** A line with its amounts; a product brings its name and picture along. */
function lineaDe(
  db: DatabaseSync,
  sucursal: Parameters<typeof articuloDe>[1],
  linea: Linea,
  anterior?: OrdenGuardada,
) {
  if (linea.tipo === 'producto') exigirEntera(linea, linea.cantidad);
  const articulo = articuloDe(db, sucursal, linea, anterior?.lineas);
  const calculada = calcularLinea({ ...linea, descuento_pct: 0 }, false);
  const guardada: LineaOrdenCompra = {
    id: randomUUID(),
    ...escritoEn(linea),
    inventario_id: articulo.id,
    nombre: articulo.nombre ?? (linea.nombre?.trim() || 'Servicio'),
    subtotal: calculada._subtotal,
    iva_linea: calculada._iva_linea,
    total_linea: calculada._total_linea,
    cantidad_recibida: 0,
    imagen_url: articulo.imagen,
  };
  return { guardada, calculada };
}

/** A new order, or `anterior` written anew: both are drafts whose amounts are computed here. */
export function guardarOrden(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  body: Static<typeof NuevaOrden>,
  anterior?: OrdenGuardada,
): OrdenGuardada {
  const { empresa_id } = usuario;
  if (anterior && anterior.estado !== 'borrador')
    throw new Rechazo(409, 'Solo se editan órdenes en borrador.');
  const sucursal = exigirSucursal(db, usuario, body.sucursal_id);
  const proveedor = existente(
    proveedores(db).de(empresa_id, body.proveedor_id),
    'No encontramos ese proveedor.',
  );
  if (!proveedor.activo && proveedor.id !== anterior?.proveedor_id)
    throw new Rechazo(409, 'Ese proveedor está desactivado.');
  if (!FORMAS_PAGO.some(({ clave }) => clave === body.forma_pago_sat))
    throw new Rechazo(400, 'Forma de pago (SAT) es obligatoria');
  if (!esDia(body.fecha_entrega_est)) throw new Rechazo(400, 'La fecha de entrega estimada es obligatoria');
  if (body.es_credito && !anterior?.es_credito) exigirPermiso(usuario, 'oc.credito');
  if (body.proyecto_id && body.proyecto_id !== anterior?.proyecto_id) {
    exigirPermiso(usuario, 'oc.vincular_proyecto');
    proyectoDe(db, usuario, body.proyecto_id);
  }

  const lineas = body.lineas.map((linea) => lineaDe(db, sucursal, linea, anterior));
  const { subtotal, iva, total } = totalesVenta(lineas.map(({ calculada }) => calculada));
  if (!(total < 1e12)) throw new Rechazo(400, 'El total de la orden es demasiado grande.');
  const prefijo = () => empresas(db).porId(empresa_id)?.prefijo_folio_oc || 'OC-';
  const orden = ordenesCompra(db).guardar({
    id: anterior?.id ?? randomUUID(),
    empresa_id,
    folio: anterior?.folio ?? siguienteFolio(db, empresa_id, 'orden-compra', prefijo()),
    estado: 'borrador',
    created_at: anterior?.created_at ?? new Date().toISOString(),
    nombre_creador: anterior?.nombre_creador ?? usuario.nombre_usuario,
    sucursal_id: sucursal.id,
    sucursal_nombre: sucursal.nombre,
    proveedor_id: proveedor.id,
    proveedor_nombre: proveedor.nombre_comercial,
    moneda: body.moneda,
    tasa_cambio: body.moneda === (sucursal.moneda ?? 'MXN') ? 1 : body.tasa_cambio,
    iva_pct: body.iva_pct,
    es_credito: body.es_credito,
    forma_pago_sat: body.forma_pago_sat,
    notas: body.notas || null,
    fecha_entrega_est: body.fecha_entrega_est,
    fecha_emision: null,
    proyecto_id: body.proyecto_id || null,
    subtotal,
    iva_total: iva,
    total,
    // A PDF changed by hand shows the former amounts.
    diseno_pdf_token: null,
    pdf_editado: null,
    lineas: lineas.map(({ guardada }) => guardada),
  });
  if (orden.proyecto_id && orden.proyecto_id !== anterior?.proyecto_id)
    anotarOrden(db, usuario, orden.proyecto_id, orden.folio);
  return orden;
}

const ABIERTAS: EstadoOrdenCompra[] = ['enviada', 'recibida_parcial'];

const pendienteDe = ({ cantidad, cantidad_recibida }: LineaOrdenCompra): number =>
  redondearCantidad(Math.max(0, cantidad - cantidad_recibida));

/** Takes in what arrives now: never more than was ordered, and each piece raises the stock once. */
export function recibir(db: DatabaseSync, orden: OrdenGuardada, recepciones: Recepcion[]): OrdenGuardada {
  if (!ABIERTAS.includes(orden.estado)) throw new Rechazo(409, 'Esta orden ya no espera mercancía.');
  const lineas = structuredClone(orden.lineas);
  for (const { linea_id, cantidad_nueva } of recepciones) {
    const linea = lineas.find(({ id, tipo }) => id === linea_id && tipo === 'producto');
    if (!linea) throw new Rechazo(400, 'Una de las partidas no es de esta orden.');
    const { nombre } = linea;
    if (cantidad_nueva > pendienteDe(linea) + 1e-9)
      throw new Rechazo(409, `De «${nombre}» solo faltan ${pendienteDe(linea)} por recibir.`);
    exigirEntera(linea, cantidad_nueva);
    const hallado = existente(
      buscarProducto(db, orden.empresa_id, linea.inventario_id ?? ''),
      `El producto «${nombre}» ya no existe.`,
    );
    recibirMercancia(db, hallado, {
      cantidad: cantidad_nueva,
      valor: (linea.total_linea * cantidad_nueva) / linea.cantidad,
      moneda: orden.moneda,
      documento_id: orden.id,
    });
    linea.cantidad_recibida = redondearCantidad(linea.cantidad_recibida + cantidad_nueva);
  }
  const completa = lineas.every((linea) => linea.tipo === 'servicio' || pendienteDe(linea) === 0);
  return ordenesCompra(db).guardar({ ...orden, lineas, estado: completa ? 'recibida' : 'recibida_parcial' });
}

/** Closes an order; what has arrived stays in stock. */
export function cancelar(db: DatabaseSync, orden: OrdenGuardada): OrdenGuardada {
  if (orden.estado === 'cancelada') return orden;
  if (orden.estado === 'recibida')
    throw new Rechazo(409, 'Una orden recibida por completo ya no se cancela.');
  return ordenesCompra(db).guardar({ ...orden, estado: 'cancelada' });
}
