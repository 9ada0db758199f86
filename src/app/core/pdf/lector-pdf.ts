import { GlobalWorkerOptions, getDocument } from 'pdfjs-dist';
import type { PDFDocumentLoadingTask } from 'pdfjs-dist';

const TRABAJADOR = '/assets/pdf.worker.min.mjs';

interface ConTiposFiables {
  trustedTypes?: {
    createPolicy(
      nombre: string,
      reglas: { createScriptURL: () => string },
    ): { createScriptURL(url: string): string };
  };
}

/** The page lets no plain text start a script: this names the one that parses PDF documents. */
const direccion =
  (globalThis as ConTiposFiables).trustedTypes
    ?.createPolicy('talvex#pdf', { createScriptURL: () => TRABAJADOR })
    .createScriptURL('') ?? TRABAJADOR;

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
