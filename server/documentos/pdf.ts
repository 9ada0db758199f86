/** Widths of Helvetica from " " to "~", in thousandths of the size. */
const ANCHOS = [
  278, 278, 355, 556, 556, 889, 667, 191, 333, 333, 389, 584, 278, 333, 278, 278, 556, 556, 556, 556, 556,
  556, 556, 556, 556, 556, 278, 278, 584, 584, 584, 556, 1015, 667, 667, 722, 722, 667, 611, 778, 722, 278,
  500, 667, 556, 833, 722, 778, 667, 778, 722, 667, 611, 722, 667, 944, 667, 667, 611, 278, 278, 278, 469,
  556, 333, 556, 556, 500, 556, 556, 278, 556, 556, 222, 222, 500, 222, 833, 556, 556, 556, 556, 333, 500,
  278, 556, 500, 722, 500, 500, 500, 334, 260, 334, 584,
];

export function anchoTexto(texto: string, tamano: number): number {
  const letras = [...texto.normalize('NFD').replace(/\p{Mn}/gu, '')];
  const ancho = letras.reduce((suma, letra) => suma + (ANCHOS[letra.charCodeAt(0) - 32] ?? 556), 0);
  return (ancho * tamano) / 1000;
}

/** Cuts a text to a width, with an ellipsis when something is missing. */
export function recortar(texto: string, ancho: number, tamano: number): string {
  if (anchoTexto(texto, tamano) <= ancho) return texto;
  let corto = texto;
  while (corto && anchoTexto(`${corto}…`, tamano) > ancho) corto = corto.slice(0, -1);
  return `${corto.trimEnd()}…`;
}

const ESPECIALES: Record<string, string> = {
  '…': '\x85',
  '–': '\x96',
  '—': '\x97',
  '€': '\x80',
  '’': '\x92',
};

/** Text of a page, in the one-byte encoding of the standard fonts; other signs become "?". */
const codificar = (texto: string) =>
  texto
    .normalize('NFC')
    .replace(/[^\x20-\xff]/g, (signo) => ESPECIALES[signo] ?? '?')
    .replace(/[\\()]/g, '\\$&');

interface Estilo {
  tamano?: number;
  negrita?: boolean;
  /** Share of black, from 0 to 1. */
  tinta?: number;
  /** The point given is the text's right end. */
  derecha?: boolean;
}

export const ANCHO = 612;
export const ALTO = 792;

/** Writes letter-sized PDF documents of text and lines. Points count from the page's top left corner. */
export class DocumentoPdf {
  readonly #paginas: string[][] = [[]];

  pagina(): void {
    this.#paginas.push([]);
  }

  texto(x: number, y: number, texto: string, estilo: Estilo = {}): void {
    const { tamano = 10, negrita = false, tinta = 0.85, derecha = false } = estilo;
    const inicio = derecha ? x - anchoTexto(texto, tamano) : x;
    const fuente = negrita ? 'F2' : 'F1';
    this.#poner(
      `BT ${1 - tinta} g /${fuente} ${tamano} Tf ${inicio.toFixed(2)} ${ALTO - y} Td (${codificar(texto)}) Tj ET`,
    );
  }

  linea(x1: number, x2: number, y: number): void {
    this.#poner(`0.8 G 0.7 w ${x1} ${ALTO - y} m ${x2} ${ALTO - y} l S`);
  }

  bytes(): Buffer {
    const objetos = ['<< /Type /Catalog /Pages 2 0 R >>', ''];
    const fuente = (nombre: string) =>
      `<< /Type /Font /Subtype /Type1 /BaseFont /${nombre} /Encoding /WinAnsiEncoding >>`;
    objetos.push(fuente('Helvetica'), fuente('Helvetica-Bold'));
    const hojas = this.#paginas.map((partes) => {
      const contenido = partes.join('\n');
      const largo = Buffer.byteLength(contenido, 'latin1');
      objetos.push(`<< /Length ${largo} >>\nstream\n${contenido}\nendstream`);
      objetos.push(
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${ANCHO} ${ALTO}] /Contents ${objetos.length} 0 R /Resources << /Font << /F1 3 0 R /F2 4 0 R >> >> >>`,
      );
      return `${objetos.length} 0 R`;
    });
    objetos[1] = `<< /Type /Pages /Kids [${hojas.join(' ')}] /Count ${hojas.length} >>`;

    let archivo = '%PDF-1.4\n';
    const inicios = objetos.map((objeto, i) => {
      const inicio = archivo.length;
      archivo += `${i + 1} 0 obj\n${objeto}\nendobj\n`;
      return `${String(inicio).padStart(10, '0')} 00000 n \n`;
    });
    const tabla = `xref\n0 ${objetos.length + 1}\n0000000000 65535 f \n${inicios.join('')}`;
    const final = `trailer\n<< /Size ${objetos.length + 1} /Root 1 0 R >>\nstartxref\n${archivo.length}\n%%EOF\n`;
    return Buffer.from(archivo + tabla + final, 'latin1');
  }

  #poner(orden: string): void {
    this.#paginas.at(-1)?.push(orden);
  }
}
