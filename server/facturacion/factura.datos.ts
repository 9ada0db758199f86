import type { DatabaseSync } from 'node:sqlite';
import type { ConceptoFactura, Factura } from '../../src/app/sales/data/factura.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

export interface ConceptoGuardado extends ConceptoFactura {
  clave_prod_serv: string;
  clave_unidad: string;
  descuento: number;
  iva_pct: number;
  iva: number;
}

export interface FacturaGuardada extends Omit<Factura, 'pdf_url'>, Registro {
  venta_id: string;
  sucursal_id: string;
  forma_pago_sat: string;
  a_credito: boolean;
  receptor: {
    rfc: string;
    nombre: string;
    regimen_fiscal: string;
    codigo_postal: string;
    uso_cfdi: string;
  };
  conceptos: ConceptoGuardado[];
  uuid_sustitucion: string | null;
  /** Secret part of the PDF's address, which a browser opens without a session; null while there is no PDF. */
  pdf_clave: string | null;
}

export const facturas = (db: DatabaseSync) =>
  new Coleccion<FacturaGuardada>(db, 'facturas', ['venta_id', 'estado', 'fecha_emision', 'pdf_clave']);
