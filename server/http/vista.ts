import Type from 'typebox';
import type { TSchema } from 'typebox';

/**
 * The schema of an answer's record: every field of its type, and nothing else of what is stored. The compiler asks for
 * a field that is missing here; the server leaves out what is not.
 *
 *     schema: { response: { 200: Type.Object({ cliente: VistaCliente }) } }
 *
 * A field's own schema, in place of `true`, does the same for the records inside.
 */
export const vista = <T extends object>(campos: Record<keyof T, true | TSchema>) =>
  Type.Unsafe<T>({
    type: 'object',
    properties: Object.fromEntries(
      Object.entries(campos).map(([campo, esquema]) => [campo, esquema === true ? {} : esquema]),
    ),
  });
