import { GlobalWorkerOptions, getDocument } from 'pdfjs-dist';
import type { PDFDocumentLoadingTask } from 'pdfjs-dist';
import { politicaFiable } from '../http/tipos-fiables';

const TRABAJADOR = '/assets/pdf.worker.min.mjs';

/** Names the one script that parses PDF documents. */
const direccion =
  politicaFiable('talvex#pdf', { createScriptURL: () => TRABAJADOR })?.createScriptURL('') ?? TRABAJADOR;

GlobalWorkerOptions.workerPort = new Worker(direccion, { type: 'module' });

export async function abrirPdf(pdf: Blob): Promise<PDFDocumentLoadingTask> {
  return getDocument({
    data: await pdf.arrayBuffer(),
    // The fonts that documents take for granted: ours, so that a page looks the same on every machine.
    standardFontDataUrl: '/assets/pdf-fuentes/',
    useSystemFonts: false,
    useWorkerFetch: false,
    useWasm: false,
  });
}
