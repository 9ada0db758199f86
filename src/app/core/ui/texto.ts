/** One letter is like another whatever its case and accents. */
export const plegar = (texto: string): string =>
  // Most texts have no accent, and taking them off costs ten times as much.
  (/[^\u0020-\u007e]/.test(texto)
    ? texto.normalize('NFD').replace(/\p{Diacritic}/gu, '')
    : texto
  ).toLowerCase();

/** For searching as people type: "jose" finds "José". */
export const sinAcentos = (texto: string): string => plegar(texto).trim();

/** "Fernanda Villanueva" and "fernanda.villanueva" are FV. */
export const inicialesDe = (nombre: string): string =>
  nombre
    .split(/[\s._-]+/)
    .filter(Boolean)
    .slice(0, 2)
    .map((palabra) => palabra[0].toUpperCase())
    .join('');
