import Type from 'typebox';
import { conEsquemas } from '../app.ts';
import type { Recurso } from '../app.ts';
import { existente } from '../http/rechazo.ts';
import { mensajesCatalogo } from './mensajes.datos.ts';

export const catalogoMensajes: Recurso = (app) => {
  conEsquemas(app).post(
    '/catalogo-mensajes/:id/leido',
    { config: { permiso: 'catalogo.mensajes.ver' }, schema: { params: Type.Object({ id: Type.String() }) } },
    async ({ params, usuario }) => {
      const tabla = mensajesCatalogo(app.db);
      const mensaje = existente(tabla.de(usuario.empresa_id, params.id), 'Ese mensaje ya no existe.');
      tabla.guardar({ ...mensaje, leido: true });
      return { message: 'Mensaje leído' };
    },
  );
};
