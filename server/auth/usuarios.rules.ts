import type { DatabaseSync } from 'node:sqlite';
import { usuarios } from '../http/sesion.ts';
import type { UsuarioGuardado } from '../http/sesion.ts';

/** What every screen may read of a user. */
export const fichaDe = (usuario: UsuarioGuardado) => ({
  id_usuario: usuario.id,
  nombre_usuario: usuario.nombre_usuario,
  correo: usuario.correo,
  telefono: usuario.telefono,
  lada_code: usuario.lada_code,
  zona_horaria: usuario.zona_horaria,
  role: usuario.role,
  enabled: usuario.enabled,
  permisos: usuario.permisos,
  correo_verificado: usuario.correo_verificado && usuario.correo !== '',
  telefono_verificado: usuario.telefono_verificado && usuario.telefono !== '',
  verificacion_obligatoria: usuario.verificacion_obligatoria,
});

/** Names and addresses are one whatever their case and the blanks around them. */
export function buscarUsuario(
  db: DatabaseSync,
  campo: 'nombre_usuario' | 'correo' | 'google_email',
  valor: string,
): UsuarioGuardado | undefined {
  if (!valor.trim()) return undefined;
  const tabla = usuarios(db);
  const fila = db
    .prepare(`SELECT id FROM usuarios WHERE lower(trim(doc ->> '$.${campo}')) = lower(trim(?))`)
    .get(valor);
  return fila && tabla.porId(String(fila['id']));
}
