import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

export interface RegistroAuditoria extends Registro {
  fecha: string;
  accion: string;
  tabla: string;
  id_registro: string;
  id_usuario_ejecutor: string;
  nombre_usuario_ejecutor: string;
  datos_anteriores?: unknown;
  datos_nuevos?: unknown;
}

export const auditorias = (db: DatabaseSync) =>
  new Coleccion<RegistroAuditoria>(db, 'auditoria', ['fecha', 'tabla', 'accion', 'id_usuario_ejecutor']);

type Hecho = Pick<RegistroAuditoria, 'accion' | 'tabla' | 'id_registro'> &
  Partial<Pick<RegistroAuditoria, 'empresa_id' | 'datos_anteriores' | 'datos_nuevos'>>;

/** Notes who did what, in his company's log unless told otherwise. The data given must hold no secret. */
export function auditar(db: DatabaseSync, quien: UsuarioGuardado, hecho: Hecho): void {
  auditorias(db).guardar({
    id: randomUUID(),
    empresa_id: quien.empresa_id,
    fecha: new Date().toISOString(),
    id_usuario_ejecutor: quien.id,
    nombre_usuario_ejecutor: quien.nombre_usuario,
    ...hecho,
  });
}
