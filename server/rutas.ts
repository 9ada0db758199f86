import type { Recurso } from './app.ts';
import { auth } from './auth/auth.routes.ts';

/** Every resource of the server, one line each, in alphabetical order. */
export const rutas: Recurso[] = [auth];
