import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { I18N_NAMESPACES } from '../src/app/core/i18n/namespaces.ts';
import { archivosDe, sitio } from './construido.ts';

/**
 * Tells the built host page what its first screen is made of, so that it can ask for it along with the application
 * itself: on a slow line each file that names the next costs a round trip, and so does every handful of small ones.
 */
const pantalla = (...fuentes: string[]) => archivosDe(...fuentes).map((archivo) => `/${archivo}`);
const RUTAS = 'src/app/core/rutas.ts';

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
    login: pantalla(RUTAS, 'src/app/auth/login/login.component.ts'),
    dashboard: pantalla(RUTAS, 'src/app/core/home/home.component.ts'),
    // Named like the views, for the one that the dashboard opens on.
    inicio: pantalla('src/app/core/inicio/inicio.component.ts'),
    ventas: pantalla('src/app/sales/ventas/ventas.component.ts'),
  },
  textos: { es: textosDe('es'), en: textosDe('en') },
};
const pagina = join(sitio, 'index.html');
const texto = readFileSync(pagina, 'utf8');
const hueco = 'const adelanto = { pantallas: {}, textos: {} };';
if (!texto.includes(hueco)) throw new Error(`index.html has no "${hueco}"`);
writeFileSync(pagina, texto.replace(hueco, `const adelanto = ${JSON.stringify(adelanto)};`));
