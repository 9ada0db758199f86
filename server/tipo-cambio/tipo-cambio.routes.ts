import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { fechaActual, tasasActuales, tiposCambio } from './tipo-cambio.datos.ts';

const Fecha = Type.Optional(Type.String({ format: 'date' }));
const Codigo = Type.String({ pattern: '^[A-Z]{3}$' });

export const tipoCambio: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;

  api.get(
    '/tipo-cambio',
    { schema: { querystring: Type.Object({ fecha: Fecha }) } },
    ({ usuario, query: { fecha } }) => ({
      tasas: fecha
        ? tiposCambio(db).lista(usuario.empresa_id, { donde: { fecha } })
        : tasasActuales(db, usuario.empresa_id, usuario.zona_horaria),
    }),
  );

  api.post(
    '/tipo-cambio/upsert',
    {
      config: { permiso: 'tipocambio.editar' },
      schema: {
        body: Type.Object({ moneda_orig: Codigo, moneda_dest: Codigo, tasa: Type.Number(), fecha: Fecha }),
      },
    },
    ({ usuario, body }) => {
      const { moneda_orig, moneda_dest, tasa, fecha = fechaActual() } = body;
      if (moneda_orig === moneda_dest) throw new Rechazo(400, 'Elige dos monedas distintas');
      if (tasa < 0.000001) throw new Rechazo(400, 'La tasa debe ser mayor a 0');
      const anterior = tiposCambio(db)
        .lista(usuario.empresa_id, { donde: { fecha } })
        .find((una) => una.moneda_orig === moneda_orig && una.moneda_dest === moneda_dest);
      const guardada = tiposCambio(db).guardar({
        id: anterior?.id ?? randomUUID(),
        empresa_id: usuario.empresa_id,
        moneda_orig,
        moneda_dest,
        tasa,
        fecha,
      });
      auditar(db, usuario, {
        accion: 'UPSERT_TIPO_CAMBIO',
        tabla: 'tipos_cambio',
        id_registro: guardada.id,
        datos_anteriores: anterior && { tasa: anterior.tasa },
        datos_nuevos: { moneda_orig, moneda_dest, tasa, fecha },
      });
      return { tasa: guardada };
    },
  );

  api.delete(
    '/tipo-cambio/:id',
    { config: { permiso: 'tipocambio.editar' }, schema: { params: Type.Object({ id: Type.String() }) } },
    ({ usuario, params: { id } }) => {
      if (!tiposCambio(db).borrar(usuario.empresa_id, id))
        throw new Rechazo(404, 'No encontramos ese tipo de cambio');
      auditar(db, usuario, { accion: 'DELETE_TIPO_CAMBIO', tabla: 'tipos_cambio', id_registro: id });
      return {};
    },
  );
};
