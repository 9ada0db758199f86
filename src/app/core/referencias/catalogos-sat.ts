/** An entry of a SAT catalogue that applies to natural persons, legal persons or both. */
interface ClavePorPersona {
  clave: string;
  descripcion: string;
  aplica_fisica: boolean;
  aplica_moral: boolean;
}

export type RegimenFiscal = ClavePorPersona;
export type UsoCfdi = ClavePorPersona;

export interface FormaPagoSat {
  /** Two digits. */
  clave: string;
  descripcion: string;
}

/** Payment form "Efectivo": the only one whose money goes into the cash drawer. */
export const EFECTIVO = '01';
/** "Por definir": stands for the payment form outside of Mexico, where nobody chooses one. */
export const FORMA_POR_DEFINIR = '99';

/** A payment form as "01 – Efectivo", or its bare key when the catalogue lacks it. */
export function nombreFormaPago(formas: readonly FormaPagoSat[], clave: string): string {
  const forma = formas.find((una) => una.clave === clave);
  return forma ? `${forma.clave} – ${forma.descripcion}` : clave;
}
