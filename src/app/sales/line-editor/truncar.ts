const LARGO = 60;

/** The beginning of a long text, cut between two words. */
export function truncar(texto: string): string {
  if (texto.length <= LARGO) return texto;
  const corte = texto.slice(0, LARGO);
  const espacio = corte.lastIndexOf(' ');
  return (espacio > 0 ? corte.slice(0, espacio) : corte).trimEnd() + '…';
}
