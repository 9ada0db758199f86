export interface Orden {
  id: string;
  sentido: 'asc' | 'desc';
}

const comparador = new Intl.Collator('es-MX', { numeric: true, sensitivity: 'base' });

/** The rows in order, empty values last in both directions; for lists that are whole in the browser. */
export function ordenadas<T>(
  filas: readonly T[],
  orden: Orden | null,
  valor: (fila: T, id: string) => unknown,
): readonly T[] {
  if (!orden) return filas;
  const signo = orden.sentido === 'asc' ? 1 : -1;
  return filas
    .map((fila) => {
      const v = valor(fila, orden.id);
      return { fila, v: v === '' ? null : v };
    })
    .sort(({ v: x }, { v: y }) => {
      if (x == null || y == null) return Number(x == null) - Number(y == null);
      return (
        signo *
        (typeof x === 'number' && typeof y === 'number' ? x - y : comparador.compare(String(x), String(y)))
      );
    })
    .map(({ fila }) => fila);
}
