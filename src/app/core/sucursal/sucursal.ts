/** A branch of the tenant company. */
export interface Sucursal {
  id: string;
  empresa_id: string;
  nombre: string;
  clave?: string;
  /** Set once, when the branch is created. */
  moneda?: string;
  /** An IANA zone name. */
  timezone?: string;
  calle?: string;
  ciudad?: string;
  estado?: string;
  codigo_postal?: string;
  pais?: string;
  direccion?: string;
  telefono?: string;
  email?: string;
  activo: boolean;
}
