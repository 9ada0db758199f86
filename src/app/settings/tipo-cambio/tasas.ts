/** At least the cents, at most what a rate is stored with: 17.50, 0.058824. */
export const formatTasa = (tasa: number): string =>
  tasa.toLocaleString('es-MX', { minimumFractionDigits: 2, maximumFractionDigits: 6 });

/** What a new rate leads to: dollars, or else the first other currency. */
export function primeraMonedaDistinta(codigos: readonly string[], moneda: string): string {
  if (moneda !== 'USD' && codigos.includes('USD')) return 'USD';
  return codigos.find((codigo) => codigo !== moneda) ?? (moneda === 'USD' ? 'MXN' : 'USD');
}
