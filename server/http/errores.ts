import type { FastifyError, FastifyReply, FastifyRequest } from 'fastify';
import { Rechazo } from './rechazo.ts';

/** What a schema holds against a request, by the keyword that was broken. */
const POR_REGLA: Record<string, string> = {
  required: 'Falta un dato obligatorio.',
  minLength: 'Falta un dato obligatorio.',
  maxLength: 'Un texto es demasiado largo.',
  maxItems: 'Son demasiados elementos para una sola vez.',
  minimum: 'Un número es demasiado pequeño.',
  maximum: 'Un número es demasiado grande.',
  format: 'Una fecha no es válida.',
};

const POR_ESTADO: Record<number, string> = {
  413: 'Lo que enviaste es demasiado grande.',
  415: 'El servidor no entiende ese tipo de contenido.',
};

/** The reader of multipart forms gives its errors no status. */
const FORMULARIO_ROTO = /unexpected end of multipart data$/i;

/** Every refusal reaches the screen as `{message}`; `campo` tells a developer which field a schema refused. */
export function responderError(error: FastifyError | Rechazo, _request: FastifyRequest, reply: FastifyReply) {
  if (error instanceof Rechazo)
    return reply.code(error.statusCode).send({ ...error.datos, message: error.message });

  const { validation, validationContext = '', statusCode = 500 } = error;
  const [falla] = validation ?? [];
  if (falla) {
    const { keyword, instancePath, params } = falla;
    const ausente = params['missingProperty'] ? `/${String(params['missingProperty'])}` : '';
    return reply.code(400).send({
      message: POR_REGLA[keyword] ?? 'Un dato no es válido.',
      campo: validationContext + instancePath + ausente,
    });
  }
  if (statusCode < 500)
    return reply.code(statusCode).send({ message: POR_ESTADO[statusCode] ?? 'No entendimos la petición.' });
  if (FORMULARIO_ROTO.test(error.message))
    return reply.code(400).send({ message: 'El archivo llegó incompleto. Súbelo de nuevo.' });
  console.error(error);
  return reply.code(500).send({ message: 'Algo falló en el servidor. Inténtalo de nuevo.' });
}
