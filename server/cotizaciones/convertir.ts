import type { DatabaseSync } from 'node:sqlite';
import { factorConversion } from '../../src/app/core/referencias/tipo-cambio.ts';
import { calcularLinea } from '../../src/app/sales/line-editor/line-totals.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { buscarProducto } from '../inventario/existencias.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import { tasasActuales } from '../tipo-cambio/tipo-cambio.datos.ts';
import { guardarBorrador } from '../ventas/crear.ts';
import { importesDeLinea } from '../ventas/ventas.datos.ts';
import { cotizaciones } from './cotizaciones.datos.ts';
import type { CotizacionGuardada } from './cotizaciones.datos.ts';

/**
 * An accepted quote becomes the draft of a sale, at the prices, discounts and texts that the customer accepted. Stock,
 * credit and the cash shift are asked for when the sale is confirmed.
 */
export function convertir(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  cotizacion: CotizacionGuardada,
  es_credito = cotizacion.es_credito ?? false,
): CotizacionGuardada {
  const { empresa_id, estado, moneda } = cotizacion;
  if (estado === 'convertida') throw new Rechazo(409, 'Esta cotización ya se convirtió en una venta.');
  if (estado !== 'aceptada') throw new Rechazo(409, 'Solo una cotización aceptada se convierte en venta.');
  const sucursal = existente(
    sucursales(db).de(empresa_id, cotizacion.sucursal_id),
    'No encontramos esa sucursal.',
  );
  const tasas = tasasActuales(db, empresa_id, sucursal.timezone ?? '');
  const factor = factorConversion(tasas, moneda, sucursal.moneda ?? 'MXN') ?? cotizacion.tasa_cambio;
  if (factor === null) throw new Rechazo(409, `No hay tipo de cambio de hoy para ${moneda}.`);
  const venta = guardarBorrador(db, usuario, {
    sucursal_id: sucursal.id,
    cliente_id: cotizacion.cliente_id,
    nombre_cliente: cotizacion.nombre_cliente,
    proyecto_id: cotizacion.proyecto_id,
    es_credito,
    forma_pago_sat: cotizacion.forma_pago_sat ?? '99',
    moneda,
    factor_sucursal: factor,
    monto_recibido: null,
    iva_pct: cotizacion.iva_pct,
    notas: cotizacion.notas,
    requiere_factura: false,
    subtotal: cotizacion.subtotal,
    descuento_total: cotizacion.descuento_total,
    iva_total: cotizacion.iva_total,
    total: cotizacion.total,
    lineas: cotizacion.lineas.map((linea) => {
      const producto = buscarProducto(db, empresa_id, linea.inventario_id ?? '')?.producto;
      return {
        id: linea.id,
        // Of a product that is gone there is no stock to take: it is charged like a service.
        tipo: producto ? linea.tipo : 'servicio',
        inventario_id: producto?.id ?? null,
        nombre: linea.nombre,
        descripcion: linea.descripcion,
        unidad: linea.unidad,
        clave_prod_serv: linea.clave_prod_serv || producto?.clave_prod_serv || null,
        clave_unidad: linea.clave_unidad || producto?.clave_unidad || null,
        ...importesDeLinea(calcularLinea(linea, true)),
        imagen_url: linea.imagen_url,
      };
    }),
  });
  return cotizaciones(db).guardar({ ...cotizacion, estado: 'convertida', venta_id: venta.id });
}
