import { StaticCanvas } from 'fabric';
import type { PaginaDiseno } from '../../core/pdf/pagina-diseno';
import { escribirPdf } from './escribir-pdf';
import type { PaginaPdf } from './escribir-pdf';

/** A page is drawn at twice its size, so that it stays sharp when printed. */
const ESCALA = 2;
/** Photographs would take more when they are kept to the last detail. */
const MAXIMO_BYTES = 900_000;

/** Draws a design as a PDF document, one page after the other. */
export async function construirDocumentoPdf(
  paginas: readonly PaginaDiseno[],
  ancho: number,
  alto: number,
): Promise<Blob> {
  const hechas: PaginaPdf[] = [];
  for (const pagina of paginas) {
    const dibujo = await rasterizarPagina(pagina, ancho, alto);
    hechas.push({ ancho, alto, imagen: await comprimir(dibujo) });
    // Gives the memory back at once.
    dibujo.width = 0;
  }
  return escribirPdf(hechas);
}

async function rasterizarPagina(
  { objects = [], background, backgroundImage }: PaginaDiseno,
  width: number,
  height: number,
): Promise<HTMLCanvasElement> {
  const lienzo = new StaticCanvas(undefined, { width, height, renderOnAddRemove: false });
  try {
    await lienzo.loadFromJSON({ objects, background: background || '#ffffff', backgroundImage });
    const dibujo = lienzo.toCanvasElement(ESCALA);
    // Where something was rubbed out, the paper shows.
    const pluma = dibujo.getContext('2d')!;
    pluma.globalCompositeOperation = 'destination-over';
    pluma.fillStyle = '#ffffff';
    pluma.fillRect(0, 0, dibujo.width, dibujo.height);
    return dibujo;
  } finally {
    await lienzo.dispose();
  }
}

async function comprimir(dibujo: HTMLCanvasElement): Promise<PaginaPdf['imagen']> {
  const { width: ancho, height: alto } = dibujo;
  const exacta = await desinflar(dibujo.getContext('2d')!.getImageData(0, 0, ancho, alto));
  if (exacta.length <= MAXIMO_BYTES) return { ancho, alto, datos: exacta, filtro: 'FlateDecode' };
  let datos = exacta;
  for (let calidad = 0.9; calidad > 0.3 && datos.length > MAXIMO_BYTES; calidad -= 0.1) {
    const jpeg = await new Promise<Blob | null>((listo) => dibujo.toBlob(listo, 'image/jpeg', calidad));
    datos = new Uint8Array(await jpeg!.arrayBuffer());
  }
  return { ancho, alto, datos, filtro: 'DCTDecode' };
}

/** The colours alone, compressed by the browser itself. */
async function desinflar({ data }: ImageData): Promise<Uint8Array<ArrayBuffer>> {
  const rgb = new Uint8Array((data.length / 4) * 3);
  for (let de = 0, a = 0; de < data.length; de += 4) {
    rgb[a++] = data[de];
    rgb[a++] = data[de + 1];
    rgb[a++] = data[de + 2];
  }
  const corriente = new Blob([rgb]).stream().pipeThrough(new CompressionStream('deflate'));
  return new Uint8Array(await new Response(corriente).arrayBuffer());
}
