import Type from 'typebox';
import { cambiarUsuario } from '../auth/usuarios.datos.ts';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { ZONAS, zonaDe } from './zonas.ts';

export const tools: Recurso = (app) => {
  const api = conEsquemas(app);

  api.get('/tools/zona_horaria', { config: { publica: true } }, async () =>
    ZONAS.map((nombre, indice) => ({ id_zona_horaria: indice + 1, nombre })),
  );

  api.post(
    '/tools/update_zona_horaria',
    { schema: { body: Type.Object({ id_user: Type.String(), zona_horaria: Type.String() }) } },
    ({ usuario, body }) => {
      if (body.id_user !== usuario.id) throw new Rechazo(403, 'Solo puedes cambiar tu propia zona horaria');
      const zona_horaria = zonaDe(body.zona_horaria, usuario.zona_horaria);
      cambiarUsuario(app.db, usuario.id, () => ({ zona_horaria }));
      return {};
    },
  );
};
