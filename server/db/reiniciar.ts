import { existsSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { leerAjustes } from '../ajustes.ts';
import { ARCHIVO_BASE } from './abrir.ts';

/** Leaving the write-ahead log needs the file for oneself: it fails while a server has it open. */
function estaEnUso(archivo: string): boolean {
  const db = new DatabaseSync(archivo);
  try {
    db.exec('PRAGMA journal_mode = DELETE');
    return false;
  } catch (error) {
    if ((error as { errcode?: number }).errcode === 5) return true;
    // A damaged file is nobody's, and a reason to start anew.
    return false;
  } finally {
    db.close();
  }
}

const { datos } = leerAjustes();
const archivo = join(datos, ARCHIVO_BASE);
if (!existsSync(archivo)) {
  console.log(`No hay nada que borrar en ${datos}.`);
} else if (estaEnUso(archivo)) {
  console.error('El servidor está usando los datos. Detenlo con Ctrl+C y vuelve a intentarlo.');
  process.exitCode = 1;
} else {
  for (const final of ['', '-wal', '-shm']) rmSync(archivo + final, { force: true });
  for (const carpeta of ['archivos', 'subidas'])
    rmSync(join(datos, carpeta), { recursive: true, force: true });
  console.log(`Se borraron la base de datos y los archivos subidos de ${datos}.`);
  console.log('El próximo «npm start» prepara de nuevo la empresa de demostración.');
}
