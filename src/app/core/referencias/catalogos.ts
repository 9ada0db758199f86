export interface Moneda {
  /** ISO 4217 code; amounts are formatted with it. */
  codigo: string;
  nombre: string;
}

export interface UnidadMedida {
  /** Key of the unit in the SAT catalogue, stored by document lines as `clave_unidad`. */
  codigo: string;
  /** What products and lines store as their unit. */
  nombre: string;
  abreviatura?: string;
  /** Quantities in this unit are whole numbers. */
  es_entera: boolean;
}

/** Whether quantities in this unit are whole: `unidad` is a unit's name or abbreviation as a product holds it. */
export function esUnidadEntera(
  unidades: readonly UnidadMedida[],
  unidad: string | null | undefined,
): boolean {
  const clave = (unidad ?? '').trim().toLowerCase();
  if (clave === '') return false;
  return unidades.some(
    (una) =>
      una.es_entera && (una.nombre.toLowerCase() === clave || una.abreviatura?.toLowerCase() === clave),
  );
}
