import { fileURLToPath } from 'node:url';
import PDFDocument from 'pdfkit';

const fuente = (estilo: string) =>
  fileURLToPath(import.meta.resolve(`@expo-google-fonts/inter/${estilo}/Inter_${estilo}.ttf`));
const FUENTES = { normal: fuente('400Regular'), media: fuente('600SemiBold'), negrita: fuente('700Bold') };

export const ANCHO = 612;
export const ALTO = 792;
export const MARGEN = 42;
export const DERECHA = ANCHO - MARGEN;

export const TINTA = '#22262f';
export const GRIS = '#5e6068';
export const FILETE = '#d9d6d0';

export interface Estilo {
  tamano?: number;
  peso?: keyof typeof FUENTES;
  color?: string;
  /** The point given is the text's right end, or its middle. */
  ancla?: 'derecha' | 'centro';
  enlace?: string;
}

/** A letter-sized PDF, written at points from the page's top left corner. `y` is the upper edge of a line of text. */
export class Hoja {
  readonly #pdf = new PDFDocument({
    size: [ANCHO, ALTO],
    margin: 0,
    bufferPages: true,
    // A document's bytes depend on nothing but its contents.
    info: { CreationDate: new Date(0) },
  });

  constructor(titulo: string, autor: string) {
    Object.assign(this.#pdf.info, { Title: titulo, Author: autor });
    for (const [nombre, archivo] of Object.entries(FUENTES)) this.#pdf.registerFont(nombre, archivo);
  }

  pagina(): void {
    this.#pdf.addPage();
  }

  ancho(texto: string, estilo: Estilo = {}): number {
    this.#vestir(estilo);
    return this.#pdf.widthOfString(texto);
  }

  /** Writes one line and gives the x at which it ends. */
  texto(x: number, y: number, texto: string, estilo: Estilo = {}): number {
    const ancho = this.ancho(texto, estilo);
    const inicio = x - { derecha: ancho, centro: ancho / 2, inicio: 0 }[estilo.ancla ?? 'inicio'];
    this.#pdf.text(texto, inicio, y, {
      lineBreak: false,
      ...(estilo.enlace && { link: estilo.enlace }),
    });
    return inicio + ancho;
  }

  /** The text in lines no wider than this; a word that is wider is cut. */
  renglones(texto: string, ancho: number, estilo: Estilo = {}): string[] {
    this.#vestir(estilo);
    const cabe = (trozo: string) => this.#pdf.widthOfString(trozo) <= ancho;
    return texto
      .trim()
      .split(/\r?\n/)
      .flatMap((parrafo) => {
        const lineas = [''];
        for (const palabra of parrafo.split(/\s+/)) {
          const junta = lineas.at(-1) ? `${lineas.at(-1)} ${palabra}` : palabra;
          if (cabe(junta)) {
            lineas[lineas.length - 1] = junta;
            continue;
          }
          if (lineas.at(-1)) lineas.push('');
          for (const letra of palabra) {
            if (!cabe(lineas.at(-1) + letra)) lineas.push('');
            lineas[lineas.length - 1] += letra;
          }
        }
        return lineas;
      });
  }

  linea(x1: number, x2: number, y: number, color = FILETE, grueso = 0.7): void {
    this.#pdf.moveTo(x1, y).lineTo(x2, y).lineWidth(grueso).strokeColor(color).stroke();
  }

  caja(x: number, y: number, ancho: number, alto: number, color: string): void {
    this.#pdf.roundedRect(x, y, ancho, alto, 3).fill(color);
  }

  imagen(x: number, y: number, lado: number, png: Buffer): void {
    this.#pdf.image(png, x, y, { fit: [lado, lado], align: 'center', valign: 'center' });
  }

  /** Goes over all pages at the end, when their number is known. */
  alFinal(dibuja: (pagina: number, total: number) => void): void {
    const { start, count } = this.#pdf.bufferedPageRange();
    for (let i = 0; i < count; i++) {
      this.#pdf.switchToPage(start + i);
      dibuja(i + 1, count);
    }
  }

  bytes(): Promise<Buffer> {
    return new Promise((listo, falla) => {
      const partes: Buffer[] = [];
      this.#pdf.on('data', (parte: Buffer) => partes.push(parte));
      this.#pdf.once('end', () => listo(Buffer.concat(partes)));
      this.#pdf.once('error', falla);
      this.#pdf.end();
    });
  }

  #vestir({ tamano = 9.5, peso = 'normal', color = TINTA }: Estilo): void {
    this.#pdf.font(peso).fontSize(tamano).fillColor(color);
  }
}
