export interface Orden {
  id: string;
  sentido: 'asc' | 'desc';
}

const comparador = new Intl.Collator('es-MX', { numeric: true, sensitivity: 'base' });

/** A sorted copy, empty values last in both directions; for lists that are whole in the browser. */
export function ordenadas<T>(
  filas: readonly T[],
  orden: Orden | null,
  valor: (fila: T, id: string) => unknown,
): T[] {
  if (!orden) return [...filas];
  const signo = orden.sentido === 'asc' ? 1 : -1;
  const vacio = (v: unknown): boolean => v == null || v === '';
  return [...filas].sort((a, b) => {
    const [x, y] = [valor(a, orden.id), valor(b, orden.id)];
    if (vacio(x) || vacio(y)) return Number(vacio(x)) - Number(vacio(y));
    return (
      signo *
      (typeof x === 'number' && typeof y === 'number' ? x - y : comparador.compare(String(x), String(y)))
    );
  });
}
