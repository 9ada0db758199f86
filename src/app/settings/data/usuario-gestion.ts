import type { Alcance } from '../../core/permisos/alcance';
import type { Usuario } from '../../core/sesion/usuario';

/** A collaborator as the users tab keeps him. */
export interface UsuarioGestion {
  id: string;
  nombre_usuario: string;
  correo: string | null;
  /** Country dialling code, digits only. */
  lada_code: string;
  telefono: string | null;
  zona_horaria: string;
  /** May sign in. */
  activo: boolean;
  permisos: ReadonlySet<string>;
  sucursales: readonly string[];
}

/** What he holds, for comparing with whoever wants to change it. */
export const alcanceDe = ({ permisos, sucursales }: UsuarioGestion): Alcance => ({
  role: 'SECONDARY',
  permisos: [...permisos],
  sucursales,
});

export const usuarioGestion = (usuario: Usuario): UsuarioGestion => ({
  id: usuario.id_usuario,
  nombre_usuario: usuario.nombre_usuario,
  correo: usuario.correo,
  lada_code: String(usuario.lada_code ?? 52),
  telefono: usuario.telefono,
  zona_horaria: usuario.zona_horaria,
  activo: usuario.enabled,
  permisos: new Set(usuario.permisos),
  sucursales: usuario.sucursales ?? [],
});
