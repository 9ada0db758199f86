/*
 * Turns the raw cells of a sheet into an import proposal: where the headers stand, where each
 * column should go, and the rows keyed by header. Control enters at analizarHoja, which finds the
 * header row, drops empty columns and passes the rest to proponer. That asks reconocer for the
 * base fields, scored by header words and by values with the higher score counting, and tipoDe for
 * the type of the columns left over. A sheet that breaks a limit or has no data comes back with ok
 * false and a reason.
 */
import type {
  AnalisisExcel,
  ColumnaExcel,
  TipoNuevaColumna,
} from '../../../src/app/inventory/data/importacion-excel.ts';
import { CAMPOS_BASE_DISPONIBLES } from '../../../src/app/inventory/data/importacion-excel.ts';
import { igualable, plegar } from '../../texto.ts';
import { leerBooleano, leerNumero, leerUnidad } from './celdas.ts';
import type { Celda } from './libro.ts';

/**
 * Counts the rows below the headers, blank ones included.
 */
const MAXIMO_FILAS = 20_000;
const MAXIMO_COLUMNAS = 100;

/** What shops call the base fields. */
const NOMBRES: Record<string, string> = {
  'Nombre del producto':
    'nombre|producto|articulo|nombre producto|nombre del articulo|nombre articulo|item|product|product name|name|mercancia|concepto|descripcion corta',
  SKU: 'codigo interno|clave interna|clave|codigo|clave producto|codigo producto|codigo del producto|referencia|sku code',
  'Precio de venta':
    'precio|precio venta|precio publico|precio al publico|p al publico|p publico|p venta|pvp|precio unitario|precio menudeo|precio lista|price|venta',
  Stock:
    'existencia|existencias|cantidad|inventario|stock actual|piezas|disponible|disponibles|qty|quantity|cant',
  'Unidad de medida': 'unidad|unidades|um|u m|udm|medida|unit|presentacion',
  Categoría: 'categorias|familia|departamento|depto|dpto|linea|grupo|rubro|seccion|category|tipo de producto',
  'Código de barras': 'codigo barras|cod barras|codigo de barra|barras|ean|ean13|ean 13|upc|gtin|barcode',
  Imagen: 'foto|fotografia|url imagen|imagen url|url de imagen|image|picture',
  Descripción: 'descripcion larga|detalle|detalles|description|observaciones|caracteristicas',
};
/** A header with one of these words means something beside the base field that it names. */
const OTRA_COSA =
  /\b(min|minimo|minima|max|maximo|compra|costo|mayoreo|proveedor|anterior|caducidad|fecha|iva)\b/;

/**
 * Whatever plegar leaves outside a-z and 0-9 becomes a single space, so the synonyms above have to
 * be written without accents or punctuation: "u m" is there for "U.M.".
 */
const llano = (texto: string) =>
  plegar(texto)
    .replace(/[^a-z0-9]+/g, ' ')
    .trim();

/** How sure it is that a header names the field, from 0 to 1. */
function segunEncabezado(columna: string, campo: string): number {
  // Exactly 1 is kept for the field's own name; proponer then reports no confidence, as nothing
  // was guessed.
  if (igualable(columna) === igualable(campo)) return 1;
  const encabezado = llano(columna);
  // Each base field needs an entry in NOMBRES, or split fails here on undefined.
  const nombres = [llano(campo), ...NOMBRES[campo]!.split('|')];
  if (nombres.includes(encabezado)) return 0.9;
  // Without this, "Precio de compra" would contain "precio" and score 0.7 as the selling price.
  if (OTRA_COSA.test(encabezado)) return 0;
  // The added spaces make only whole words match: "Precio por caja" gets 0.7, "Precios" gets 0.
  // Names of four letters or fewer, such as "item" or "ean", are too short to count inside a
  // longer header.
  return nombres.some((nombre) => nombre.length > 4 && ` ${encabezado} `.includes(` ${nombre} `)) ? 0.7 : 0;
}

/**
 * Checks the length and then the check digit. For 7501055300075 the weighted sum is 80, which
 * divides by 10, so it passes.
 */
function esCodigoDeBarras(valor: unknown): boolean {
  const digitos = String(valor);
  if (!/^(\d{8}|\d{12,14})$/.test(digitos)) return false;
  // Reversed, so that the weights 1, 3, 1, 3 start at the check digit whatever the length of the
  // code.
  const suma = [...digitos]
    .reverse()
    .reduce((total, digito, i) => total + Number(digito) * (i % 2 ? 3 : 1), 0);
  return suma % 10 === 0;
}

/**
 * An empty column proves nothing and gives false. Of 10 values 9 must pass; of 5 all must, since 4
 * is below 4.5.
 */
const casiTodos = (valores: Celda[], prueba: (valor: Celda) => boolean) =>
  valores.length > 0 && valores.filter(prueba).length >= valores.length * 0.9;

/** How sure it is that these values belong to the field. */
function segunValores(valores: Celda[], campo: string): number {
  // 0.95 beats the 0.9 of a synonym: a column headed "Código" that holds barcodes goes to the
  // barcode field and not to SKU.
  if (campo === 'Código de barras') return casiTodos(valores, esCodigoDeBarras) ? 0.95 : 0;
  if (campo === 'Unidad de medida')
    return casiTodos(valores, (valor) => leerUnidad(valor) !== undefined) ? 0.8 : 0;
  if (campo === 'Imagen')
    return casiTodos(valores, (valor) => /^https?:\/\/\S+\.(png|jpe?g|webp|gif|avif)/i.test(String(valor)))
      ? 0.8
      : 0;
  // The other base fields can be recognised by their header alone.
  return 0;
}

/**
 * A zero followed by a digit, or nine digits and more: "007" would lose its zeros as a number.
 * "0.5" does not match.
 */
const esCodigo = (valor: Celda) => /^0\d|^\d{9,}$/.test(String(valor));

/**
 * The order matters, as the first type that fits wins. An empty column passes none of the tests
 * and ends as "texto".
 */
function tipoDe(columna: string, valores: Celda[]): TipoNuevaColumna {
  // Numeric cells are ruled out first, so a column of 1 and 0 stored as numbers does not become a
  // yes/no field.
  if (casiTodos(valores, (valor) => typeof valor !== 'number' && leerBooleano(valor) !== undefined))
    return 'booleano';
  // "31/02/2026" looks like a date too: it is reported as a wrong one.
  if (
    casiTodos(valores, (valor) => /^(\d{4}-\d{2}-\d{2}|\d{1,2}[/.-]\d{1,2}[/.-]\d{2,4})$/.test(String(valor)))
  )
    return 'fecha';
  // One single code is enough to keep the whole column as text, although the other tests let one
  // value in ten differ.
  if (!casiTodos(valores, (valor) => leerNumero(valor) !== undefined) || valores.some(esCodigo))
    return 'texto';
  // Headers that name identifiers stay text even when their values read as numbers, such as 2024
  // under "Modelo".
  if (/\b(codigo|clave|folio|serie|telefono|modelo|parte|lote|cp)\b/.test(llano(columna))) return 'texto';
  const dinero = /\b(precio|costo|importe|monto|total|valor)\b/.test(llano(columna));
  return dinero || valores.some((valor) => String(valor).includes('$')) ? 'moneda' : 'numero';
}

interface Columna {
  columna: string;
  /**
   * Only filled cells, so an index here is not a row number.
   */
  valores: Celda[];
}

/** The surest pairs of column and base field first; each column and each field once. */
function reconocer(columnas: Columna[]): Map<string, { campo: string; certeza: number }> {
  const pares = columnas.flatMap(({ columna, valores }) =>
    CAMPOS_BASE_DISPONIBLES.map((campo) => ({
      columna,
      campo,
      certeza: Math.max(segunEncabezado(columna, campo), segunValores(valores, campo)),
    })),
  );
  const halladas = new Map<string, { campo: string; certeza: number }>();
  const usados = new Set<string>();
  // The sort is stable: with equal scores the column further left wins, then the field that is
  // listed first.
  for (const { columna, campo, certeza } of pares.sort((a, b) => b.certeza - a.certeza)) {
    // Skipping a taken column or field lets the loser fall back to its next best pair, which comes
    // later in the order.
    if (!certeza || halladas.has(columna) || usados.has(campo)) continue;
    usados.add(campo);
    halladas.set(columna, { campo, certeza });
  }
  // Many lists have only a "Descripción", which then is the name.
  const descripcion = [...halladas].find(([, { campo }]) => campo === 'Descripción');
  // Replaces the column's earlier match, so the field "Descripción" is left without a column.
  if (descripcion && !usados.has('Nombre del producto'))
    halladas.set(descripcion[0], { campo: 'Nombre del producto', certeza: 0.75 });
  return halladas;
}

function proponer(columnas: Columna[]): ColumnaExcel[] {
  const halladas = reconocer(columnas);
  return columnas.map(({ columna, valores }) => {
    const hallada = halladas.get(columna);
    // A header without values is left out unless it names a base field. For a new column the
    // header itself becomes the name of the field.
    return {
      columna,
      accionSugerida: hallada ? 'base' : valores.length ? 'nueva' : 'omitir',
      campoEtiqueta: hallada?.campo ?? columna,
      tipoInferido: hallada ? null : tipoDe(columna, valores),
      confianza: !hallada || hallada.certeza === 1 ? null : hallada.certeza,
    };
  });
}

/**
 * 0 and false count as filled.
 */
const llena = (celda: Celda | undefined) => celda !== null && celda !== undefined && celda !== '';

/** Headers are the keys of the rows, and later names of fields: two of one name get numbers. */
function encabezados(fila: Celda[]): string[] {
  const usados = new Set<string>();
  return fila.map((celda, i) => {
    // The number is the position in the sheet, counted from 1: a blank third header gives "Columna
    // 3".
    const nombre = llena(celda) ? String(celda).trim().slice(0, 90) : `Columna ${i + 1}`;
    let unico = nombre;
    // Compared through igualable, so "Caduca" and "caduca" clash and the second becomes "caduca
    // (2)". It counts on until a name is free.
    for (let n = 2; usados.has(igualable(unico)); n++) unico = `${nombre} (${n})`;
    usados.add(igualable(unico));
    return unico;
  });
}

/** Finds the headers (a title may stand above them), and proposes where each column goes. */
export function analizarHoja(hoja: Celda[][]): AnalisisExcel {
  const fallar = (motivo: string): AnalisisExcel => ({
    ok: false,
    erroresEstructura: [motivo],
    columnas: [],
    filas: [],
  });
  // The first row with two filled cells is taken as the headers, which passes over a title in one
  // cell. A list of a single column has no such row, and its first filled row serves instead.
  const varias = hoja.findIndex((fila) => fila.filter(llena).length > 1);
  const encabezado = varias >= 0 ? varias : hoja.findIndex((fila) => fila.some(llena));
  if (encabezado < 0) return fallar('La primera hoja del libro está vacía.');
  const datos = hoja.slice(encabezado + 1);
  if (datos.length > MAXIMO_FILAS)
    return fallar(`El libro tiene más de ${MAXIMO_FILAS.toLocaleString('es-MX')} filas. Divídelo en partes.`);
  // The index is kept because the filter below closes the gaps, while the cells are still found by
  // their place in the sheet.
  const todas = encabezados(hoja[encabezado]!).map((columna, i) => ({
    columna,
    i,
    valores: datos.map((fila) => fila[i] ?? null).filter(llena),
  }));
  const columnas = todas.filter(({ i, valores }) => llena(hoja[encabezado]![i]) || valores.length);
  if (columnas.length > MAXIMO_COLUMNAS)
    return fallar(`El libro tiene más de ${MAXIMO_COLUMNAS} columnas. Quita las que no necesites.`);

  // Empty cells get no key, so a blank row becomes {} and the import can skip it.
  // Object.fromEntries also keeps a header such as "__proto__" as an ordinary key.
  const filas = datos.map((fila) =>
    Object.fromEntries(
      columnas.filter(({ i }) => llena(fila[i])).map(({ columna, i }) => [columna, fila[i]]),
    ),
  );
  const hayDatos = filas.some((fila) => Object.keys(fila).length);
  return {
    ok: hayDatos,
    erroresEstructura: hayDatos ? [] : ['No hay productos debajo de los encabezados.'],
    columnas: proponer(columnas),
    // What stands above the headers counts as empty rows, so that the rows keep the numbers that Excel shows.
    filas: [...Array.from({ length: encabezado }, () => ({})), ...filas],
  };
}
