import type { DatabaseSync } from 'node:sqlite';
import type { Empresa } from '../../src/app/core/empresa/empresa.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { vista } from '../http/vista.ts';

/** A company belongs to itself: its `empresa_id` is its own id. */
export interface EmpresaGuardada extends Empresa, Registro {
  creada: string;
  activa: boolean;
  /** The kind of business named at sign-up. */
  giro?: string;
  /** Nobody in the company gets automatic alerts by e-mail or SMS. */
  alertas_bloqueadas?: boolean;
}

export const empresas = (db: DatabaseSync) =>
  new Coleccion<EmpresaGuardada>(db, 'empresas', ['nombre', 'rfc', 'correo_facturacion']);

/** The company as its own people see it. */
export const VistaEmpresa = vista<Empresa>({
  id: true,
  nombre: true,
  nombre_comercial: true,
  razon_social: true,
  rfc: true,
  regimen_fiscal: true,
  codigo_postal: true,
  telefono: true,
  correo_facturacion: true,
  prefijo_folio_venta: true,
  prefijo_folio_oc: true,
  max_proyectos_por_etapa: true,
  notificar_admin_solicitudes_cliente: true,
  duracion_cita_minutos: true,
  color_primario: true,
  color_secundario: true,
  logo_url: true,
  catalogo_tipografia: true,
  pais: true,
  giro_id: true,
  modulos_activos: true,
});
