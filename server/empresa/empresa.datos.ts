import type { DatabaseSync } from 'node:sqlite';
import type { Empresa } from '../../src/app/core/empresa/empresa.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { sin } from '../http/elegir.ts';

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
export const fichaDeEmpresa = (empresa: EmpresaGuardada): Empresa =>
  sin(empresa, 'empresa_id', 'creada', 'activa', 'giro', 'alertas_bloqueadas');
