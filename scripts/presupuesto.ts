import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { archivosDe, outputs, sitio } from './construido.ts';

/** Fails the build when a screen has grown too heavy to download; sizes are those that travel, compressed. */
const RUTAS = 'src/app/core/rutas.ts';
const ACCESO = 'src/app/auth/login/login.component.ts';
const TABLERO = 'src/app/core/home/home.component.ts';
const LIMITE_POR_PANTALLA = 60;
/** What so many screens use came with one of the others: forms, lists, dialogs. */
const COMPARTIDO = 4;
/** Code for canvases and PDF documents: no screen brings it along. */
const CON_EL_USO = /node_modules\/(fabric|pdfjs-dist)\//;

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
if (acceso.length > 12) faltas.push(`Sign-in form: ${acceso.length} files, limit 12`);
comprobar(
  'Dashboard',
  tablero.filter((archivo) => !acceso.includes(archivo)),
  80,
);
const pantallas = Object.values(outputs)
  .map(({ entryPoint }) => entryPoint ?? '')
  .filter((entrada) => entrada.startsWith('src/app/') && entrada.endsWith('.component.ts'))
  .map((entrada) => ({ entrada, archivos: archivosDe(entrada) }));
const usos = new Map<string, number>();
for (const archivo of pantallas.flatMap(({ archivos }) => archivos))
  usos.set(archivo, (usos.get(archivo) ?? 0) + 1);
for (const { entrada, archivos } of pantallas) {
  const propios = archivos.filter((archivo) => usos.get(archivo)! < COMPARTIDO);
  comprobar(entrada, propios, LIMITE_POR_PANTALLA);
  const diferidos = archivos
    .flatMap((archivo) => Object.keys(outputs[archivo]!.inputs))
    .find(CON_EL_USO.test, CON_EL_USO);
  if (diferidos) faltas.push(`${entrada}: comes with ${diferidos}, which its first use should load`);
}

if (faltas.length > 0) {
  console.error(`Too heavy to download:\n  ${faltas.join('\n  ')}`);
  process.exit(1);
}
