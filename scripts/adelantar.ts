import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { I18N_NAMESPACES } from '../src/app/core/i18n/namespaces.ts';

/**
 * Tells the built host page what its first screen is made of, so that it can ask for it along with the application
 * itself: on a slow line each file that names the next costs a round trip, and so does every handful of small ones.
 */
const raiz = join(import.meta.dirname, '..', 'dist', 'talvex');
const sitio = join(raiz, 'browser');

interface Salida {
  entryPoint?: string;
  imports: { path: string; kind: string }[];
}
const { outputs } = JSON.parse(readFileSync(join(raiz, 'browser-stats.json'), 'utf8')) as {
  outputs: Record<string, Salida>;
};

/** The files of the routes and of one screen, except those that the application starts with. */
function archivosDe(pantalla: string): string[] {
  const fuentes = ['src/app/core/rutas.ts', pantalla];
  const archivos = new Set(
    Object.keys(outputs).filter((archivo) => fuentes.includes(outputs[archivo]!.entryPoint ?? '')),
  );
  if (archivos.size < fuentes.length) throw new Error(`The build has no file of its own for ${pantalla}`);
  for (const archivo of archivos) {
    for (const { path, kind } of outputs[archivo]!.imports) {
      if (kind === 'import-statement' && outputs[path]?.entryPoint !== 'src/main.ts') archivos.add(path);
    }
  }
  return [...archivos].map((archivo) => `/${archivo}`);
}

/** All texts of a language in one file, named after its content so that browsers keep it. */
function textosDe(lang: string): string {
  const partes = I18N_NAMESPACES.map(
    (ns) => JSON.parse(readFileSync(join(sitio, 'assets/i18n', lang, `${ns}.json`), 'utf8')) as object,
  );
  const textos = JSON.stringify(Object.assign({}, ...partes));
  const huella = createHash('sha256').update(textos).digest('hex').slice(0, 8).toUpperCase();
  const direccion = `/assets/i18n/${lang}-${huella}.json`;
  writeFileSync(join(sitio, direccion), textos);
  return direccion;
}

const adelanto = {
  pantallas: {
    login: archivosDe('src/app/auth/login/login.component.ts'),
    dashboard: archivosDe('src/app/core/home/home.component.ts'),
  },
  textos: { es: textosDe('es'), en: textosDe('en') },
};
const pagina = join(sitio, 'index.html');
const texto = readFileSync(pagina, 'utf8');
const hueco = 'const adelanto = { pantallas: {}, textos: {} };';
if (!texto.includes(hueco)) throw new Error(`index.html has no "${hueco}"`);
writeFileSync(pagina, texto.replace(hueco, `const adelanto = ${JSON.stringify(adelanto)};`));
