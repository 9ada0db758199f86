/** Reads one workbook in a thread of its own, with memory of its own: a hostile one takes nobody else down. */
import { parentPort, workerData } from 'node:worker_threads';
import { Unzip, UnzipInflate } from 'fflate';
import { readSheet } from 'read-excel-file/node';
import type { Celda, Libro } from './libro.ts';

const { datos, maximoBytes } = workerData as { datos: Uint8Array; maximoBytes: number };
/** So small that one piece cannot swell beyond what is counted in time. */
const TROZO = 16 * 1024;

/** Whether the files inside, unpacked, stay below the limit. What the archive says of their sizes may be a lie. */
function cabe(): boolean {
  let total = 0;
  const archivo = new Unzip((entrada) => {
    entrada.ondata = (error, trozo) => {
      // The reader below says what is wrong with it.
      if (!error) total += trozo.length;
    };
    entrada.start();
  });
  archivo.register(UnzipInflate);
  for (let i = 0; i < datos.length && total <= maximoBytes; i += TROZO)
    archivo.push(datos.subarray(i, i + TROZO), i + TROZO >= datos.length);
  return total <= maximoBytes;
}

/** A date is a calendar day, wherever the server stands. Numbers lose the dust that spreadsheets store behind them. */
const celda = (valor: unknown): Celda =>
  valor instanceof Date ? valor.toISOString().slice(0, 10) : (valor as Celda);

async function leer(): Promise<Libro> {
  let entero: boolean;
  try {
    entero = cabe();
  } catch {
    // No archive at all: the reader tells an old workbook from any other file.
    entero = true;
  }
  if (!entero) return { falla: 'DEMASIADO_GRANDE' };
  try {
    const filas = await readSheet(Buffer.from(datos), {
      parseNumber: (texto) => Number(Number(texto).toPrecision(15)),
    });
    return { filas: filas.map((fila) => fila.map(celda)) };
  } catch (error) {
    return { falla: (error as { code?: string }).code ?? 'ILEGIBLE' };
  }
}

parentPort!.postMessage(await leer());
