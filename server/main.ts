import { randomBytes } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { leerAjustes } from './ajustes.ts';
import { buildApp } from './app.ts';
import { crearBuzon } from './buzon.ts';
import { ARCHIVO_BASE, abrirBase } from './db/abrir.ts';
import { sembrarDemo } from './db/demo.ts';
import { empresas } from './empresa/empresa.datos.ts';
import { servirSitio } from './http/sitio.ts';

const ajustes = leerAjustes();
const db = abrirBase(join(ajustes.datos, ARCHIVO_BASE));

/** The demonstration accounts get a password of their own on every machine, kept beside the data. */
function passwordDeDemo(): string {
  const archivo = join(ajustes.datos, 'demo-password.txt');
  if (!existsSync(archivo)) {
    writeFileSync(archivo, ajustes.demo?.password ?? randomBytes(5).toString('hex'), { mode: 0o600 });
  }
  return readFileSync(archivo, 'utf8').trim();
}

if (empresas(db).todas({ limite: 1 }).length === 0) {
  console.log('Preparando la empresa de demostración…');
  sembrarDemo(db, passwordDeDemo());
}
const hayDemo = empresas(db).porId('emp-demo') !== undefined;
if (hayDemo) ajustes.demo ??= { usuario: 'mariana', password: passwordDeDemo() };

const app = buildApp({ db, buzon: crearBuzon(ajustes.datos), ajustes });
const sitio = join(import.meta.dirname, '..', 'dist', 'talvex', 'browser');
if (existsSync(join(sitio, 'index.html'))) servirSitio(app, sitio);

try {
  await app.listen({ port: ajustes.puerto, host: '127.0.0.1' });
} catch (error) {
  if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
  console.error(`El puerto ${ajustes.puerto} está ocupado. Elige otro: TALVEX_PUERTO=4301 npm start`);
  process.exit(1);
}
console.log(`\nTalvex está en ${ajustes.sitio}`);
if (hayDemo && ajustes.demo) {
  console.log(`Entra como «${ajustes.demo.usuario}» con la contraseña «${ajustes.demo.password}».`);
}
console.log(`Los correos y SMS llegan a ${join(ajustes.datos, 'buzon.txt')}. Ctrl+C detiene el servidor.\n`);

for (const señal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(señal, () => {
    void app.close().then(() => {
      db.close();
      process.exit(0);
    });
  });
}
