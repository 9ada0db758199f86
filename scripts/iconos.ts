import { readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import subsetFont from 'subset-font';

/**
 * Cuts the icon font down to the icons that the sources name; runs before every build. A name in the place of an icon
 * (`nombre="home"`, `icono: 'home'`) that the font lacks fails it; elsewhere any quoted word that is an icon counts,
 * which keeps a few too many and forgets none.
 */
const raiz = join(import.meta.dirname, '..');
const paquete = join(raiz, 'node_modules/material-icons');
const salida = join(raiz, 'public/assets');
/** Its hundred icons come apart from the others, with the screen that lists every permission. */
const PERMISOS = 'src/app/core/permisos/modulos-permisos.ts';

const EN_SU_LUGAR = /(?:\b(?:nombre|icono|icon)="|\b(?:icono|icon|icono_[a-z]+): ?['"])([a-z0-9_]+)["']/g;
const ENTRE_COMILLAS = /['"]([a-z0-9_]+)['"]/g;

const codigos = new Map(
  [
    ...readFileSync(join(paquete, 'css/_codepoints.scss'), 'utf8').matchAll(
      /"([a-z0-9_]+)": ?"?\\?([0-9a-f]+)/g,
    ),
  ].map(([, nombre, codigo]) => [nombre, String.fromCodePoint(parseInt(codigo, 16))]),
);

const usados = new Set<string>();
const ajenos: string[] = [];
for (const carpeta of ['src', 'server']) {
  for (const archivo of readdirSync(join(raiz, carpeta), { recursive: true, encoding: 'utf8' })) {
    if (!/\.(ts|html)$/.test(archivo) || /\.(test|spec)\.ts$/.test(archivo)) continue;
    const texto = readFileSync(join(raiz, carpeta, archivo), 'utf8');
    for (const [, nombre] of texto.matchAll(EN_SU_LUGAR)) {
      if (!codigos.has(nombre)) ajenos.push(`${carpeta}/${archivo}: "${nombre}"`);
    }
    for (const [, nombre] of texto.matchAll(ENTRE_COMILLAS)) if (codigos.has(nombre)) usados.add(nombre);
  }
}
const dePermisos = new Set<string>();
for (const [, nombre] of readFileSync(join(raiz, PERMISOS), 'utf8').matchAll(/^\s+[\w.]+ \| (\w+) \|/gm)) {
  if (codigos.has(nombre)) dePermisos.add(nombre);
  else ajenos.push(`${PERMISOS}: "${nombre}"`);
}
if (ajenos.length > 0) {
  console.error(`The icon font has no such icon:\n  ${ajenos.join('\n  ')}`);
  process.exit(1);
}

const completa = readFileSync(join(paquete, 'iconfont/material-icons.woff2'));

async function cortar(archivo: string, nombres: Set<string>): Promise<void> {
  const letras = [...nombres].flatMap((nombre) => [nombre, codigos.get(nombre)]).join('');
  // Live reload has to show an icon that was named a moment ago.
  const fuente = process.argv.includes('--todos')
    ? completa
    : await subsetFont(completa, letras, { targetFormat: 'woff2', noLayoutClosure: true });
  writeFileSync(join(salida, archivo), fuente);
  console.log(`${archivo}: ${nombres.size} icons, ${(fuente.length / 1024).toFixed(1)} kB`);
}
await cortar('iconos.woff2', usados);
await cortar('iconos-permisos.woff2', dePermisos);
