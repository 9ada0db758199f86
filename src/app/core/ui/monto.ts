/**
 * Brings an amount back to whole cents; exact halves go up. The product is taken as the double it is, so 1.005 gives
 * 1.00. Screens, receipts and the server all round here: that keeps them equal to the cent.
 */
export const redondearCentavos = (monto: number): number =>
  // "+ 0" turns a negative zero, which would be shown as "-0.00", into zero.
  Math.round(monto * 100) / 100 + 0;

const AGRUPADO_COMA = /^\d{1,3}(,\d{3})+$/;
const AGRUPADO_PUNTO = /^\d{1,3}(\.\d{3})+$/;

/**
 * Reads a number as people type it: "1,250.50", "1250.5", "0,50", "1.250,50", "$ 80", "16 %". Null for an empty text,
 * undefined for one that cannot be read with certainty ("1.250" may be a thousand or a little more than one, unless
 * there may be three decimals) or has more decimals than allowed.
 */
export function leerMonto(texto: string, decimales = 2): number | null | undefined {
  const limpio = texto.replace(/[\s$%\u00a0]/g, '');
  if (limpio === '') return null;
  const partes = /^(-?)([\d.,]+)$/.exec(limpio);
  if (!partes) return undefined;
  const [, signo, cifras] = partes;

  const corte = Math.max(cifras.lastIndexOf('.'), cifras.lastIndexOf(','));
  const agrupado = AGRUPADO_COMA.test(cifras) && !cifras.startsWith('0,');
  const enteroSolo = corte < 0 || agrupado || (AGRUPADO_PUNTO.test(cifras) && cifras.split('.').length > 2);
  const entero = enteroSolo ? cifras : cifras.slice(0, corte);
  const fraccion = enteroSolo ? '' : cifras.slice(corte + 1);
  const separador = cifras[corte] === ',' ? AGRUPADO_PUNTO : AGRUPADO_COMA;

  if (!/^\d*$/.test(entero) && !(enteroSolo || separador.test(entero))) return undefined;
  if (fraccion.length > decimales || (entero === '' && fraccion === '')) return undefined;
  const monto = Number(`${signo}${entero.replace(/[.,]/g, '') || '0'}.${fraccion || '0'}`);
  return Number.isSafeInteger(Math.trunc(monto)) ? monto : undefined;
}
