import Type from 'typebox';
import { TELEFONO, enviarCodigo, verificarCodigo } from '../auth/contacto.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';

const numero = { lada_code: Type.Integer({ minimum: 0 }), phone: Type.String({ maxLength: 20 }) };
const escrito = ({ lada_code, phone }: { lada_code: number; phone: string }) => `+${lada_code} ${phone}`;

export const sms: Recurso = (app) => {
  const api = conEsquemas(app);

  api.post('/sms/sendCodePhone', { schema: { body: Type.Object(numero) } }, async ({ usuario, body }) =>
    enviarCodigo(app, TELEFONO, usuario, escrito(body)),
  );

  api.post(
    '/sms/verifyCodePhone',
    { schema: { body: Type.Object({ ...numero, code: Type.String({ maxLength: 20 }) }) } },
    async ({ usuario, body }) => {
      await verificarCodigo(app, TELEFONO, usuario, escrito(body), body.code);
      return { verified: true };
    },
  );
};
