import type { PDFPageProxy } from 'pdfjs-dist';
import { aPaginaDiseno } from './pagina-diseno';
import type { PaginaDiseno } from './pagina-diseno';

/** One editable design page made from a PDF page; sizes in whole points (1/72 inch). */
export interface PaginaDisenoPdf {
  /** White, with the PDF page as its only, fixed picture. */
  pagina: PaginaDiseno;
  anchoPt: number;
  altoPt: number;
}

/** The picture is drawn at twice the page's size, so that it stays sharp when printed. */
const ESCALA = 2;

/** Turns a PDF document into pages for the design editor, one at a time. Any failure rejects the whole. */
export async function pdfAPaginasDiseno(pdf: Blob): Promise<PaginaDisenoPdf[]> {
  const { abrirPdf } = await import('./lector-pdf');
  const lectura = await abrirPdf(pdf);
  try {
    const documento = await lectura.promise;
    const paginas: PaginaDisenoPdf[] = [];
    for (let numero = 1; numero <= documento.numPages; numero++) {
      paginas.push(await copiar(await documento.getPage(numero)));
    }
    return paginas;
  } finally {
    await lectura.destroy();
  }
}

async function copiar(hoja: PDFPageProxy): Promise<PaginaDisenoPdf> {
  const { FabricImage, StaticCanvas } = await import('fabric');
  const { width, height } = hoja.getViewport({ scale: 1 });
  const anchoPt = Math.round(width);
  const altoPt = Math.round(height);

  const lienzo = new StaticCanvas(undefined, { width: anchoPt, height: altoPt, backgroundColor: '#ffffff' });
  try {
    const imagen = await FabricImage.fromURL(await dibujar(hoja), undefined, {
      left: 0,
      top: 0,
      originX: 'left',
      originY: 'top',
      selectable: false,
      evented: false,
    });
    imagen.scaleToWidth(anchoPt);
    lienzo.add(imagen);
    lienzo.sendObjectToBack(imagen);
    return { pagina: aPaginaDiseno(lienzo), anchoPt, altoPt };
  } finally {
    await lienzo.dispose();
  }
}

/** The page as a PNG data URL. */
async function dibujar(hoja: PDFPageProxy): Promise<string> {
  const viewport = hoja.getViewport({ scale: ESCALA });
  const canvas = document.createElement('canvas');
  canvas.width = Math.floor(viewport.width);
  canvas.height = Math.floor(viewport.height);
  await hoja.render({ canvas, viewport }).promise;
  return canvas.toDataURL('image/png');
}
