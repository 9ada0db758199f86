import { randomBytes } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { leerAjustes } from './ajustes.ts';
import { arrancar } from './arrancar.ts';

const ajustes = leerAjustes();

/** The demonstration accounts get a password of their own on every machine, kept beside the data. */
function passwordDeDemo(): string {
  const archivo = join(ajustes.datos, 'demo-password.txt');
  if (!existsSync(archivo)) {
    writeFileSync(archivo, ajustes.demo?.password ?? randomBytes(5).toString('hex'), { mode: 0o600 });
  }
  return readFileSync(archivo, 'utf8').trim();
}

const cerrar = await arrancar(ajustes, passwordDeDemo).catch((error: NodeJS.ErrnoException) => {
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`El puerto ${ajustes.puerto} está ocupado. Elige otro: TALVEX_PUERTO=4301 npm start`);
  process.exit(1);
});
console.log(`\nTalvex está en ${ajustes.sitio}`);
if (ajustes.demo) {
  console.log(`Entra como «${ajustes.demo.usuario}» con la contraseña «${ajustes.demo.password}».`);
}
console.log(`Los correos y SMS llegan a ${join(ajustes.datos, 'buzon.txt')}. Ctrl+C detiene el servidor.\n`);

for (const señal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(señal, () => void cerrar().then(() => process.exit(0)));
}
