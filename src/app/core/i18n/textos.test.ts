import assert from 'node:assert/strict';
import { readFileSync, readdirSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';

const RAIZ = join(import.meta.dirname, '..', '..', '..', '..');

interface Textos {
  [clave: string]: Textos | string;
}

function claves(textos: Textos, antes = ''): string[] {
  return Object.entries(textos).flatMap(([clave, valor]) =>
    typeof valor === 'string' ? [antes + clave] : claves(valor, `${antes}${clave}.`),
  );
}

function leer(lengua: string): Set<string> {
  const carpeta = join(RAIZ, 'public/assets/i18n', lengua);
  return new Set(
    readdirSync(carpeta).flatMap((archivo) =>
      claves(JSON.parse(readFileSync(join(carpeta, archivo), 'utf8')) as Textos),
    ),
  );
}

/** The keys in quotes; some are only the beginning of one that is completed at run time. */
function usadas(secciones: Set<string>): Map<string, string> {
  const halladas = new Map<string, string>();
  for (const archivo of readdirSync(join(RAIZ, 'src/app'), { recursive: true, encoding: 'utf8' })) {
    if (!/\.(ts|html)$/.test(archivo) || /\.(test|spec)\.ts$/.test(archivo)) continue;
    const codigo = readFileSync(join(RAIZ, 'src/app', archivo), 'utf8');
    for (const [, clave] of codigo.matchAll(/['"`]([A-Z][A-Z_]*(?:\.[A-Z0-9_]+)+)['"`]/g)) {
      if (secciones.has(clave!.split('.')[0]!)) halladas.set(clave!, archivo);
    }
  }
  return halladas;
}

test('every text that the screens ask for exists in both languages', () => {
  const [es, en] = [leer('es'), leer('en')];
  const enCodigo = usadas(new Set([...es].map((clave) => clave.split('.')[0]!)));
  assert.ok(enCodigo.size > 300);
  const existe = (clave: string) =>
    es.has(clave) ||
    [...es].some(
      (entera) => entera.startsWith(clave.replace(/[._]?$/, '_')) || entera.startsWith(`${clave}.`),
    );
  const faltan = [...enCodigo]
    .filter(([clave]) => !existe(clave))
    .map(([clave, archivo]) => `${clave} (${archivo})`);
  assert.deepEqual(faltan, []);
  assert.deepEqual([...es.symmetricDifference(en)], [], 'keys in one language only');
});
