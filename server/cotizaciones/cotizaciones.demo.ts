import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import { mapProductoVenta } from '../../src/app/inventory/data/campos-producto.ts';
import type { EstadoCotizacion } from '../../src/app/sales/data/cotizacion.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import type { Demo } from '../db/azar.ts';
import { diaLocal, sumarDias } from '../fechas.ts';
import { filaProducto, inventarios, productos } from '../inventario/inventario.datos.ts';
import { ventas } from '../ventas/ventas.datos.ts';
import { cotizaciones } from './cotizaciones.datos.ts';
import { guardarCotizacion } from './guardar.ts';

const CUANTAS = 62;
const DOLAR = 17.2;
const CERRADAS: EstadoCotizacion[] = [
  'convertida',
  'convertida',
  'expirada',
  'aceptada',
  'rechazada',
  'convertida',
];
/** The newest ones are still open. */
const RECIENTES: EstadoCotizacion[] = [
  'enviada',
  'aceptada',
  'vista',
  'borrador',
  'borrador',
  'enviada',
  'expirada',
  'vista',
  'enviada',
  'aceptada',
  'borrador',
  'vista',
];
const SERVICIOS = [
  [
    'Entrega en obra con grúa',
    'Viaje',
    1450,
    'Descarga a pie de obra. De lunes a viernes de 8:00 a 14:00 h.',
  ],
  ['Corte y doblado de varilla según plano', 'Servicio', 2600, ''],
  [
    'Aplicación en azotea, mano de obra',
    'Metro cuadrado',
    68,
    'Incluye limpieza y retiro de material suelto.',
  ],
  ['Entrega a domicilio', 'Viaje', 350, ''],
] as const;
const NOTAS = [
  'Precios sujetos a existencia. La grúa entra por la calle de atrás.',
  'La aplicación se agenda dos días después de aceptar, si no llueve.',
];

/** Offers of the last months, in every state. */
export function sembrar({ db, azar, hoy }: Demo): void {
  const equipo = ['usr-mariana', 'usr-ana'].map((id) => usuarios(db).porId(id)!);
  const mariana = equipo[0]!;
  const compradores = clientes(db)
    .lista('emp-demo')
    .filter(({ activo, es_publico_general }) => activo && !es_publico_general)
    .filter(({ condiciones }) => condiciones.every(({ tipo }) => tipo !== 'bloqueado'));
  const surtido = (sucursal_id: string) =>
    inventarios(db)
      .lista('emp-demo', { donde: { sucursal_id } })
      .flatMap((inventario) =>
        productos(db)
          .lista('emp-demo', { donde: { inventario_id: inventario.id, activo: 1 } })
          .map((producto) => mapProductoVenta(filaProducto(inventario, producto))),
      );
  const porSucursal = { 'suc-centro': surtido('suc-centro'), 'suc-norte': surtido('suc-norte') };
  const vendidas = ventas(db).lista('emp-demo', {
    donde: { estado: 'pagada' },
    orden: ['-created_at'],
    limite: 40,
  });

  for (let faltan = CUANTAS - 1; faltan >= 0; faltan--) {
    const sucursal_id = azar.uno(['suc-centro', 'suc-centro', 'suc-norte'] as const);
    const moneda = faltan % 9 === 5 ? 'USD' : 'MXN';
    const precioEn = (precio: number, de: string) =>
      redondearCentavos(de === moneda ? precio : de === 'USD' ? precio * DOLAR : precio / DOLAR);
    const estado = RECIENTES[faltan] ?? CERRADAS[faltan % CERRADAS.length]!;
    const hace = Math.floor(faltan * 1.7);
    const creada = new Date(hoy.getTime() - hace * 86_400_000 - azar.entero(1, 9) * 3_600_000);
    const vence = estado === 'expirada' ? Math.max(1, hace - 12) : faltan < 3 ? -2 - faltan : hace - 21;
    const elegidos = new Set(
      Array.from({ length: azar.entero(2, 8) }, () => azar.uno(porSucursal[sucursal_id])),
    );
    const conServicio = azar.numero() < 0.5 ? [azar.uno(SERVICIOS)] : [];
    const cotizacion = guardarCotizacion(db, mariana, {
      sucursal_id,
      cliente_id: azar.uno(compradores).id,
      proyecto_id: null,
      moneda,
      es_credito: false,
      forma_pago_sat: azar.uno(['01', '03', '99']),
      iva_pct: 16,
      notas: faltan % 5 === 1 ? NOTAS[faltan % 2] : null,
      fecha_vencimiento: sumarDias(diaLocal(hoy), -vence),
      lineas: [
        ...[...elegidos].map((uno) => ({
          tipo: 'producto' as const,
          inventario_id: uno.id,
          nombre: uno.nombre,
          unidad: uno.unidad,
          cantidad: azar.entero(1, uno.precio_venta < 100 ? 60 : 8),
          precio_unitario: precioEn(uno.precio_venta, uno.moneda),
          descuento_pct: azar.numero() < 0.25 ? azar.uno([5, 10]) : 0,
          iva_pct: uno.iva_pct,
        })),
        ...conServicio.map(([nombre, unidad, precio, descripcion]) => ({
          tipo: 'servicio' as const,
          nombre,
          unidad,
          descripcion,
          cantidad: azar.entero(1, 3),
          precio_unitario: precioEn(precio, 'MXN'),
          descuento_pct: 0,
          iva_pct: 16,
        })),
      ],
    });
    const despues = (horas: number) =>
      new Date(Math.min(creada.getTime() + horas * 3_600_000, hoy.getTime() - 60_000)).toISOString();
    const contestada = ['aceptada', 'rechazada', 'convertida'].includes(estado);
    const creador = azar.uno(equipo);
    cotizaciones(db).guardar({
      ...cotizacion,
      // Whether an offer has expired, its date alone says.
      estado: estado === 'expirada' ? 'enviada' : estado,
      creador_id: creador.id,
      nombre_creador: creador.nombre_usuario,
      created_at: creada.toISOString(),
      fecha_emision: creada.toISOString(),
      fecha_vista: contestada || estado === 'vista' ? despues(5) : null,
      fecha_respuesta: contestada ? despues(29) : null,
      motivo_rechazo: estado === 'rechazada' ? azar.uno(['Ya conseguí quien me lo aplique.', null]) : null,
      venta_id: estado === 'convertida' ? azar.uno(vendidas).id : null,
    });
  }
}
