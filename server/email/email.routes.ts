import Type from 'typebox';
import { CORREO, enviarCodigo, verificarCodigo } from '../auth/contacto.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';

const correo = { email: Type.String({ maxLength: 254 }) };
const limpio = (email: string) => email.trim().toLowerCase();

export const email: Recurso = (app) => {
  const api = conEsquemas(app);

  api.post('/email/sendCodeEmail', { schema: { body: Type.Object(correo) } }, async ({ usuario, body }) =>
    enviarCodigo(app, CORREO, usuario, limpio(body.email)),
  );

  api.post(
    '/email/verifyCodeEmail',
    { schema: { body: Type.Object({ ...correo, code: Type.String({ maxLength: 20 }) }) } },
    async ({ usuario, body }) => {
      await verificarCodigo(app, CORREO, usuario, limpio(body.email), body.code);
      return { verified: true };
    },
  );
};
