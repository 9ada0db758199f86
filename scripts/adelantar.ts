import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { I18N_NAMESPACES } from '../src/app/core/i18n/namespaces.ts';
import { archivosDe, sitio } from './construido.ts';

/**
 * Tells the built host page what its first screen is made of, so that it can ask for it along with the application
 * itself: on a slow line each file that names the next costs a round trip, and so does every handful of small ones.
 */
const pantalla = (fuente: string) =>
  archivosDe('src/app/core/rutas.ts', fuente).map((archivo) => `/${archivo}`);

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
    login: pantalla('src/app/auth/login/login.component.ts'),
    dashboard: pantalla('src/app/core/home/home.component.ts'),
  },
  textos: { es: textosDe('es'), en: textosDe('en') },
};
const pagina = join(sitio, 'index.html');
const texto = readFileSync(pagina, 'utf8');
const hueco = 'const adelanto = { pantallas: {}, textos: {} };';
if (!texto.includes(hueco)) throw new Error(`index.html has no "${hueco}"`);
writeFileSync(pagina, texto.replace(hueco, `const adelanto = ${JSON.stringify(adelanto)};`));
