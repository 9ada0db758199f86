import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

const IMPORTA = /^(?:import|export)\s[^;]*?from\s+'(\.[^']+)'/gm;

/** The file that an import names, written with its ending (server) or without (application). */
const archivoDe = (desde, ruta) => {
  const archivo = join(dirname(desde), ruta);
  return [archivo, `${archivo}.ts`].find((uno) => uno.endsWith('.ts') && existsSync(uno));
};

const leidos = new Map();
function importadosPor(archivo) {
  if (!leidos.has(archivo)) {
    const rutas = readFileSync(archivo, 'utf8').matchAll(IMPORTA);
    leidos.set(archivo, [...rutas].map(([, ruta]) => archivoDe(archivo, ruta)).filter(Boolean));
  }
  return leidos.get(archivo);
}

/** The files on the way from one to another, both included; undefined when no import leads there. */
function camino(desde, hasta) {
  const caminos = new Map([[desde, [desde]]]);
  for (const [archivo, pasos] of caminos) {
    if (archivo === hasta) return pasos;
    for (const otro of importadosPor(archivo)) if (!caminos.has(otro)) caminos.set(otro, [...pasos, otro]);
  }
  return undefined;
}

/**
 * Refuses imports that lead back to where they began, also those of types alone: files in a circle can only be
 * understood together. What loads later (`import()`) may close one.
 */
export const sinCirculos = {
  create(context) {
    const revisar = (node) => {
      const ruta = node.source?.value;
      const importado = ruta?.startsWith('.') && archivoDe(context.filename, ruta);
      const vuelta = importado && camino(importado, context.filename);
      if (!vuelta) return;
      const nombres = vuelta.map((archivo) => archivo.slice(context.cwd.length + 1)).join(' → ');
      context.report({ node, message: `This import closes a circle: ${nombres}` });
    };
    return {
      ImportDeclaration: revisar,
      ExportNamedDeclaration: revisar,
      ExportAllDeclaration: revisar,
    };
  },
};
