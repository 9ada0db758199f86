import type { Empresa } from './empresa.ts';

export interface ValoresEmpresa {
  nombre_comercial: string;
  rfc: string;
  razon_social: string;
  regimen_fiscal: string;
  codigo_postal: string;
  telefono: string;
  correo_facturacion: string;
  prefijo_folio_oc: string;
  prefijo_folio_venta: string;
  /** Null goes back to the default. */
  max_proyectos_por_etapa: number | null;
  notificar_admin_solicitudes_cliente: boolean;
  color_primario: string;
  color_secundario: string;
  logo_url: string;
  catalogo_tipografia: string;
}

export type CampoEmpresa = keyof ValoresEmpresa;

/** The fields that people set, each with what holds while it is absent. Every screen that writes some takes them here. */
export const CAMPOS_EMPRESA: Readonly<ValoresEmpresa> = {
  nombre_comercial: '',
  rfc: '',
  razon_social: '',
  regimen_fiscal: '',
  codigo_postal: '',
  telefono: '',
  correo_facturacion: '',
  prefijo_folio_oc: 'OC-',
  prefijo_folio_venta: 'V-',
  max_proyectos_por_etapa: 5,
  notificar_admin_solicitudes_cliente: true,
  color_primario: '#4482c9',
  color_secundario: '#dceefa',
  logo_url: '',
  catalogo_tipografia: 'sistema',
};

/** A person's has four letters, a company's three. */
export const RFC_PATTERN = /^[A-ZÑ&]{3,4}\d{6}[A-Z0-9]{3}$/;
export const CODIGO_POSTAL_PATTERN = /^\d{5}$/;

/** Written in capitals, however they were stored. */
const EN_MAYUSCULAS: readonly CampoEmpresa[] = ['rfc', 'prefijo_folio_oc', 'prefijo_folio_venta'];

function valorDe(empresa: Empresa | null, campo: CampoEmpresa): unknown {
  const valor = empresa?.[campo] ?? CAMPOS_EMPRESA[campo];
  return EN_MAYUSCULAS.includes(campo) ? String(valor).toUpperCase() : valor;
}

/** What a form on these fields begins with. A text that was emptied on purpose stays empty. */
export const valoresDe = <C extends CampoEmpresa>(
  empresa: Empresa | null,
  campos: readonly C[],
): Pick<ValoresEmpresa, C> =>
  Object.fromEntries(campos.map((campo) => [campo, valorDe(empresa, campo)])) as Pick<ValoresEmpresa, C>;
