/*
 * Narrows a user record to the four texts the account form edits, with '' for whatever is null or
 * missing.
 */
import type { Usuario } from '../../core/sesion/usuario';

export interface Perfil {
  nombre_usuario: string;
  correo: string;
  telefono: string;
  zona_horaria: string;
}

export const perfilDe = (usuario: Usuario | null): Perfil => ({
  nombre_usuario: usuario?.nombre_usuario ?? '',
  correo: usuario?.correo ?? '',
  telefono: usuario?.telefono ?? '',
  zona_horaria: usuario?.zona_horaria ?? '',
});
