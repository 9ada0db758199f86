/** The first letters of the first two words. */
export function iniciales(nombre: string | null | undefined): string {
  const palabras = (nombre ?? '').split(/[\s\-_]+/).filter(Boolean);
  const letras = palabras.slice(0, 2).map(([letra]) => letra.toUpperCase());
  return letras.join('') || (nombre ?? '??').slice(0, 2).toUpperCase();
}

/** A time zone's place: "Mexico_City". */
export const zonaCorta = (zona: string | null | undefined): string =>
  zona ? zona.slice(zona.indexOf('/') + 1) : '';
