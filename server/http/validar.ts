import AjvCompiler from '@fastify/ajv-compiler';
import type { ValidatorFactory } from '@fastify/ajv-compiler';

/** Beyond these nothing a shop counts is meant; sums and products of such numbers stay numbers. */
const LIMITES = { number: 1e15, integer: Number.MAX_SAFE_INTEGER };

/** The schema with bounds for the numbers that it leaves open. */
const acotado = (esquema: unknown): unknown =>
  JSON.parse(JSON.stringify(esquema), (_clave, parte: { type?: unknown } | null) => {
    const tipo = [parte?.type].flat().find((uno) => uno === 'number' || uno === 'integer');
    return tipo ? { minimum: -LIMITES[tipo], maximum: LIMITES[tipo], ...parte } : parte;
  });

/** Addresses hold texts only: there "5" is read as 5. A JSON body says itself what is a number, a text or null. */
export function validadores(): ValidatorFactory {
  const fabrica = AjvCompiler();
  return (externos, opciones) => {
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
