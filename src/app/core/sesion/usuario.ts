import type { PasoOnboarding } from '../../auth/data/pasos.ts';

/** The owner passes every permission check; a collaborator holds a set of permissions and works in fixed branches. */
export type RolUsuario = 'PRIMARY' | 'SECONDARY';

export interface Usuario {
  id_usuario: string;
  nombre_usuario: string;
  correo: string | null;
  telefono: string | null;
  lada_code?: number;
  zona_horaria: string;
  role: RolUsuario;
  enabled: boolean;
  permisos?: string[];
  /** The branches he works in. */
  sucursales?: string[];
  correo_verificado: boolean;
  telefono_verificado: boolean;
  verificacion_obligatoria: boolean;
}

/** What a sign-in gives, and what the browser keeps as its session. */
export interface DatosSesion {
  token: string;
  /** The user id. */
  user: string;
  onboarding_step: PasoOnboarding;
  nombre_usuario?: string;
  zona_horaria?: string;
}

export interface RespuestaLogin extends DatosSesion {
  es_superadmin?: boolean;
  /** A second step is needed: there is no token yet. */
  requiere_2fa?: boolean;
  id_usuario?: string;
  correo?: string;
  telefono?: string;
  lada_code?: number;
}

export interface RespuestaVerificar2fa extends Partial<DatosSesion> {
  verified: boolean;
  message?: string;
}

export interface EstadoSesion {
  /** Absent means `COMPLETED`. */
  onboarding_step?: PasoOnboarding;
  zona_horaria?: string;
  tutorial_inicio_visto?: boolean;
}
