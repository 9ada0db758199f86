/** Measures the server side of the till with 20,000 products and 100,000 sales: npm run bench */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { leerAjustes } from '../server/ajustes.ts';
import { buildApp } from '../server/app.ts';
import { abrirSesion } from '../server/auth/sesiones.datos.ts';
import { usuarios } from '../server/auth/usuarios.datos.ts';
import { crearBuzon } from '../server/buzon.ts';
import { turnos } from '../server/caja/caja.datos.ts';
import { abrirBase, transaccion } from '../server/db/abrir.ts';
import { sembrarDemo } from '../server/db/demo.ts';
import { guardarProducto, inventarios, productos } from '../server/inventario/inventario.datos.ts';
import { ventas } from '../server/ventas/ventas.datos.ts';
import { medir } from './medir.ts';

const PRODUCTOS = 20_000;
const VENTAS = 100_000;
const EMPRESA = 'emp-demo';

const carpeta = mkdtempSync(join(tmpdir(), 'talvex-banco-'));
const db = abrirBase(join(carpeta, 'talvex.db'));
console.log(`Planting ${PRODUCTOS} products and ${VENTAS} sales…`);
sembrarDemo(db, 'banco');

transaccion(db, () => {
  const porId = new Map(
    inventarios(db)
      .lista(EMPRESA)
      .map((uno) => [uno.id, uno]),
  );
  const modelos = productos(db).lista(EMPRESA);
  for (let i = modelos.length; i < PRODUCTOS; i++) {
    const modelo = modelos[i % modelos.length]!;
    const nombre = `${String(modelo.valores['Nombre del producto'])} serie ${i}`;
    const valores = {
      ...modelo.valores,
      'Nombre del producto': nombre,
      'Código de barras': String(2e12 + i),
    };
    guardarProducto(db, porId.get(modelo.inventario_id)!, { ...modelo, id: `banco-${i}`, valores });
  }
  const vendidas = ventas(db).lista(EMPRESA);
  for (let i = vendidas.length; i < VENTAS; i++) {
    const modelo = vendidas[i % vendidas.length]!;
    const created_at = new Date(Date.parse(modelo.created_at) - i * 60_000).toISOString();
    ventas(db).guardar({ ...modelo, id: `banco-${i}`, folio: `B-${i}`, created_at });
  }
});

const app = buildApp({ db, buzon: crearBuzon(null), ajustes: { ...leerAjustes({}), datos: carpeta } });
const authorization = `Bearer ${abrirSesion(db, usuarios(db).porId('usr-mariana')!)}`;
const pedir = async (method: 'GET' | 'POST' | 'PATCH', url: string, payload?: object) => {
  const respuesta = await app.inject({
    method,
    url: `/pos_server/${url}`,
    headers: { authorization },
    ...(payload && { payload }),
  });
  if (respuesta.statusCode !== 200) throw new Error(`${url}: ${respuesta.body}`);
  return respuesta;
};

const pagina = (q: string, page = 0) =>
  pedir('GET', `ventas/productos-paginados/suc-centro?page=${page}&pageSize=24&q=${encodeURIComponent(q)}`);
const [turno] = turnos(db).lista(EMPRESA, { donde: { sucursal_id: 'suc-centro', estado: 'abierto' } });
const vendible = productos(db)
  .lista(EMPRESA, { donde: { inventario_id: 'inv-herramienta' } })
  .find(({ activo, valores }) => activo && Number(valores['Stock']) > 50)!;
const linea = { tipo: 'producto', inventario_id: vendible.id, cantidad: 1, precio_unitario: 10, iva_pct: 16 };

await medir('products, first page', () => pagina(''));
await medir('products, page 200', () => pagina('', 200));
await medir('search "mar"', () => pagina('mar'));
await medir('search "martillo 16 oz"', () => pagina('martillo 16 oz'));
await medir('search of a barcode', () => pagina('2000000015000'));
await medir('search without a hit', () => pagina('zzz'));
await medir('create, confirm and pay a sale', async () => {
  const nueva = { sucursal_id: 'suc-centro', forma_pago_sat: '01', moneda: 'MXN', lineas: [linea] };
  const { id } = (await pedir('POST', 'ventas', nueva)).json().venta;
  await pedir('PATCH', `ventas/${id}/confirmar`, { turno_caja_id: turno!.id });
  return pedir('PATCH', `ventas/${id}/pagar`, {});
});
await medir('one sale', () => pedir('GET', 'ventas/venta-00100'));
await medir('open shift', () => pedir('GET', 'caja/activo?sucursal_id=suc-centro'));
await medir('customers', () => pedir('GET', 'cliente'));
await medir('start screen', () => pedir('GET', 'inicio/resumen'));
await medir('all sales', () => pedir('GET', 'ventas'));
await medir('sales of one customer', () => pedir('GET', 'ventas?cliente_id=cli-001'));
await medir('all products of an inventory', () => pedir('GET', 'inventario/inv-herramienta/productos'));

await app.close();
db.close();
rmSync(carpeta, { recursive: true });
