import type { DatabaseSync } from 'node:sqlite';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { transaccion } from '../db/abrir.ts';
import { abrirSesion } from './sesiones.datos.ts';
import { cambiarUsuario } from './usuarios.datos.ts';

/** Opens the session of somebody who has proven who he is, and gives what the browser keeps of it. */
export function entrar(db: DatabaseSync, idUsuario: string, ip_address: string) {
  return transaccion(db, () => {
    const usuario = cambiarUsuario(db, idUsuario, () => ({ ultimo_login: new Date().toISOString() }));
    auditar(db, usuario, { accion: 'LOGIN', tabla: 'name_usuario', id_registro: usuario.id });
    return {
      token: abrirSesion(db, usuario, { ip_address }),
      user: usuario.id,
      onboarding_step: usuario.onboarding_step,
      nombre_usuario: usuario.nombre_usuario,
      zona_horaria: usuario.zona_horaria,
      es_superadmin: usuario.es_superadmin,
      correo: usuario.correo,
      telefono: usuario.telefono,
      lada_code: usuario.lada_code,
    };
  });
}
