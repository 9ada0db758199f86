/** One letter is like another whatever its case and accents. */
export const plegar = (texto: string): string =>
  texto
    .normalize('NFD')
    .replace(/\p{Diacritic}/gu, '')
    .toLowerCase();

/** For searching as people type: "jose" finds "José". */
export const sinAcentos = (texto: string): string => plegar(texto).trim();
