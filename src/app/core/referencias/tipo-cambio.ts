/** The exchange rate of one calendar date: `tasa` units of the origin currency make one unit of the destination. */
export interface TipoCambio {
  id: string;
  moneda_orig: string;
  moneda_dest: string;
  tasa: number;
}

/** An amount in `origen` times this factor is the amount in `destino`; null without a usable rate between them. */
export function factorConversion(
  tasas: readonly TipoCambio[],
  origen: string,
  destino: string,
): number | null {
  if (origen === destino) return 1;
  const tasaDe = (orig: string, dest: string) =>
    Number(tasas.find((tasa) => tasa.moneda_orig === orig && tasa.moneda_dest === dest)?.tasa) || 0;
  const directa = tasaDe(origen, destino);
  return directa ? 1 / directa : tasaDe(destino, origen) || null;
}

/** Every currency that appears in the rates, but for `base`, in order of appearance. */
export function monedasConTasa(tasas: readonly TipoCambio[], base: string): string[] {
  const monedas = new Set(tasas.flatMap((tasa) => [tasa.moneda_orig, tasa.moneda_dest]));
  monedas.delete(base);
  return [...monedas];
}
