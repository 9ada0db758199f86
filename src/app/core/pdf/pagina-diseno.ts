import type { StaticCanvas } from 'fabric';

/** One page of a design: the canvas editor's own serialisation. `{}` is a blank one. */
export type PaginaDiseno = Record<string, unknown>;

/** What holds the picture of a document's page in its place; the canvas editor stores it only when asked. */
const CANDADO = ['selectable', 'evented'];

export const aPaginaDiseno = (lienzo: StaticCanvas): PaginaDiseno => lienzo.toObject(CANDADO) as PaginaDiseno;
