const llanas = new Map<string, string>();

/** A letter without its accent; remembered, because a language has few of them and finding out is slow. */
function llana(letra: string): string {
  let sola = llanas.get(letra);
  if (sola === undefined) {
    sola = letra.normalize('NFD').replace(/\p{Diacritic}/gu, '');
    llanas.set(letra, sola);
  }
  return sola;
}

/** One letter is like another whatever its case and accents. */
export const plegar = (texto: string): string => texto.replace(/[^\0-~]/g, llana).toLowerCase();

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
