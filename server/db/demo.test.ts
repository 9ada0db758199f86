import assert from 'node:assert/strict';
import { execFile } from 'node:child_process';
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test } from 'node:test';
import { bloques } from '../inicio/bloques.ts';
import { servidorDePrueba } from '../pruebas.ts';
import { ARCHIVO_BASE, abrirBase } from './abrir.ts';
import { sembrarDemo } from './demo.ts';

test('the demonstration owner signs in and finds work of every kind', async () => {
  const { db, pide } = servidorDePrueba();
  sembrarDemo(db, 'una-clave-larga');
  const entrada = { nombre_usuario: 'mariana', password: 'una-clave-larga' };
  const { token } = (await pide('POST', 'auth/login', entrada, null)).json();
  const lee = async (ruta: string) => (await pide('GET', ruta, undefined, token)).json();

  assert.equal((await lee('empresa/mine')).empresa.nombre_comercial, 'Ferretería La Herradura');
  assert.equal((await lee('sucursal/mis-sucursales')).sucursales.length, 2);
  assert.equal((await lee('alertas/sin-resolver')).alertas.length, 3);
  const resumen = await lee('inicio/resumen');
  for (const clave of Object.keys(bloques)) assert.ok(resumen[clave].registros.length > 0, clave);
});

test('a reset leaves data alone that a server holds, and removes them otherwise', async () => {
  const datos = mkdtempSync(join(tmpdir(), 'talvex-'));
  const reiniciar = () =>
    new Promise<number>((resolve) => {
      const env = { ...process.env, TALVEX_DATOS: datos };
      execFile(process.execPath, [join(import.meta.dirname, 'reiniciar.ts')], { env }, (error) =>
        resolve(Number(error?.code ?? 0)),
      );
    });
  try {
    const db = abrirBase(join(datos, ARCHIVO_BASE));
    db.exec('CREATE TABLE algo (id)');
    assert.equal(await reiniciar(), 1);
    assert.ok(readdirSync(datos).includes(ARCHIVO_BASE));
    db.close();
    assert.equal(await reiniciar(), 0);
    assert.deepEqual(readdirSync(datos), []);
  } finally {
    rmSync(datos, { recursive: true });
  }
});
