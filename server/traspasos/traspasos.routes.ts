import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { sin } from '../http/elegir.ts';
import { existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { inventarios } from '../inventario/inventario.datos.ts';
import { visible } from '../sucursal/sucursal.rules.ts';
import { traspasos } from './traspasos.datos.ts';
import type { LineaGuardada, TraspasoGuardado } from './traspasos.datos.ts';
import { cancelarTraspaso, confirmarTraspaso, crearTraspaso, resolverLinea } from './traspasos.rules.ts';

const Id = Type.Object({ id: Type.String() });

const verLinea = (linea: LineaGuardada) => sin(linea, 'producto_destino_id', 'crear_nuevo');
const ver = (traspaso: TraspasoGuardado) => ({
  traspaso: sin(traspaso, 'empresa_id', 'lineas'),
  lineas: traspaso.lineas.map(verLinea),
});

/** Whoever works at either end sees the transfer. */
function loVe(db: DatabaseSync, usuario: UsuarioGuardado, traspaso: TraspasoGuardado): boolean {
  const { inventario_origen_id, inventario_destino_id } = traspaso;
  return [inventario_origen_id, inventario_destino_id].some(
    (id) => visible(usuario, inventarios(db).de(usuario.empresa_id, id)) !== undefined,
  );
}

function traspasoDe(db: DatabaseSync, usuario: UsuarioGuardado, id: string): TraspasoGuardado {
  const traspaso = traspasos(db).de(usuario.empresa_id, id);
  return existente(
    traspaso && loVe(db, usuario, traspaso) ? traspaso : undefined,
    'No encontramos ese traspaso.',
  );
}

export const recursoTraspasos: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;

  const anotar = (usuario: UsuarioGuardado, accion: string, { id, folio }: TraspasoGuardado) =>
    auditar(db, usuario, { accion, tabla: 'traspasos', id_registro: id, datos_nuevos: { folio } });

  api.get(
    '/traspasos',
    {
      config: { permiso: 'traspaso.ver' },
      schema: {
        querystring: Type.Object({
          estado: Type.Optional(Type.String()),
          inventario_id: Type.Optional(Type.String()),
          limit: Type.Optional(Type.Integer({ minimum: 0 })),
          offset: Type.Integer({ minimum: 0, default: 0 }),
        }),
      },
    },
    ({ usuario, query: { estado, inventario_id, limit, offset } }) => {
      const rows = traspasos(db)
        .lista(usuario.empresa_id, { orden: ['-created_at'] })
        .filter((traspaso) => !estado || traspaso.estado === estado)
        .filter(
          ({ inventario_origen_id, inventario_destino_id }) =>
            !inventario_id || [inventario_origen_id, inventario_destino_id].includes(inventario_id),
        )
        .filter((traspaso) => loVe(db, usuario, traspaso));
      const fin = limit === undefined ? undefined : offset + limit;
      return { rows: rows.slice(offset, fin).map((traspaso) => ver(traspaso).traspaso) };
    },
  );

  api.get(
    '/traspasos/:id',
    { config: { permiso: 'traspaso.ver' }, schema: { params: Id } },
    ({ usuario, params }) => ver(traspasoDe(db, usuario, params.id)),
  );

  api.post(
    '/traspasos',
    {
      config: { permiso: 'traspaso.crear' },
      schema: {
        body: Type.Object({
          inventario_origen_id: Type.String(),
          inventario_destino_id: Type.String(),
          lineas: Type.Array(Type.Object({ producto_origen_id: Type.String(), cantidad: Type.Number() }), {
            minItems: 1,
            maxItems: 2000,
          }),
        }),
      },
    },
    (request) => {
      const traspaso = crearTraspaso(db, request.usuario, request.body);
      anotar(request.usuario, 'CREAR_TRASPASO', traspaso);
      return ver(traspaso);
    },
  );

  api.post(
    '/traspasos/:id/lineas/:linea_id/resolver',
    {
      config: { permiso: ['traspaso.crear', 'traspaso.confirmar'] },
      schema: {
        params: Type.Object({ id: Type.String(), linea_id: Type.String() }),
        body: Type.Object({
          accion: Type.Enum(['aceptar_cambios', 'crear_nuevo', 'cancelar']),
        }),
      },
    },
    ({ usuario, params, body }) => {
      const traspaso = traspasoDe(db, usuario, params.id);
      return { linea: verLinea(resolverLinea(db, traspaso, params.linea_id, body.accion)) };
    },
  );

  api.post(
    '/traspasos/:id/confirmar',
    { config: { permiso: 'traspaso.confirmar' }, schema: { params: Id } },
    ({ usuario, params }) => {
      const traspaso = traspasoDe(db, usuario, params.id);
      confirmarTraspaso(db, usuario, traspaso);
      anotar(usuario, 'CONFIRMAR_TRASPASO', traspaso);
      return {};
    },
  );

  api.post(
    '/traspasos/:id/cancelar',
    { config: { permiso: 'traspaso.cancelar' }, schema: { params: Id } },
    ({ usuario, params }) => {
      const traspaso = traspasoDe(db, usuario, params.id);
      cancelarTraspaso(db, traspaso);
      anotar(usuario, 'CANCELAR_TRASPASO', traspaso);
      return {};
    },
  );
};
