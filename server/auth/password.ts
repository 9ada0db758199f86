import { randomBytes, scrypt, scryptSync, timingSafeEqual } from 'node:crypto';
import type { ScryptOptions } from 'node:crypto';
import { promisify } from 'node:util';

const derivar = promisify<string, Buffer, number, ScryptOptions, Buffer>(scrypt);

/** About a tenth of a second on a small machine; kept in each hash, so that it can be raised later. */
const COSTO = { N: 2 ** 14, r: 8, p: 5 };
const LARGO = 32;

const texto = (sal: Buffer, clave: Buffer) =>
  ['scrypt', COSTO.N, COSTO.r, COSTO.p, sal.toString('base64url'), clave.toString('base64url')].join('$');

/** Hash of a password or of a one-time code: slow enough that a stolen copy outlasts the code. */
export async function cifrar(secreto: string): Promise<string> {
  const sal = randomBytes(16);
  return texto(sal, await derivar(secreto, sal, LARGO, COSTO));
}

/** For planting data, where everything happens in one transaction. */
export function cifrarAhora(secreto: string): string {
  const sal = randomBytes(16);
  return texto(sal, scryptSync(secreto, sal, LARGO, COSTO));
}

const NINGUNO = texto(randomBytes(16), randomBytes(LARGO));

/** Takes equally long when there is no hash to compare with, so that time tells nothing about who exists. */
export async function coincide(secreto: string, hash: string | undefined): Promise<boolean> {
  const [, N, r, p, sal = '', clave = ''] = (hash || NINGUNO).split('$');
  const esperada = Buffer.from(clave, 'base64url');
  const dada = await derivar(secreto, Buffer.from(sal, 'base64url'), esperada.length, {
    N: Number(N),
    r: Number(r),
    p: Number(p),
  });
  return timingSafeEqual(dada, esperada);
}
