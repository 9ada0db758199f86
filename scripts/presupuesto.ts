import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { archivosDe, outputs, sitio } from './construido.ts';

/** Fails the build when a screen has grown too heavy to download; sizes are those that travel, compressed. */
const RUTAS = 'src/app/core/rutas.ts';
const ACCESO = 'src/app/auth/login/login.component.ts';
const TABLERO = 'src/app/core/home/home.component.ts';
/** Some 30 of them are the library of forms and the shared widgets, which the first screen brings for all. */
const LIMITE_POR_PANTALLA = 85;

const kB = (archivos: string[]) =>
  archivos.reduce((suma, archivo) => suma + statSync(join(sitio, `${archivo}.br`)).size, 0) / 1000;

const arranque = readdirSync(sitio).filter((archivo) => /^(main|styles)-.*\.(js|css)$/.test(archivo));
const acceso = [...arranque, ...archivosDe(RUTAS, ACCESO)];
const tablero = archivosDe(RUTAS, TABLERO);

const faltas: string[] = [];
function comprobar(nombre: string, archivos: string[], limite: number): void {
  const peso = kB(archivos);
  if (peso > limite) faltas.push(`${nombre}: ${peso.toFixed(1)} kB, limit ${limite} kB`);
}

comprobar('Sign-in form', acceso, 130);
if (acceso.length > 10) faltas.push(`Sign-in form: ${acceso.length} files, limit 10`);
comprobar(
  'Dashboard',
  tablero.filter((archivo) => !acceso.includes(archivo)),
  80,
);
for (const { entryPoint } of Object.values(outputs)) {
  if (!entryPoint?.startsWith('src/app/') || !entryPoint.endsWith('.component.ts')) continue;
  const propios = archivosDe(entryPoint).filter(
    (archivo) => !acceso.includes(archivo) && !tablero.includes(archivo),
  );
  comprobar(entryPoint, propios, LIMITE_POR_PANTALLA);
}

if (faltas.length > 0) {
  console.error(`Too heavy to download:\n  ${faltas.join('\n  ')}`);
  process.exit(1);
}
