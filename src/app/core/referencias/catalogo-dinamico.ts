export const TIPOS_DATO = [
  'texto',
  'texto_largo',
  'numero_entero',
  'decimal',
  'moneda',
  'porcentaje',
  'fecha',
  'hora',
  'fecha_hora',
  'booleano',
  'correo',
  'telefono',
  'url',
  'color',
  'imagen',
  'json',
  'catalogo_relacionado',
] as const;
export type TipoDato = (typeof TIPOS_DATO)[number];

/** A table that the tenant (or, when global, the platform operator) designs, publishes and fills with records. */
export interface CatalogoDinamico {
  id: string;
  codigo: string;
  nombre: string;
  nombre_plural?: string;
  modulo: string;
  icono?: string;
  /** Only a draft can change its structure; only a published catalogue holds records. */
  estado: 'borrador' | 'publicado';
  alcance: 'tenant' | 'global';
  /** Records are read-only for the company and the catalogue cannot be deleted. */
  es_sistema: boolean;
  /** With the fields and rules only when one catalogue was asked for. */
  campos?: CampoCatalogo[];
  validaciones?: ValidacionCampo[];
}

export interface CampoCatalogo {
  id: string;
  etiqueta: string;
  /** Key under which records carry the value. */
  nombre_fisico: string;
  tipo_dato: TipoDato;
  longitud: number | null;
  es_requerido: boolean;
  es_unico: boolean;
  visible_grid: boolean;
  visible_formulario: boolean;
  solo_lectura: boolean;
  /** False locks the field once its record exists. */
  editable?: boolean;
  orden: number;
  catalogo_relacionado_id: string | null;
  /** Field of the related catalogue that names its records. */
  catalogo_relacionado_campo_texto: string;
  placeholder?: string;
  tooltip?: string;
}

export interface ValidacionCampo {
  id: string;
  campo_id: string;
  tipo_regla: 'regex' | 'min' | 'max' | 'longitud_min' | 'longitud_max';
  valor_regla: string;
  mensaje_error: string;
}

/** One member per field, keyed by its `nombre_fisico`; a related record's text comes as `<nombre_fisico>_texto`. */
export interface RegistroCatalogo {
  id: string;
  activo: boolean;
  [campo: string]: unknown;
}

export interface OpcionCatalogo {
  /** What a form stores: the record's id or, for the SAT catalogues, the key. */
  id: string;
  texto: string;
}
