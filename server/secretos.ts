import { createCipheriv, createDecipheriv, randomBytes, scryptSync } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Ajustes } from './ajustes.ts';

const ALGORITMO = 'aes-256-gcm';

/** The key's text: the setting, else one made on the first start and kept beside the data. */
function textoDeLaLlave({ llave, datos }: Ajustes): string {
  if (llave) return llave;
  if (datos === ':memory:') return randomBytes(32).toString('base64');
  const archivo = join(datos, 'llave.txt');
  if (!existsSync(archivo)) {
    mkdirSync(datos, { recursive: true, mode: 0o700 });
    writeFileSync(archivo, randomBytes(32).toString('base64'), { mode: 0o600 });
  }
  return readFileSync(archivo, 'utf8').trim();
}

const llaves = new WeakMap<Ajustes, Buffer>();

function llaveDe(ajustes: Ajustes): Buffer {
  let llave = llaves.get(ajustes);
  if (!llave) llaves.set(ajustes, (llave = scryptSync(textoDeLaLlave(ajustes), 'talvex', 32)));
  return llave;
}

/**
 * Seals a secret for storing. `de` says whose it is and what for: copied to another record, or asked for with another
 * purpose, it stays closed.
 */
export function cifrarSecreto(ajustes: Ajustes, secreto: string, de: readonly string[]): string {
  const inicio = randomBytes(12);
  const cifra = createCipheriv(ALGORITMO, llaveDe(ajustes), inicio).setAAD(Buffer.from(JSON.stringify(de)));
  const cifrado = Buffer.concat([cifra.update(secreto, 'utf8'), cifra.final()]);
  return Buffer.concat([inicio, cifra.getAuthTag(), cifrado]).toString('base64');
}

/** The secret, or null when it was sealed for something else or with a key that is gone. */
export function descifrarSecreto(ajustes: Ajustes, guardado: string, de: readonly string[]): string | null {
  const bytes = Buffer.from(guardado, 'base64');
  try {
    const cifra = createDecipheriv(ALGORITMO, llaveDe(ajustes), bytes.subarray(0, 12))
      .setAAD(Buffer.from(JSON.stringify(de)))
      .setAuthTag(bytes.subarray(12, 28));
    return cifra.update(bytes.subarray(28), undefined, 'utf8') + cifra.final('utf8');
  } catch {
    return null;
  }
}
