/*
 * Makes the Fabric figures that the tools add, but leaves putting them on the sheet to the caller.
 * Shapes, text and tables start at fixed places near the top left, while `sello` and `marcaDeAgua`
 * go through `enMedio` to the centre of the sheet they are given. Only `imagen` is asynchronous,
 * as a picture has to be loaded first.
 */
import { Ellipse, FabricImage, FabricText, Line, Rect, Textbox } from 'fabric';
import type { FabricObject } from 'fabric';

/** What the tools put on a page. Positions and sizes are in points. */
const ESQUINA = { originX: 'left', originY: 'top' } as const;
/**
 * With the origin in the centre, `left` and `top` name the middle of the figure, so it stays
 * centred when it is turned.
 */
const CENTRO = { originX: 'center', originY: 'center', textAlign: 'center', fontFamily: 'Arial' } as const;

interface Colores {
  relleno: string;
  borde: string;
}

export const texto = (color: string, tamano: number, fuente: string): FabricObject =>
  new Textbox('Texto', {
    ...ESQUINA,
    left: 50,
    top: 50,
    width: 220,
    fontSize: tamano,
    fontFamily: fuente,
    fill: color,
  });

export const rectangulo = ({ relleno, borde }: Colores): FabricObject =>
  new Rect({
    ...ESQUINA,
    left: 80,
    top: 80,
    width: 160,
    height: 100,
    fill: relleno,
    stroke: borde,
    strokeWidth: 1,
  });

/**
 * The radii are half the size: 80 and 50 fill the same 160 by 100 box as the rectangle.
 */
export const elipse = ({ relleno, borde }: Colores): FabricObject =>
  new Ellipse({
    ...ESQUINA,
    left: 80,
    top: 80,
    rx: 80,
    ry: 50,
    fill: relleno,
    stroke: borde,
    strokeWidth: 1,
  });

const trazo = (puntos: [number, number, number, number], color: string, grosor: number): FabricObject =>
  new Line(puntos, { stroke: color, strokeWidth: grosor });

export const linea = (color: string): FabricObject => trazo([50, 200, 250, 200], color, 3);

/** Lines and empty cells, each on its own, so that a cell is filled in by typing into it. */
export function tabla(filas: number, columnas: number, { relleno, borde }: Colores): FabricObject[] {
  // Top left corner of the table, then the size of a cell. Three rows and three columns give 4 + 4
  // lines and 9 cells, 240 points wide and 96 high.
  const [x, y, ancho, alto] = [40, 40, 80, 32];
  const cuenta = (hasta: number) => Array.from({ length: hasta }, (_, i) => i);
  // Cells are numbered row by row. With three columns, cell 5 is in column 2 of row 1, so its text
  // starts at 40 + 160 + 4 = 204 and 40 + 32 + 6 = 78.
  return [
    ...cuenta(filas + 1).map((fila) =>
      trazo([x, y + alto * fila, x + ancho * columnas, y + alto * fila], borde, 1),
    ),
    ...cuenta(columnas + 1).map((columna) =>
      trazo([x + ancho * columna, y, x + ancho * columna, y + alto * filas], borde, 1),
    ),
    ...cuenta(filas * columnas).map(
      (celda) =>
        new Textbox('', {
          ...ESQUINA,
          left: x + ancho * (celda % columnas) + 4,
          top: y + alto * Math.floor(celda / columnas) + 6,
          width: ancho - 8,
          fontSize: 12,
          fill: relleno,
        }),
    ),
  ];
}

interface Hoja {
  ancho: number;
  alto: number;
}

/** In one line, unless the sheet is too narrow for it. */
function enMedio(palabras: string, hoja: Hoja, estilo: Partial<Textbox> & { fontSize: number }): Textbox {
  const { fontSize, fontWeight } = estilo;
  // Measured as a single line in the same font and weight as the final text. Rounding up and
  // adding one point keeps the last word from wrapping; the sheet's width is the limit beyond
  // which it does.
  const { width } = new FabricText(palabras, { fontSize, fontWeight, fontFamily: CENTRO.fontFamily });
  return new Textbox(palabras, {
    ...CENTRO,
    ...estilo,
    left: hoja.ancho / 2,
    top: hoja.alto / 2,
    width: Math.min(Math.ceil(width) + 1, hoja.ancho),
  });
}

export const sello = (palabras: string, color: string, hoja: Hoja): FabricObject =>
  enMedio(palabras, hoja, {
    fontSize: 34,
    fontWeight: 'bold',
    fill: color,
    stroke: color,
    strokeWidth: 0.5,
    angle: -12,
    opacity: 0.8,
  });

/**
 * The letters take 18% of the shorter side, so 110.16 points on a 612 by 792 sheet, and never less
 * than 28.
 */
export const marcaDeAgua = (palabras: string, hoja: Hoja): FabricObject =>
  enMedio(palabras, hoja, {
    fontSize: Math.max(28, 0.18 * Math.min(hoja.ancho, hoja.alto)),
    fontWeight: 'bold',
    fill: '#000000',
    opacity: 0.15,
    angle: -30,
  });

/** Fails when the browser cannot read the picture. */
export async function imagen(
  datos: string,
  { left, top, ancho }: { left: number; top: number; ancho: number },
): Promise<FabricImage> {
  const figura = await FabricImage.fromURL(datos, undefined, { ...ESQUINA, left, top });
  // Scales both directions alike, so the height follows from the picture's proportions.
  figura.scaleToWidth(ancho);
  return figura;
}
