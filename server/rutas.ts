import type { Recurso } from './app.ts';

/** Every resource of the server, one line each, in alphabetical order. */
export const rutas: Recurso[] = [];
