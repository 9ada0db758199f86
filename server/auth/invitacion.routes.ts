import Type from 'typebox';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { aceptarInvitacion, leerInvitacion } from './invitaciones.ts';

export const invitacion: Recurso = (app) => {
  const api = conEsquemas(app);
  const deEnlace = { config: { publica: true }, schema: { params: Type.Object({ id: Type.String() }) } };

  api.get('/auth/invitacion-empleado/:id', deEnlace, async ({ params }) => {
    const { valido, message, empresaNombre, correo } = leerInvitacion(app.db, params.id);
    return { valido, message, empresaNombre, correo };
  });

  api.post('/auth/confirmar-empleado/:id', deEnlace, ({ params }) => ({
    message: aceptarInvitacion(app.db, params.id),
  }));
};
