import AjvCompiler from '@fastify/ajv-compiler';
import type { Ajv, ValidatorFactory } from '@fastify/ajv-compiler';

/**
 * What holds where a schema names no limit of its own. Beyond these numbers nothing that a shop counts is meant, and
 * sums and products of smaller ones stay numbers.
 */
const LIMITES: Record<string, object> = {
  number: { minimum: -1e15, maximum: 1e15 },
  integer: { minimum: Number.MIN_SAFE_INTEGER, maximum: Number.MAX_SAFE_INTEGER },
  string: { maxLength: 10_000 },
  array: { maxItems: 5000 },
};

const acotado = (esquema: unknown): unknown =>
  JSON.parse(JSON.stringify(esquema), (_clave, parte: { type?: unknown } | null) => {
    const tipo = [parte?.type].flat()[0];
    return typeof tipo === 'string' && tipo in LIMITES ? { ...LIMITES[tipo], ...parte } : parte;
  });

/** The format lets a leap second pass, which no `Date` can hold. */
function exigirInstantes(ajv: Ajv): void {
  const { validate } = ajv.formats['date-time'] as { validate: (texto: string) => boolean };
  ajv.addFormat('date-time', (texto: string) => validate(texto) && !Number.isNaN(Date.parse(texto)));
}

/** Addresses hold texts only: there "5" is read as 5. A JSON body says itself what is a number, a text or null. */
export function validadores(): ValidatorFactory {
  const fabrica = AjvCompiler();
  return (externos, deFastify) => {
    const opciones = { ...deFastify, onCreate: exigirInstantes } as typeof deFastify;
    const deDirecciones = fabrica(externos, opciones);
    const deCuerpos = fabrica(externos, {
      ...opciones,
      customOptions: { ...opciones?.customOptions, coerceTypes: false },
    } as typeof opciones);
    return (ruta) =>
      (ruta.httpPart === 'body' ? deCuerpos : deDirecciones)({
        ...ruta,
        schema: acotado(ruta.schema) as typeof ruta.schema,
      });
  };
}
