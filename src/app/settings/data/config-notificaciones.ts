/** Which notices reach a user personally, and the mail server of his own that a later version will send through. */
export interface ConfigNotificaciones {
  recibir_notif_email: boolean;
  recibir_notif_sms: boolean;
  notif_cotizacion_email: boolean;
  notif_cotizacion_sms: boolean;
  notif_cierre_caja_email: boolean;
  notif_cierre_caja_sms: boolean;
  usar_smtp_propio: boolean;
  smtp_host: string | null;
  smtp_port: number;
  smtp_secure: boolean;
  smtp_user: string | null;
  smtp_from_nombre: string | null;
  smtp_from_email: string | null;
}

/** Stands for the stored password, which no answer ever holds. */
export const SMTP_PASS_GUARDADA = '__NGC_LVQRZ__';

/** What holds for whoever has set nothing. */
export const CONFIG_INICIAL: ConfigNotificaciones = {
  recibir_notif_email: true,
  recibir_notif_sms: true,
  notif_cotizacion_email: true,
  notif_cotizacion_sms: true,
  notif_cierre_caja_email: true,
  notif_cierre_caja_sms: true,
  usar_smtp_propio: false,
  smtp_host: null,
  smtp_port: 587,
  smtp_secure: false,
  smtp_user: null,
  smtp_from_nombre: null,
  smtp_from_email: null,
};
