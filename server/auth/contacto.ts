import type { FastifyInstance } from 'fastify';
import { Rechazo } from '../http/rechazo.ts';
import { MINUTOS_DE_CODIGO, comprobarCodigo, crearCodigo } from './codigos.ts';
import { gastar } from './limites.ts';
import { cambiarUsuario } from './usuarios.datos.ts';
import type { UsuarioGuardado } from './usuarios.datos.ts';

const ENVIOS = { maximo: 5, minutos: 60 };

/** A way to reach a user that he proves with a code: the twins e-mail and phone. */
export interface Medio {
  medio: 'correo' | 'sms';
  marca: 'correo_verificado' | 'telefono_verificado';
  /** The contact as stored for the user, written as the letters are addressed. */
  de: (usuario: UsuarioGuardado) => string;
}

export const CORREO: Medio = {
  medio: 'correo',
  marca: 'correo_verificado',
  de: ({ correo }) => correo.toLowerCase(),
};
export const TELEFONO: Medio = {
  medio: 'sms',
  marca: 'telefono_verificado',
  de: ({ lada_code, telefono }) => telefono && `+${lada_code} ${telefono}`,
};

/** The contact is part of the name: a code proves only the address or number it was sent to. */
const llave = ({ medio }: Medio, { id }: UsuarioGuardado, contacto: string) => `${medio}:${id}:${contacto}`;

export async function enviarCodigo(
  { db, buzon }: FastifyInstance,
  via: Medio,
  usuario: UsuarioGuardado,
  contacto: string,
): Promise<{ attemptsLeft: number }> {
  if (!contacto || via.de(usuario) !== contacto) throw new Rechazo(400, 'Ese contacto no es el de tu cuenta');
  const attemptsLeft = gastar(db, `envio-${via.medio}:${usuario.id}`, ENVIOS);
  const codigo = await crearCodigo(db, llave(via, usuario, contacto));
  buzon.enviar({
    medio: via.medio,
    para: contacto,
    asunto: 'Tu código de verificación de Talvex',
    texto: `Tu código de verificación es ${codigo}. Expira en ${MINUTOS_DE_CODIGO} minutos.`,
  });
  return { attemptsLeft };
}

export async function verificarCodigo(
  { db }: FastifyInstance,
  via: Medio,
  usuario: UsuarioGuardado,
  contacto: string,
  codigo: string,
): Promise<void> {
  const { valido, quedan } = await comprobarCodigo(db, llave(via, usuario, contacto), codigo);
  const probado =
    valido &&
    via.de(
      cambiarUsuario(db, usuario.id, (ahora) => (via.de(ahora) === contacto ? { [via.marca]: true } : {})),
    ) === contacto;
  if (!probado) throw new Rechazo(400, 'Código incorrecto o expirado', { attemptsLeft: quedan });
}
