import Type from 'typebox';
import type { Static, TSchema } from 'typebox';

/** The type or null. A union would not do: the validator would turn a null into 0 or "" to fit its first member. */
export const anulable = <T extends TSchema & { type: string }>(esquema: T) =>
  Type.Unsafe<Static<T> | null>({ ...esquema, type: [esquema.type, 'null'] });
