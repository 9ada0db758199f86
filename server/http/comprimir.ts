import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import type { FastifyInstance } from 'fastify';

/** What fits into one packet travels no faster when it is smaller. */
const MINIMO = 1400;

const brotli = promisify(brotliCompress);
const COMPRIMIR = {
  // The best quality takes a second for a long list, this one a few milliseconds.
  br: (datos: Buffer) => brotli(datos, { params: { [constants.BROTLI_PARAM_QUALITY]: 4 } }),
  gzip: promisify<Buffer, Buffer>(gzip),
};

const admite = (codificacion: string, cabecera: string) =>
  cabecera.split(',').some((una) => {
    const [nombre, calidad = ''] = una.split(';');
    return nombre!.trim() === codificacion && !/q=0(\.0*)?\s*$/.test(calidad);
  });

/** Compresses texts that are answered whole; files are sent by others, compressed beforehand. */
export function comprimirRespuestas(app: FastifyInstance): void {
  app.addHook('onSend', async (request, reply, cuerpo) => {
    if (typeof cuerpo !== 'string' && !Buffer.isBuffer(cuerpo)) return cuerpo;
    const tipo = String(reply.getHeader('content-type'));
    if (reply.hasHeader('content-encoding') || !/json|^text\/|\+xml/.test(tipo)) return cuerpo;
    const datos = Buffer.isBuffer(cuerpo) ? cuerpo : Buffer.from(cuerpo);
    if (datos.length < MINIMO) return cuerpo;
    reply.header('vary', 'accept-encoding');
    const aceptadas = request.headers['accept-encoding'] ?? '';
    const codificacion = (['br', 'gzip'] as const).find((una) => admite(una, String(aceptadas)));
    if (!codificacion) return cuerpo;
    reply.header('content-encoding', codificacion).removeHeader('content-length');
    return COMPRIMIR[codificacion](datos);
  });
}
