import { existsSync } from 'node:fs';
import { join } from 'node:path';
import type { Ajustes } from './ajustes.ts';
import { buildApp } from './app.ts';
import { crearBuzon } from './buzon.ts';
import { ARCHIVO_BASE, abrirBase } from './db/abrir.ts';
import { sembrarDemo } from './db/demo.ts';
import { empresas } from './empresa/empresa.datos.ts';
import { servirSitio } from './http/sitio.ts';

const SITIO = join(import.meta.dirname, '..', 'dist', 'talvex', 'browser');

/** Opens the data folder and serves it, with the built application if there is one; gives the way to end it. */
export async function arrancar(ajustes: Ajustes, passwordDeDemo: () => string): Promise<() => Promise<void>> {
  const db = abrirBase(join(ajustes.datos, ARCHIVO_BASE));
  if (empresas(db).todas({ limite: 1 }).length === 0) {
    console.log('Preparando la empresa de demostración…');
    sembrarDemo(db, passwordDeDemo());
  }
  const hayDemo = empresas(db).porId('emp-demo') !== undefined;
  if (hayDemo) ajustes.demo ??= { usuario: 'mariana', password: passwordDeDemo() };

  const app = buildApp({ db, buzon: crearBuzon(ajustes.datos), ajustes });
  if (existsSync(join(SITIO, 'index.html'))) servirSitio(app, SITIO);
  await app.listen({ port: ajustes.puerto, host: '127.0.0.1' });
  return async () => {
    await app.close();
    db.close();
  };
}
