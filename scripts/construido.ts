import { readFileSync } from 'node:fs';
import { join } from 'node:path';

/** What the last production build is made of. */
export const raiz = join(import.meta.dirname, '..', 'dist', 'talvex');
export const sitio = join(raiz, 'browser');

interface Salida {
  entryPoint?: string;
  /** The sources that it is made of. */
  inputs: Record<string, object>;
  imports: { path: string; kind: string }[];
}
export const { outputs } = JSON.parse(readFileSync(join(raiz, 'browser-stats.json'), 'utf8')) as {
  outputs: Record<string, Salida>;
};

/** The files that the named sources become, with all they import, except what the application starts with. */
export function archivosDe(...fuentes: string[]): string[] {
  const archivos = new Set(
    Object.keys(outputs).filter((archivo) => fuentes.includes(outputs[archivo]!.entryPoint ?? '')),
  );
  if (archivos.size < fuentes.length)
    throw new Error(`The build lacks a file of its own for one of ${fuentes.join(', ')}`);
  for (const archivo of archivos) {
    for (const { path, kind } of outputs[archivo]!.imports) {
      if (kind === 'import-statement' && outputs[path]?.entryPoint !== 'src/main.ts') archivos.add(path);
    }
  }
  return [...archivos];
}
