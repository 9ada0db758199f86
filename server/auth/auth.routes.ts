import type { Recurso } from '../http/recurso.ts';
import { google } from './google.routes.ts';
import { invitacion } from './invitacion.routes.ts';
import { password } from './password.routes.ts';
import { registro } from './registro.routes.ts';
import { sesion } from './sesion.routes.ts';
import { cuentas } from './usuarios.routes.ts';

export const auth: Recurso = async (app) => {
  for (const parte of [sesion, password, registro, cuentas, invitacion]) await parte(app);
  await app.register(async (hijo) => google(hijo));
};
