/** Payment terms that a supplier grants; the label of each is `PROVEEDORES.PAGO_<code>`. */
export const CONDICIONES_PAGO_PROVEEDOR = ['CONTADO', 'NET15', 'NET30', 'NET45', 'NET60', 'NET90'] as const;
export type CondicionPagoProveedor = (typeof CONDICIONES_PAGO_PROVEEDOR)[number];

/** What the supplier form writes. */
export interface DatosProveedor {
  nombre_comercial: string;
  nombre_contacto: string;
  email: string;
  telefono: string;
  direccion: string;
  pais?: string;
  rfc: string;
  razon_social: string;
  /** Key of a SAT tax regime. */
  regimen_fiscal: string;
  codigo_postal_sat: string;
  /** Absent while no terms are agreed. */
  condiciones_pago?: CondicionPagoProveedor;
  notas: string;
}

export interface Proveedor extends Partial<Record<keyof DatosProveedor, string | null>> {
  id: string;
  nombre_comercial: string;
  condiciones_pago?: CondicionPagoProveedor | null;
  activo: boolean;
  /** Whether an invoice of his can be checked against what we know of him. */
  datos_fiscales_completos: boolean;
  /** Only when a single supplier is asked for. */
  regimen_fiscal_desc?: string | null;
}

/** A product bought from a supplier, with the latest order that holds it. */
export interface ArticuloProveedor {
  producto_id: string;
  nombre: string;
  orden_compra_id: string;
  folio: string;
  estado: string;
}

export const proveedorVacio = (): DatosProveedor => ({
  nombre_comercial: '',
  nombre_contacto: '',
  email: '',
  telefono: '',
  direccion: '',
  pais: 'MEX',
  rfc: '',
  razon_social: '',
  regimen_fiscal: '',
  codigo_postal_sat: '',
  condiciones_pago: undefined,
  notas: '',
});
