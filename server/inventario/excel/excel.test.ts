/*
 * Runs the import from a workbook to the stored products through the HTTP routes. conLibros starts
 * a test server and plays the client: analiza uploads a file, mapeo accepts each suggestion of the
 * answer, and confirma sends it back with the rows. The tests check the values and row numbers,
 * that an import is stored whole and once, and the sentence that each unusable file gets.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { strToU8, zipSync } from 'fflate';
import writeExcelFile from 'write-excel-file/node';
import type {
  AnalisisExcel,
  ColumnaExcel,
  MapeoColumna,
} from '../../../src/app/inventory/data/importacion-excel.ts';
import { servidorDePrueba } from '../../pruebas.ts';

type Hoja = (string | number | boolean | Date | null)[][];

/**
 * The writer needs a type and a format for a date; other values go in as they are.
 */
const celda = (value: Hoja[0][0]) =>
  value instanceof Date ? { value, type: Date, format: 'dd/mm/yyyy' } : value;
const libro = (hoja: Hoja): Promise<Buffer> => writeExcelFile(hoja.map((fila) => fila.map(celda))).toBuffer();

function conLibros() {
  const { app, duena, pide } = servidorDePrueba();
  const analiza = async (archivo: Buffer | Uint8Array) => {
    const formulario = new FormData();
    formulario.append('archivo', new Blob([Uint8Array.from(archivo)]), 'Tienda.xlsx');
    // Response encodes the form, and its content-type header carries the boundary that the body
    // uses. Both have to be sent together.
    const cuerpo = new Response(formulario);
    return app.inject({
      method: 'POST',
      url: '/pos_server/inventario/importar-excel/analizar',
      headers: { authorization: `Bearer ${duena}`, 'content-type': cuerpo.headers.get('content-type')! },
      payload: Buffer.from(await cuerpo.arrayBuffer()),
    });
  };
  // Only new columns carry a type and the required flag; base fields bring their own.
  const mapeo = (columnas: ColumnaExcel[]) =>
    columnas.map(({ columna, accionSugerida, campoEtiqueta, tipoInferido }): MapeoColumna => ({
      columna,
      accion: accionSugerida,
      campoEtiqueta: campoEtiqueta ?? columna,
      ...(accionSugerida === 'nueva' && { tipo: tipoInferido ?? 'texto', requerido: false }),
    }));
  // The same key on a second call marks it as a repeat of the first.
  const confirma = ({ columnas, filas }: AnalisisExcel, clave = '') =>
    app.inject({
      method: 'POST',
      url: '/pos_server/inventario/importar-excel/confirmar',
      headers: { authorization: `Bearer ${duena}`, 'idempotency-key': clave },
      payload: { sucursal_id: 's1', nombre: 'Tienda', moneda: 'MXN', mapeo: mapeo(columnas), filas },
    });
  const inventarios = async () => (await pide('GET', 'inventario/bySucursal/s1')).json().inventarios;
  return { pide, analiza, confirma, inventarios };
}

test('a shop’s list becomes an inventory with the values that its cells show', async () => {
  const { pide, analiza, confirma, inventarios } = conLibros();
  // The title and the blank row shift the data: Aspirina stands in row 3 of Excel and Jarabe in
  // row 5, and the errors expected below count that way. The sum 9.1 + 0.2 can leave
  // floating-point dust, yet must come back as 9.3. Talco, Gasa and Alcohol each carry one fault:
  // an impossible date, a negative stock and no unit.
  const hoja: Hoja = [
    ['Lista de precios', null],
    [
      'Artículo',
      'Precio público',
      'Precio de compra',
      'Existencia',
      'U.M.',
      'Familia',
      'EAN',
      'Caduca',
      'PROTO',
      'No. de parte',
      'caduca',
    ],
    [
      'Aspirina',
      '$1,250.50',
      9.1 + 0.2,
      12,
      'PZA',
      'Salud, Dolor',
      '0012345678905',
      new Date('2026-03-15T00:00:00Z'),
      'a',
      '007',
      'sí',
    ],
    [null],
    ['Jarabe', 40, 8, 3, 'piezas', 'Salud', 7501055300075, '03/04/2026', 'b', '008', 'no'],
    ['Talco', 40, 8, 3, 'pza', 'Salud', 7501055300075, '31/02/2026', 'c', '009', 'no'],
    ['Gasa', 40, 8, -1, 'pza', 'Salud', null, null, 'c', '009', 'no'],
    ['Alcohol', 40, 8, 1, null, 'Salud', null, null, 'c', '009', 'no'],
  ];
  // Such a header is a name like any other; the library that writes this workbook cannot take it.
  const cuerpo = (await analiza(await libro(hoja))).body.replaceAll('PROTO', '__proto__');
  // The name is replaced in the text, so the header and the keys of the rows change alike, and
  // JSON.parse keeps "__proto__" as a key of its own.
  const analisis: AnalisisExcel = JSON.parse(cuerpo);
  // "Caduca" stays a date despite 31/02/2026, because the pattern looks at the shape only. "No. de
  // parte" is text for its leading zeros, and the second "caduca" gets a number and a type of its
  // own.
  assert.deepEqual(
    analisis.columnas.map(({ accionSugerida, campoEtiqueta, tipoInferido }) => [
      accionSugerida,
      campoEtiqueta,
      tipoInferido,
    ]),
    [
      ['base', 'Nombre del producto', null],
      ['base', 'Precio de venta', null],
      ['nueva', 'Precio de compra', 'moneda'],
      ['base', 'Stock', null],
      ['base', 'Unidad de medida', null],
      ['base', 'Categoría', null],
      ['base', 'Código de barras', null],
      ['nueva', 'Caduca', 'fecha'],
      ['nueva', '__proto__', 'texto'],
      ['nueva', 'No. de parte', 'texto'],
      ['nueva', 'caduca (2)', 'booleano'],
    ],
  );
  // The blank row counts neither as inserted nor as left out.
  assert.deepEqual((await confirma(analisis)).json(), {
    insertados: 2,
    omitidos: 3,
    errores: [
      { fila: 6, motivo: '"Caduca": «31/02/2026» no es una fecha.' },
      { fila: 7, motivo: '"Stock" no puede ser menor a 0.' },
      { fila: 8, motivo: 'Falta "Unidad de medida".' },
    ],
  });
  const [{ id }] = await inventarios();
  const { body } = await pide('GET', `inventario/${id}/productos`);
  const leidos = JSON.parse(body).productos.map(({ valores }: { valores: Record<string, unknown> }) =>
    [
      'Nombre del producto',
      'Precio de venta',
      'Precio de compra',
      'Unidad de medida',
      'Categoría',
      'Código de barras',
      'Caduca',
      '__proto__',
      'No. de parte',
      'caduca (2)',
    ].map((campo) => valores[campo]),
  );
  // "03/04/2026" is read day first, as 3 April. "PZA" and "piezas" end as the same unit, and a
  // barcode typed as a number comes back as text.
  assert.deepEqual(leidos, [
    ['Aspirina', 1250.5, 9.3, 'Pieza', ['Salud', 'Dolor'], '0012345678905', '2026-03-15', 'a', '007', true],
    ['Jarabe', 40, 8, 'Pieza', ['Salud'], '7501055300075', '2026-04-03', 'b', '008', false],
  ]);
  const { categorias } = (await pide('GET', `inventario/${id}/categorias`)).json();
  // Both products share "Salud", which must exist once beside "Dolor".
  assert.equal(categorias.length, 2);
});

test('an import is whole, and once: a refused one leaves nothing, a repeated one changes nothing', async () => {
  const { analiza, confirma, inventarios } = conLibros();
  // The first three are exact names of base fields. "Stock mínimo" is not taken for "Stock",
  // because "minimo" rules that out, and becomes a new column; so no column has a confidence to
  // show.
  const encabezados = ['Nombre del producto', 'Unidad de medida', 'Categoría', 'Stock mínimo'];
  const filas = Array.from({ length: 300 }, (_, i) => [`Tornillo ${i}`, 'Pieza', 'Ferretería', 5]);
  const analisis: AnalisisExcel = (await analiza(await libro([encabezados, ...filas]))).json();
  assert.deepEqual(new Set(analisis.columnas.map(({ confianza }) => confianza)), new Set([null]));

  // The only row lacks its unit, so nothing can be imported. importarLibro creates the inventory
  // before it reads rows, so the empty list checked below shows that the refusal undid it.
  const mala = await confirma({ ...analisis, filas: [{ 'Nombre del producto': 'Sin unidad' }] });
  assert.match(mala.json().message, /Fila 2: Falta "Unidad de medida"/);
  // Aims all four columns at one field, which has to be refused.
  const doble = analisis.columnas.map((columna) => ({ ...columna, campoEtiqueta: 'Categoría' }));
  assert.equal((await confirma({ ...analisis, columnas: doble })).statusCode, 400);
  assert.deepEqual(await inventarios(), []);

  // Both calls answer 300, yet only one inventory with 300 products may exist afterwards.
  for (const vez of [1, 2]) assert.equal((await confirma(analisis, 'una')).json().insertados, 300, `${vez}`);
  assert.deepEqual(
    (await inventarios()).map((uno: { productos_count: number }) => uno.productos_count),
    [300],
  );
});

test('files that are no workbook, or too much of one, get a clear sentence', async () => {
  const { analiza } = conLibros();
  // A valid workbook, cut in half below; a zip keeps its directory at the end, so the half has
  // none.
  const bomba = await libro([
    ['a', 'b'],
    ['c', 'd'],
  ]);
  // Packs the few parts that a workbook needs around any sheet XML, including XML that a normal
  // writer would not produce.
  const hoja = (xml: string) =>
    zipSync({
      '[Content_Types].xml': strToU8('<Types/>'),
      'xl/workbook.xml': strToU8(
        '<workbook><sheets><sheet name="H" sheetId="1" r:id="rId1"/></sheets></workbook>',
      ),
      'xl/_rels/workbook.xml.rels': strToU8(
        '<Relationships><Relationship Id="rId1" Type="http://schemas.openxmlformats.org/officeDocument/2006/relationships/worksheet" Target="worksheets/sheet1.xml"/></Relationships>',
      ),
      'xl/worksheets/sheet1.xml': strToU8(xml),
    });
  // One cell in the last row and column that Excel allows: a tiny file whose full grid would be
  // enormous.
  const lejos = '<row r="1048576"><c r="XFD1048576"><v>1</v></c></row>';
  // 11 MB passes the upload limit of 10 MB. The 110 MB of spaces shrink to a small upload but
  // exceed the 100 MB allowed once unpacked.
  const casos: [Uint8Array, RegExp][] = [
    [Buffer.from('D0CF11E0A1B11AE1'.padEnd(4096, '0'), 'hex'), /\.xls\)/],
    [Buffer.from('nombre,precio'), /no es un libro/],
    [Buffer.alloc(0), /vacío/],
    [bomba.subarray(0, bomba.length / 2), /dañado/],
    [Buffer.alloc(11 * 1024 * 1024), /máximo 10 MB/],
    [hoja(' '.repeat(110 * 1024 * 1024)), /demasiado grande/],
    [hoja(`<worksheet><sheetData>${lejos}</sheetData></worksheet>`), /demasiado grande/],
  ];
  for (const [archivo, mensaje] of casos) {
    const respuesta = await analiza(archivo);
    // 413 comes from the upload limit, 400 from the reading of the workbook.
    assert.ok([400, 413].includes(respuesta.statusCode), respuesta.body);
    assert.match(respuesta.json().message, mensaje);
  }
});
