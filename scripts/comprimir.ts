import { readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync, constants } from 'node:zlib';

/** Compresses the built files once, so that serving them costs nothing. */
const carpeta = join(import.meta.dirname, '..', 'dist', 'talvex', 'browser');
for (const nombre of readdirSync(carpeta, { recursive: true, encoding: 'utf8' })) {
  if (!/\.(js|mjs|css|json|svg|wasm)$/.test(nombre)) continue;
  const contenido = readFileSync(join(carpeta, nombre));
  writeFileSync(
    join(carpeta, `${nombre}.br`),
    brotliCompressSync(contenido, { params: { [constants.BROTLI_PARAM_SIZE_HINT]: contenido.length } }),
  );
}
