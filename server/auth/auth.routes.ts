import type { Recurso } from '../app.ts';
import { sesion } from './sesion.routes.ts';

export const auth: Recurso = async (app) => {
  for (const parte of [sesion]) await parte(app);
};
