import type { PasoRegistro } from '../data/pasos.ts';

export interface Avance {
  secundario: boolean;
  tieneTelefono: boolean;
  telefonoVerificado: boolean;
  /** Where the server's step leads. */
  objetivo: PasoRegistro;
  tieneEmpresa: boolean;
  tieneSucursal: boolean;
}

/** The step at which an unfinished sign-up goes on. A collaborator never founds a company. */
export function pasoAlReanudar(avance: Avance): PasoRegistro {
  const { secundario, objetivo } = avance;
  if (secundario && !avance.tieneTelefono) return 'contact_setup';
  if (secundario || objetivo === 'verify_phone')
    return avance.telefonoVerificado ? 'verify_email' : 'verify_phone';
  if (objetivo !== 'branch_register') return objetivo;
  if (!avance.tieneEmpresa) return 'business_register';
  return avance.tieneSucursal ? 'modulos_negocio' : 'branch_register';
}
