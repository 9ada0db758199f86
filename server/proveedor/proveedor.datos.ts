/*
 * Keeps suppliers per company in the proveedores collection and turns a stored one into the form
 * that is sent out. The description of the tax regime and the mark for complete tax data are not
 * part of the stored type; verProveedor works them out at each read.
 */
import type { DatabaseSync } from 'node:sqlite';
import type { Proveedor } from '../../src/app/purchasing/data/proveedor.ts';
import { REGIMENES } from '../catalogos-sat/catalogos-sat.datos.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { sin } from '../http/elegir.ts';
import { vista } from '../http/vista.ts';

export interface ProveedorGuardado
  extends Omit<Proveedor, 'datos_fiscales_completos' | 'regimen_fiscal_desc'>, Registro {
  created_at: string;
}

export const proveedores = (db: DatabaseSync) =>
  new Coleccion<ProveedorGuardado>(db, 'proveedores', ['nombre_comercial']);

export const VistaProveedor = vista<Proveedor>({
  id: true,
  nombre_comercial: true,
  nombre_contacto: true,
  email: true,
  telefono: true,
  direccion: true,
  pais: true,
  rfc: true,
  razon_social: true,
  regimen_fiscal: true,
  regimen_fiscal_desc: true,
  codigo_postal_sat: true,
  condiciones_pago: true,
  notas: true,
  activo: true,
  datos_fiscales_completos: true,
});

/** The supplier as the screens read him. */
export function verProveedor(proveedor: ProveedorGuardado): Proveedor {
  const { rfc, razon_social, regimen_fiscal, codigo_postal_sat } = proveedor;
  // An empty string counts as missing, so a supplier with RFC, legal name and regime but postal
  // code '' is not complete. A regime code absent from REGIMENES gives a null description.
  return {
    ...sin(proveedor, 'empresa_id', 'created_at'),
    regimen_fiscal_desc: REGIMENES.find(({ clave }) => clave === regimen_fiscal)?.descripcion ?? null,
    datos_fiscales_completos: [rfc, razon_social, regimen_fiscal, codigo_postal_sat].every(Boolean),
  };
}
