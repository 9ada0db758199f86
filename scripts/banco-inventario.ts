/** Measures an inventory of 20,000 products and the import of a workbook of 10,000 rows: npm run bench */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import writeExcelFile from 'write-excel-file/node';
import { leerAjustes } from '../server/ajustes.ts';
import { buildApp } from '../server/app.ts';
import { abrirSesion } from '../server/auth/sesiones.datos.ts';
import { usuarios } from '../server/auth/usuarios.datos.ts';
import { crearBuzon } from '../server/buzon.ts';
import { abrirBase, transaccion } from '../server/db/abrir.ts';
import { sembrarDemo } from '../server/db/demo.ts';
import { guardarProducto, inventarios, productos } from '../server/inventario/inventario.datos.ts';
import type { AnalisisExcel } from '../src/app/inventory/data/importacion-excel.ts';
import { medir } from './medir.ts';

const PRODUCTOS = 20_000;
const FILAS = 10_000;
const INVENTARIO = 'inv-herramienta';

const carpeta = mkdtempSync(join(tmpdir(), 'talvex-banco-'));
const db = abrirBase(join(carpeta, 'talvex.db'));
console.log(`Planting an inventory of ${PRODUCTOS} products…`);
sembrarDemo(db, 'banco');
transaccion(db, () => {
  const inventario = inventarios(db).porId(INVENTARIO)!;
  const modelos = productos(db).lista('emp-demo', { donde: { inventario_id: INVENTARIO } });
  for (let i = modelos.length; i < PRODUCTOS; i++) {
    const { valores, ...modelo } = modelos[i % modelos.length]!;
    const propios = {
      'Nombre del producto': `${String(valores['Nombre del producto'])} ${i}`,
      SKU: `B-${i}`,
    };
    guardarProducto(db, inventario, { ...modelo, id: `banco-${i}`, valores: { ...valores, ...propios } });
  }
});

const app = buildApp({ db, buzon: crearBuzon(null), ajustes: { ...leerAjustes({}), datos: carpeta } });
const authorization = `Bearer ${abrirSesion(db, usuarios(db).porId('usr-mariana')!)}`;
const pedir = async (url: string, payload?: object | Buffer, tipo = 'application/json') => {
  const respuesta = await app.inject({
    method: payload ? 'POST' : 'GET',
    url: `/pos_server/inventario/${url}`,
    headers: { authorization, ...(payload && { 'content-type': tipo }) },
    ...(payload && { payload }),
  });
  if (respuesta.statusCode !== 200) throw new Error(`${url}: ${respuesta.body}`);
  return respuesta;
};

await medir('open the inventory', () => pedir(`${INVENTARIO}/productos`));
await medir('what to restock', () => pedir(`${INVENTARIO}/productos/ajuste`));
await medir('adjust: search "taladro 5"', () => pedir(`${INVENTARIO}/productos/ajuste?q=taladro+5`));
await medir('sales by product, a year', () => pedir(`${INVENTARIO}/ventas-por-producto`));
await medir('analysis of one product', () => pedir(`${INVENTARIO}/productos/prod-0001/analisis`));

const libro = await writeExcelFile([
  [
    'Producto',
    'Precio',
    'Existencia',
    'Unidad',
    'Departamento',
    'Código de barras',
    'Proveedor',
    'Caducidad',
  ],
  ...Array.from({ length: FILAS }, (_, i) => [
    ...[`Artículo ${i}`, 10 + (i % 90), i % 50, 'PZA', `Familia ${i % 30}`, String(7e12 + i)],
    ...[`Proveedor ${i % 12}`, '15/03/2027'],
  ]),
]).toBuffer();
const formulario = new FormData();
formulario.append('archivo', new Blob([Uint8Array.from(libro)]), 'banco.xlsx');
const cuerpo = new Response(formulario);
const tipo = cuerpo.headers.get('content-type')!;
const bytes = Buffer.from(await cuerpo.arrayBuffer());
let analisis: AnalisisExcel;
await medir(
  `read a workbook of ${FILAS} rows`,
  async () => {
    const respuesta = await pedir('importar-excel/analizar', bytes, tipo);
    analisis = respuesta.json();
    return respuesta;
  },
  3,
);
await medir(
  `import its ${FILAS} products`,
  () =>
    pedir('importar-excel/confirmar', {
      sucursal_id: 'suc-centro',
      nombre: 'Banco',
      moneda: 'MXN',
      filas: analisis.filas,
      mapeo: analisis.columnas.map(({ columna, accionSugerida, campoEtiqueta, tipoInferido }) => ({
        columna,
        accion: accionSugerida,
        campoEtiqueta,
        ...(tipoInferido && { tipo: tipoInferido }),
      })),
    }),
  3,
);

await app.close();
db.close();
rmSync(carpeta, { recursive: true });
