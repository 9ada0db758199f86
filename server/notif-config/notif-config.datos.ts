import type { DatabaseSync } from 'node:sqlite';
import type { ConfigNotificaciones } from '../../src/app/settings/data/config-notificaciones.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

/** One record for each user; its id is his. */
export interface ConfigGuardada extends ConfigNotificaciones, Registro {
  /** Sealed for the mail server and user that it was typed for: with another one it opens nothing. */
  smtp_pass?: string;
}

export const configNotificaciones = (db: DatabaseSync) => new Coleccion<ConfigGuardada>(db, 'notif_config');
