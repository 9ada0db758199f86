/** The tenant company; readers apply the defaults of absent fields. */
export interface Empresa {
  id: string;
  nombre: string;
  nombre_comercial?: string;
  razon_social?: string;
  rfc?: string;
  regimen_fiscal?: string;
  codigo_postal?: string;
  telefono?: string;
  correo_facturacion?: string;
  prefijo_folio_venta?: string;
  prefijo_folio_oc?: string;
  max_proyectos_por_etapa?: number;
  notificar_admin_solicitudes_cliente?: boolean;
  duracion_cita_minutos?: number;
  color_primario?: string;
  color_secundario?: string;
  logo_url?: string;
  catalogo_tipografia?: string;
  pais?: string;
  giro_id?: string | null;
  /** Absent means that every business module is on. */
  modulos_activos?: string[];
}

/** A business type with the modules it switches on. */
export interface Giro {
  id: string;
  clave: string;
  nombre: string;
  descripcion: string;
  icono?: string;
  estado: 'activo' | 'proximamente' | 'inactivo';
  orden: number;
  modulos: string[];
}
