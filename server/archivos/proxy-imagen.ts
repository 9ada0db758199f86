import { request as porHttp } from 'node:http';
import type { IncomingMessage } from 'node:http';
import { request as porHttps } from 'node:https';
import { isIP } from 'node:net';
import { Rechazo } from '../http/rechazo.ts';
import { direccionPublica, esPublica } from './red-publica.ts';
import { tipoDe } from './tipos.ts';

const MAXIMO = 15 * 1024 * 1024;
const SEGUNDOS = 12;
const SALTOS = 4;

/** Connects to the address that was checked: the name is not looked up a second time. */
async function pedir(url: URL, permitida: typeof esPublica, signal: AbortSignal): Promise<IncomingMessage> {
  if (url.protocol !== 'http:' && url.protocol !== 'https:')
    throw new Rechazo(400, 'La dirección debe empezar con http:// o https://.');
  const { address, family } = await direccionPublica(url, permitida);
  const enviar = url.protocol === 'https:' ? porHttps : porHttp;
  return new Promise((resolve, reject) => {
    enviar(
      {
        host: address,
        family,
        port: url.port,
        path: url.pathname + url.search,
        headers: { host: url.host, accept: 'image/*' },
        ...(!isIP(url.hostname) && { servername: url.hostname }),
        agent: false,
        signal,
      },
      resolve,
    )
      .on('error', reject)
      .end();
  });
}

async function leer(respuesta: IncomingMessage): Promise<Buffer> {
  const partes: Buffer[] = [];
  let bytes = 0;
  for await (const parte of respuesta as AsyncIterable<Buffer>) {
    bytes += parte.length;
    if (bytes > MAXIMO) throw new Rechazo(400, 'La imagen es demasiado grande.');
    partes.push(parte);
  }
  return Buffer.concat(partes);
}

/** Fetches a picture from a public site; every redirect is checked like the first address. */
export async function traerImagen(
  direccion: string,
  permitida = esPublica,
): Promise<{ tipo: string; datos: Buffer }> {
  const signal = AbortSignal.timeout(SEGUNDOS * 1000);
  let url = URL.parse(direccion);
  try {
    for (let salto = 0; url && salto <= SALTOS; salto++) {
      const respuesta = await pedir(url, permitida, signal);
      const { statusCode = 0, headers } = respuesta;
      if (statusCode >= 300 && statusCode < 400 && headers.location) {
        respuesta.destroy();
        url = URL.parse(headers.location, url);
        continue;
      }
      const datos = statusCode === 200 ? await leer(respuesta) : Buffer.alloc(0);
      respuesta.destroy();
      const tipo = tipoDe(datos)?.tipo;
      if (!tipo?.startsWith('image/')) throw new Rechazo(502, 'Ahí no hay una imagen.');
      return { tipo, datos };
    }
  } catch (error) {
    throw error instanceof Rechazo ? error : new Rechazo(502, 'No se pudo traer la imagen.');
  }
  throw url
    ? new Rechazo(502, 'La dirección da demasiadas vueltas.')
    : new Rechazo(400, 'La dirección de la imagen no es válida.');
}
