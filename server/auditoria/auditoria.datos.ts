import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import type { RegistroAuditoria } from '../../src/app/settings/data/auditoria.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

export interface EventoGuardado extends RegistroAuditoria, Registro {
  nombre_usuario_ejecutor: string;
}

export const auditorias = (db: DatabaseSync) =>
  new Coleccion<EventoGuardado>(db, 'auditoria', ['fecha', 'tabla', 'accion', 'id_usuario_ejecutor']);

type Hecho = Pick<EventoGuardado, 'accion' | 'tabla' | 'id_registro'> &
  Partial<Pick<EventoGuardado, 'empresa_id' | 'datos_anteriores' | 'datos_nuevos'>>;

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
