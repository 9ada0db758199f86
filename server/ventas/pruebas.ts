import { CAMPOS_BASE_INVENTARIO } from '../../src/app/inventory/data/campos-inventario.ts';
import type { CondicionCredito } from '../../src/app/customers/data/cliente.ts';
import type { NuevaLineaVenta, VentaConLineas } from '../../src/app/sales/data/venta.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import { contado } from '../cliente/credito.ts';
import { guardarProducto, inventarios } from '../inventario/inventario.datos.ts';
import { servidorDePrueba } from '../pruebas.ts';

/** A shop ready to sell in "s1": ten hammers at 100 pesos, one drill, a customer with credit, an open shift. */
export async function mostrador(ajustes: Parameters<typeof servidorDePrueba>[0] = {}) {
  const servidor = servidorDePrueba(ajustes);
  const { db, pide } = servidor;
  const inventario = inventarios(db).guardar({
    id: 'inv',
    empresa_id: 'e1',
    sucursal_id: 's1',
    nombre: 'Herramienta',
    moneda: 'MXN',
    publicar_internet: false,
    activo: true,
    created_at: '2026-01-01T00:00:00Z',
    campos: CAMPOS_BASE_INVENTARIO.map((campo, orden) => ({
      ...campo,
      es_base: true,
      visible_online: true,
      orden,
      catalogo_relacionado_id: null,
      catalogo_relacionado_campo_texto: null,
    })),
  });
  const producto = (id: string, nombre: string, stock: number, precio: number, codigo = '') =>
    guardarProducto(db, inventario, {
      id,
      empresa_id: 'e1',
      inventario_id: 'inv',
      activo: true,
      created_at: '2026-01-01T00:00:00Z',
      clave_prod_serv: '',
      clave_unidad: '',
      stock_minimo: 0,
      veces_usado: 0,
      valores: {
        'Nombre del producto': nombre,
        Stock: stock,
        'Precio de venta': precio,
        'Código de barras': codigo,
      },
    });
  producto('martillo', 'Martillo de uña', 10, 100, '7501234567893');
  producto('taladro', 'Taladro con cambio de velocidad', 1, 1500);

  const cliente = (id: string, ...condiciones: Partial<CondicionCredito>[]) =>
    clientes(db).guardar({
      id,
      empresa_id: 'e1',
      nombre: `Cliente ${id}`,
      tipo_persona: 'fisica',
      activo: true,
      es_publico_general: false,
      portal_habilitado: false,
      portal_activo: false,
      created_at: '2026-01-01T00:00:00Z',
      direcciones: [],
      contactos: [],
      condiciones: [
        contado(),
        ...condiciones.map((una, i) => ({
          id: `${id}-${i}`,
          tipo: 'vigente' as const,
          limite_credito: 0,
          plazo_pago: null,
          ...una,
        })),
      ],
    });
  cliente('rosa', { moneda: 'MXN', limite_credito: 1000, plazo_pago: 'NET30' });

  const abrirCaja = async (sucursal_id = 's1', monto_apertura = 500) =>
    (await pide('POST', 'caja/abrir', { sucursal_id, monto_apertura })).json().turno as { id: string };
  const turno = await abrirCaja();

  const linea = (cambios: Partial<NuevaLineaVenta> = {}): NuevaLineaVenta => ({
    tipo: 'producto',
    inventario_id: 'martillo',
    nombre: 'Martillo',
    cantidad: 1,
    precio_unitario: 100,
    descuento_pct: 0,
    iva_pct: 16,
    ...cambios,
  });
  const cuerpo = (cambios: object = {}, ...lineas: Partial<NuevaLineaVenta>[]) => ({
    sucursal_id: 's1',
    es_credito: false,
    forma_pago_sat: '01',
    moneda: 'MXN',
    iva_pct: 16,
    requiere_factura: false,
    lineas: (lineas.length ? lineas : [{}]).map(linea),
    ...cambios,
  });

  const vende = async (cambios: object = {}, ...lineas: Partial<NuevaLineaVenta>[]) => {
    const respuesta = await pide('POST', 'ventas', cuerpo(cambios, ...lineas));
    if (respuesta.statusCode !== 200) throw new Error(respuesta.json().message);
    return respuesta.json().venta as VentaConLineas;
  };
  const pasa = async (venta: { id: string }, paso: string, datos: object = {}) =>
    pide(
      'PATCH',
      `ventas/${venta.id}/${paso}`,
      paso === 'confirmar' ? { turno_caja_id: turno.id, ...datos } : datos,
    );
  const cobra = async (...args: Parameters<typeof vende>) => {
    const venta = await vende(...args);
    await pasa(venta, 'confirmar');
    return (await pasa(venta, 'pagar')).json().venta as VentaConLineas;
  };

  const stock = async (id: string): Promise<number> => {
    const { productos } = (await pide('GET', 'ventas/productos/s1')).json();
    return productos.find((uno: { id: string }) => uno.id === id).valores.Stock;
  };
  return { ...servidor, turno, abrirCaja, producto, cliente, cuerpo, vende, pasa, cobra, stock };
}
