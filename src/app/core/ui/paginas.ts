const SIEMPRE_TODAS = 7;

/** What a pager shows: page indexes from 0, and null where a "…" stands for the pages left out. */
export function paginasVisibles(actual: number, total: number, radio = 1): (number | null)[] {
  const paginas: (number | null)[] = [];
  let anterior = -1;
  for (let n = 0; n < total; n++) {
    if (total > SIEMPRE_TODAS && n !== 0 && n !== total - 1 && Math.abs(n - actual) > radio) continue;
    if (n - anterior > 1) paginas.push(null);
    paginas.push(n);
    anterior = n;
  }
  return paginas;
}
