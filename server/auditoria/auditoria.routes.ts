import Type from 'typebox';
import { entreDias } from '../fechas.ts';
import { sin } from '../http/elegir.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { auditorias } from './auditoria.datos.ts';

const Texto = Type.Optional(Type.String({ maxLength: 100 }));
const Dia = Type.Optional(Type.String({ format: 'date' }));

const Filtro = Type.Object({
  limit: Type.Optional(Type.Integer({ minimum: 1, maximum: 200 })),
  offset: Type.Optional(Type.Integer({ minimum: 0 })),
  tipoFiltro: Type.Optional(Type.Enum(['tabla', 'usuario', 'accion', 'fecha'])),
  tabla: Texto,
  accion: Texto,
  /** Every request carries its sender's id under this name: it filters only when asked to. */
  id_usuario: Texto,
  fecha_inicio: Dia,
  fecha_fin: Dia,
});

export const auditoria: Recurso = (app) => {
  const api = conEsquemas(app);

  api.post(
    '/auditoria/buscar',
    { config: { permiso: 'audit.ver' }, schema: { body: Filtro } },
    ({ usuario, body }) => {
      const { limit = 50, offset = 0, tipoFiltro, tabla = '', accion = '', id_usuario = '' } = body;
      const donde = {
        tabla: { tabla },
        accion: { accion },
        usuario: { id_usuario_ejecutor: id_usuario },
        fecha: {},
      };
      const dias = entreDias(body.fecha_inicio, body.fecha_fin, usuario.zona_horaria);
      // One more than asked for tells whether there are further ones.
      const hallados = auditorias(app.db).lista(usuario.empresa_id, {
        donde: tipoFiltro && donde[tipoFiltro],
        entre: tipoFiltro === 'fecha' ? { fecha: dias } : {},
        orden: ['-fecha', '-id'],
        limite: limit + 1,
        desde: offset,
      });
      return {
        auditoria: hallados.slice(0, limit).map((registro) => sin(registro, 'empresa_id')),
        hasMore: hallados.length > limit,
      };
    },
  );
};
