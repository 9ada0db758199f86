import type { FastifyInstance } from 'fastify';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { enviarCorreo } from '../email/enviar-correo.ts';

/** A mail server of the user's own. */
export interface ServidorDeCorreo {
  host: string;
  port: number;
  secure: boolean;
  user: string;
  pass: string;
  remitente: string;
}

/** Plays the user's mail server: the letter goes the way of all others, and the password no further than here. */
export function enviarPrueba(
  app: FastifyInstance,
  quien: UsuarioGuardado,
  { host, port, user, remitente }: ServidorDeCorreo,
  para: string,
): void {
  enviarCorreo(app, quien, {
    para,
    asunto: 'Prueba de tu servidor de correo',
    texto: `Este correo salió de ${host}:${port} con el usuario ${user}.\nRemitente: ${remitente}`,
  });
}
