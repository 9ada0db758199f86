let cuenta = 0;

/** An element id no other widget has. */
export const idUnico = (prefijo: string): string => `${prefijo}-${++cuenta}`;
