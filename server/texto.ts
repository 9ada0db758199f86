/** Lower case without accents, so that "martillo de UNA" finds "Martillo de uña". */
export const plegar = (texto: string): string =>
  texto
    .normalize('NFD')
    .replace(/\p{Mn}/gu, '')
    .toLowerCase();

/** Names and addresses are one whatever their case and the blanks around them. */
export const igualable = (texto: string): string => texto.trim().toLowerCase();

/** Whether it reads like one address, not like a list or a name with one; only a letter that arrives proves more. */
export const esCorreo = (texto: string): boolean => /^[^\s@<>,;:"]+@[^\s@<>,;:"]+$/.test(texto);

export const palabrasDe = (busqueda: string): string[] => plegar(busqueda).split(/\s+/).filter(Boolean);
