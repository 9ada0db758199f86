import Type from 'typebox';
import { cambiar } from '../auditoria/cambiar.ts';
import { existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { mensajesCatalogo } from './mensajes.datos.ts';

export const catalogoMensajes: Recurso = (app) => {
  conEsquemas(app).post(
    '/catalogo-mensajes/:id/leido',
    { config: { permiso: 'catalogo.mensajes.ver' }, schema: { params: Type.Object({ id: Type.String() }) } },
    ({ params: { id }, usuario }) => {
      const tabla = mensajesCatalogo(app.db);
      const mensaje = existente(tabla.de(usuario.empresa_id, id), 'Ese mensaje ya no existe.');
      cambiar(usuario, 'MARCAR_MENSAJE_CATALOGO_LEIDO', tabla, mensaje, { leido: true });
      return { message: 'Mensaje leído' };
    },
  );
};
