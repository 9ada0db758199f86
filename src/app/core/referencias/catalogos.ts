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

export type TipoCampoInventario = 'texto' | 'numero' | 'moneda' | 'fecha' | 'booleano' | 'lista';

/** A set of extra fields offered when an inventory is created. */
export interface PlantillaInventario {
  id: string;
  nombre: string;
  icon: string;
  descripcion?: string;
  campos: { nombre: string; tipo: TipoCampoInventario }[];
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
