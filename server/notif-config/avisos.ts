import type { DatabaseSync } from 'node:sqlite';
import { CONFIG_INICIAL } from '../../src/app/settings/data/config-notificaciones.ts';
import { CORREO, TELEFONO } from '../auth/contacto.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import type { Buzon } from '../buzon.ts';
import { configNotificaciones } from './notif-config.datos.ts';

export interface Aviso {
  tema: 'cotizacion' | 'cierre_caja';
  asunto: string;
  texto: string;
  /** The same in one line. */
  sms: string;
}

/** Tells a user of something, by the ways that he has chosen and proven to be his. */
export function avisar(
  { db, buzon }: { db: DatabaseSync; buzon: Buzon },
  usuario: UsuarioGuardado,
  { tema, asunto, texto, sms }: Aviso,
): void {
  const config = configNotificaciones(db).porId(usuario.id) ?? CONFIG_INICIAL;
  for (const [via, canal] of [
    [CORREO, 'email'],
    [TELEFONO, 'sms'],
  ] as const) {
    const quiere = config[`recibir_notif_${canal}`] && config[`notif_${tema}_${canal}`];
    if (quiere && usuario[via.marca] && via.de(usuario))
      buzon.enviar({
        medio: via.medio,
        para: via.de(usuario),
        asunto,
        texto: via === CORREO ? texto : sms,
      });
  }
}
