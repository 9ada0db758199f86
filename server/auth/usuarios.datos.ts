import type { DatabaseSync } from 'node:sqlite';
import { transaccion } from '../db/abrir.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { existente } from '../http/rechazo.ts';

export interface UsuarioGuardado extends Registro {
  nombre_usuario: string;
  password_hash: string;
  correo: string;
  telefono: string;
  lada_code: number;
  zona_horaria: string;
  role: 'PRIMARY' | 'SECONDARY';
  enabled: boolean;
  permisos: string[];
  sucursales: string[];
  correo_verificado: boolean;
  telefono_verificado: boolean;
  verificacion_obligatoria: boolean;
  onboarding_step: 'VERIFY_CONTACT' | 'CREATE_EMPRESA' | 'CREATE_SUCURSAL' | 'COMPLETED';
  tutorial_inicio_visto: boolean;
  es_superadmin: boolean;
  creado: string;
  acepto_terminos?: string;
  ultimo_login?: string;
  /** First day at work, "yyyy-MM-dd": holidays are counted from it. */
  fecha_ingreso?: string;
  /** The Google account that signs in as this user. */
  google_email?: string;
}

export const usuarios = (db: DatabaseSync) =>
  new Coleccion<UsuarioGuardado>(db, 'usuarios', ['nombre_usuario', 'correo', 'telefono', 'role']);

/** Changes a user as he stands now, not as he was when the request began. */
export function cambiarUsuario(
  db: DatabaseSync,
  id: string,
  cambio: (usuario: UsuarioGuardado) => Partial<UsuarioGuardado>,
): UsuarioGuardado {
  return transaccion(db, () => {
    const usuario = existente(usuarios(db).porId(id), 'No encontramos a ese usuario');
    return usuarios(db).guardar({ ...usuario, ...cambio(usuario) });
  });
}
