import { EFECTIVO } from '../../src/app/core/referencias/catalogos-sat.ts';
import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import type { EstadoVenta } from '../../src/app/sales/data/venta.ts';
import { movimientosCaja } from '../caja/caja.datos.ts';
import { SUCURSALES, jornadasDe, terminarJornada } from '../caja/jornada.demo.ts';
import type { Jornada } from '../caja/jornada.demo.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import type { Azar, Demo } from '../db/azar.ts';
import { siguienteFolio } from '../db/folios.ts';
import { diaLocal } from '../fechas.ts';
import { inventarios, movimientosInventario, productos } from '../inventario/inventario.datos.ts';
import { articulo, llenarCarrito } from './carrito.demo.ts';
import type { Articulo } from './carrito.demo.ts';
import { endeudar } from './credito.demo.ts';
import { ventas } from './ventas.datos.ts';
import type { VentaGuardada } from './ventas.datos.ts';

const EMPRESA = 'emp-demo';
const DOLAR = 17.2;
const DIAS = 365;
const FORMAS = [EFECTIVO, EFECTIVO, EFECTIVO, '04', '28', '03'];
const MOTIVOS = ['Producto defectuoso', 'Medida equivocada', 'Sobró material', 'No era el color'];

/** Almost everything sold is paid; of the last days some still waits. */
function estadoDe(azar: Azar, hace: number): EstadoVenta {
  const suerte = azar.numero();
  if (hace < 4 && suerte > 0.72) return suerte > 0.8 ? 'borrador' : 'confirmada';
  return suerte > 0.975 ? 'cancelada' : 'pagada';
}

function conDevolucion(azar: Azar, venta: VentaGuardada): VentaGuardada {
  const [primera, ...otras] = venta.lineas;
  return {
    ...venta,
    estado: otras.length ? 'parcialmente_devuelta' : 'devuelta',
    motivo_devolucion: azar.uno(MOTIVOS),
    lineas: [{ ...primera!, cantidad_devuelta: primera!.cantidad }, ...otras],
  };
}

/** A year of selling: shifts, sales in every state, what they moved in stock and cash, and what is owed. */
export function sembrar(demo: Demo): void {
  const { db, azar, hoy } = demo;
  const dia = diaLocal(hoy);
  const compradores = clientes(db)
    .lista(EMPRESA)
    .filter(({ activo, es_publico_general }) => activo && !es_publico_general)
    .filter(({ condiciones }) => !condiciones.some(({ tipo }) => tipo === 'bloqueado'));

  const surtidos = new Map<string, Articulo[]>();
  for (const { id } of SUCURSALES) {
    const surtido = inventarios(db)
      .lista(EMPRESA, { donde: { sucursal_id: id } })
      .flatMap((inventario) =>
        productos(db)
          .lista(EMPRESA, { donde: { inventario_id: inventario.id, activo: 1 } })
          .map((producto) => articulo(inventario, producto)),
      );
    // Shuffled, so that what sells best is spread over the inventories.
    surtidos.set(
      id,
      surtido
        .map((uno) => [azar.numero(), uno] as const)
        .sort(([a], [b]) => a - b)
        .map(([, uno]) => uno),
    );
  }
  const articulos = new Map([...surtidos.values()].flat().map((uno) => [uno.id, uno]));

  const vender = ({ sucursal, hace, turno, abre, cierra }: Jornada): Omit<VentaGuardada, 'id' | 'folio'> => {
    const cliente = azar.numero() < 0.3 ? azar.uno(compradores) : undefined;
    const conCredito = cliente?.condiciones.some(
      ({ tipo, moneda }) => tipo === 'vigente' && moneda === 'MXN',
    );
    const es_credito = conCredito === true && azar.numero() < 0.3;
    const forma = es_credito ? '99' : azar.uno(FORMAS);
    const estado = es_credito ? 'confirmada' : estadoDe(azar, hace);
    const creador = azar.uno(sucursal.equipo);
    return {
      empresa_id: EMPRESA,
      estado,
      created_at: new Date(Math.floor(abre + azar.numero() * (cierra - abre))).toISOString(),
      sucursal_id: sucursal.id,
      cliente_id: cliente?.id ?? null,
      nombre_cliente: cliente?.nombre ?? null,
      proyecto_id: null,
      id_usuario_creador: `usr-${creador}`,
      nombre_creador: creador,
      es_credito,
      forma_pago_sat: forma,
      moneda: 'MXN',
      factor_sucursal: 1,
      iva_pct: 16,
      notas: null,
      motivo_devolucion: null,
      requiere_factura: !!cliente?.rfc && azar.numero() < 0.5,
      facturada: false,
      facturacion: null,
      turno_caja_id: forma === EFECTIVO && estado === 'pagada' ? turno.id : null,
      ...llenarCarrito(azar, { surtido: surtidos.get(sucursal.id)!, cliente, forma, dolar: DOLAR }),
    };
  };

  const salidas = new Map<string, number>();
  const usos = new Map<string, number>();

  /** Leaves the movements of stock and answers the cash that stayed in the drawer. */
  const mover = (venta: VentaGuardada): number => {
    const { moneda, created_at } = venta;
    let efectivo = 0;
    for (const linea of venta.lineas) {
      const { producto } = articulos.get(linea.inventario_id!)!;
      for (const [tipo, cantidad] of [
        ['venta', linea.cantidad],
        ['devolucion', linea.cantidad_devuelta],
      ] as const) {
        if (!cantidad) continue;
        movimientosInventario(db).guardar({
          id: `${linea.id}-${tipo}`,
          empresa_id: EMPRESA,
          producto_id: producto.id,
          inventario_id: producto.inventario_id,
          direccion: tipo === 'venta' ? 'salida' : 'entrada',
          valor: redondearCentavos((linea.total_linea * cantidad) / linea.cantidad),
          tipo,
          cantidad,
          moneda,
          created_at,
          documento_id: venta.id,
        });
      }
      const neta = linea.cantidad - linea.cantidad_devuelta;
      salidas.set(producto.id, (salidas.get(producto.id) ?? 0) + neta);
      usos.set(producto.id, (usos.get(producto.id) ?? 0) + 1);
      efectivo += (linea.total_linea * neta) / linea.cantidad;
    }
    if (!venta.turno_caja_id) return 0;
    const monto = redondearCentavos(efectivo);
    movimientosCaja(db).guardar({
      id: `${venta.id}-caja`,
      empresa_id: EMPRESA,
      turno_id: venta.turno_caja_id,
      tipo: 'venta',
      monto,
      documento_id: venta.id,
      created_at,
    });
    return monto;
  };

  for (let hace = DIAS; hace >= 0; hace--) {
    const jornadas = jornadasDe(demo, hace);
    const delDia = jornadas.flatMap((jornada) => {
      const [pocas, muchas] = jornada.sucursal.ventas;
      return Array.from({ length: azar.entero(pocas, muchas) }, () => ({ jornada, datos: vender(jornada) }));
    });
    delDia.sort((a, b) => a.datos.created_at.localeCompare(b.datos.created_at));

    const efectivo = new Map<Jornada, number>();
    for (const { jornada, datos } of delDia) {
      const folio = siguienteFolio(db, EMPRESA, 'venta', 'V-');
      const id = `venta-${folio.slice(2)}`;
      const lineas = datos.lineas.map((linea, i) => ({ ...linea, id: `${id}-${i + 1}` }));
      let venta: VentaGuardada = { ...datos, id, folio, lineas };
      if (venta.es_credito) venta = endeudar(db, azar, venta, hace, dia);
      else if (venta.estado === 'pagada' && azar.numero() < 0.025) venta = conDevolucion(azar, venta);
      ventas(db).guardar(venta);
      if (venta.estado === 'borrador' || venta.estado === 'cancelada') continue;
      efectivo.set(jornada, (efectivo.get(jornada) ?? 0) + mover(venta));
    }
    for (const jornada of jornadas) terminarJornada(demo, jornada, efectivo.get(jornada) ?? 0);
  }

  for (const { producto, stock } of articulos.values()) {
    productos(db).guardar({ ...producto, veces_usado: usos.get(producto.id) ?? 0 });
    movimientosInventario(db).guardar({
      id: `${producto.id}-inicial`,
      empresa_id: EMPRESA,
      producto_id: producto.id,
      inventario_id: producto.inventario_id,
      tipo: 'ajuste',
      direccion: 'entrada',
      cantidad: stock + (salidas.get(producto.id) ?? 0),
      valor: 0,
      moneda: 'MXN',
      created_at: producto.created_at,
      documento_id: null,
    });
  }
}
