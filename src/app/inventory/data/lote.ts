/** Part of a product's stock that came in together, with an expiry date of its own. */
export interface Lote {
  id: string;
  folio: string;
  cantidad: number;
  /** "yyyy-MM-dd" */
  fecha_caducidad: string | null;
}

/** `stock` is the sum of the lots and of `legado`, which belongs to none. */
export interface EstadoLotes {
  usa_lotes: boolean;
  stock: number;
  legado: number;
  lotes: Lote[];
}

export type DatosLote = Omit<Lote, 'id'>;

/** "Lote A", …, "Lote Z", "Lote AA", …: the name proposed after `cuantos` lots. */
export function folioDeLote(cuantos: number): string {
  let letras = '';
  for (let n = cuantos; n >= 0; n = Math.floor(n / 26) - 1)
    letras = String.fromCharCode(65 + (n % 26)) + letras;
  return `Lote ${letras}`;
}
