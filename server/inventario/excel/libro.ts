import { Worker } from 'node:worker_threads';
import { Rechazo } from '../../http/rechazo.ts';

/** A date comes as "yyyy-MM-dd". */
export type Celda = string | number | boolean | null;

export type Libro = { filas: Celda[][] } | { falla: string };

const MB = 1024 * 1024;
export const MAXIMO_MB = 10;
const DESCOMPRIMIDO = 100 * MB;
const ESPERA_MS = 30_000;

const DEMASIADO_GRANDE = 'El libro es demasiado grande. Divídelo en partes más pequeñas.';
const MENSAJES: Record<string, string> = {
  XLS_FILE_NOT_SUPPORTED:
    'Ese archivo es de un Excel antiguo (.xls) o tiene contraseña. Ábrelo y guárdalo como .xlsx, sin contraseña.',
  FILE_NOT_SUPPORTED: 'Ese archivo no es un libro de Excel (.xlsx).',
  NO_DATA: 'Ese archivo está vacío.',
  DEMASIADO_GRANDE,
};

/** The cells of a workbook's first sheet, or a refusal that tells the user what to do. */
export async function leerLibro(datos: Buffer): Promise<Celda[][]> {
  const hilo = new Worker(new URL('./libro.worker.ts', import.meta.url), {
    workerData: { datos, maximoBytes: DESCOMPRIMIDO },
    resourceLimits: { maxOldGenerationSizeMb: 384 },
  });
  const plazo = setTimeout(() => void hilo.terminate(), ESPERA_MS);
  try {
    const libro = await new Promise<Libro>((resolver) => {
      hilo.once('message', resolver);
      // Out of memory or out of time: a few cells far apart are enough for that.
      hilo.once('error', () => resolver({ falla: 'DEMASIADO_GRANDE' }));
      hilo.once('exit', () => resolver({ falla: 'DEMASIADO_GRANDE' }));
    });
    if ('filas' in libro) return libro.filas;
    const message =
      MENSAJES[libro.falla] ?? 'No pudimos leer ese libro: está dañado. Guárdalo de nuevo en Excel.';
    throw new Rechazo(400, message);
  } finally {
    clearTimeout(plazo);
    void hilo.terminate();
  }
}
