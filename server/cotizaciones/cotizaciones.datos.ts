import type { DatabaseSync } from 'node:sqlite';
import type { CotizacionConLineas } from '../../src/app/sales/data/cotizacion.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { diaLocal } from '../fechas.ts';
import { sin } from '../http/elegir.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';

export interface CotizacionGuardada extends CotizacionConLineas, Registro {
  creador_id: string;
  created_at: string;
  /** Key of the PDF that somebody changed by hand; it takes the place of the drawn one. */
  pdf_editado?: string | null;
}

export const cotizaciones = (db: DatabaseSync) =>
  new Coleccion<CotizacionGuardada>(db, 'cotizaciones', [
    'created_at',
    ['estado', 'created_at'],
    'token_publico',
    ['cliente_id', 'created_at'],
    'proyecto_id',
  ]);

/**
 * The quote as it stands now: an offer that nobody answered has expired once the branch's clocks have passed the end
 * of its last day.
 */
export function alDia(db: DatabaseSync, cotizacion: CotizacionGuardada): CotizacionGuardada {
  const { estado, empresa_id, sucursal_id, fecha_vencimiento } = cotizacion;
  if (estado !== 'enviada' && estado !== 'vista') return cotizacion;
  const zona = sucursales(db).de(empresa_id, sucursal_id)?.timezone;
  return fecha_vencimiento < diaLocal(new Date(), zona) ? { ...cotizacion, estado: 'expirada' } : cotizacion;
}

/** The quote as the screens read it. */
export const verCotizacion = (cotizacion: CotizacionGuardada): CotizacionConLineas =>
  sin(cotizacion, 'empresa_id', 'creador_id', 'created_at', 'pdf_editado');
