import type { FastifyInstance } from 'fastify';
import { gastar } from '../auth/limites.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import type { Carta } from '../buzon.ts';
import { Rechazo } from '../http/rechazo.ts';
import { esCorreo } from '../texto.ts';

const POR_USUARIO = { maximo: 30, minutos: 60 };
const POR_EMPRESA = { maximo: 200, minutos: 24 * 60 };

/**
 * The one way to mail a customer, supplier or patient something at a user's wish: a ticket, a quote, an order, a diet.
 *
 *     enviarCorreo(app, request.usuario, { para: body.email, asunto: `Tu ticket ${folio}`, texto });
 *
 * It refuses with a sentence for the screen: 400 when `para` is no address, 403 until the sender has proven his own,
 * 429 when he or his company sent too much, 502 when the mail service fails. Check the right to see the document first, and note the sending after.
 * Codes, invitations and other letters of our own go straight to `app.buzon`.
 */
export function enviarCorreo(
  { db, buzon }: FastifyInstance,
  quien: UsuarioGuardado,
  carta: Omit<Carta, 'medio'>,
): void {
  const para = carta.para.trim();
  if (!esCorreo(para)) throw new Rechazo(400, 'Escribe un correo válido.');
  if (!quien.correo || !quien.correo_verificado)
    throw new Rechazo(
      403,
      'Antes de enviar correos, verifica el tuyo: al iniciar sesión aparece el aviso «Verificar ahora».',
    );
  const { id, empresa_id } = quien;
  gastar(db, `correo:${id}`, POR_USUARIO, 'Ya enviaste muchos correos en esta hora. Inténtalo más tarde.');
  gastar(db, `correos:${empresa_id}`, POR_EMPRESA, 'Tu empresa llegó al límite de correos de hoy.');
  try {
    buzon.enviar({ ...carta, medio: 'correo', para });
  } catch (error) {
    console.error(error);
    throw new Rechazo(502, 'El correo no salió y nada cambió. Inténtalo de nuevo en unos minutos.');
  }
}
