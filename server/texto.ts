/** Lower case without accents, so that "martillo de UNA" finds "Martillo de uña". */
export const plegar = (texto: string): string =>
  texto
    .normalize('NFD')
    .replace(/\p{Mn}/gu, '')
    .toLowerCase();

export const palabrasDe = (busqueda: string): string[] => plegar(busqueda).split(/\s+/).filter(Boolean);
