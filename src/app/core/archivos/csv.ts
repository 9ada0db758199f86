const NUMERO_O_TELEFONO = /^[+-]?[\d\s().,-]+$/;

/** A spreadsheet runs what begins like a formula; after an apostrophe it is text. */
const inofensivo = (texto: string): string =>
  /^[=+\-@\t\r]/.test(texto) && !NUMERO_O_TELEFONO.test(texto) ? `'${texto}` : texto;

const celda = (valor: unknown): string => {
  const texto = valor == null ? '' : typeof valor === 'string' ? inofensivo(valor) : String(valor);
  return `"${texto.replaceAll('"', '""')}"`;
};

/** Rows as a file that spreadsheets open with its accents; lists stand in one cell, between commas. */
export const csv = (filas: readonly (readonly unknown[])[]): Blob =>
  new Blob(['\uFEFF' + filas.map((fila) => fila.map(celda).join(',')).join('\n')], {
    type: 'text/csv;charset=utf-8;',
  });
