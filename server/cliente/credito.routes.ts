import Type from 'typebox';
import { PLAZOS_PAGO } from '../../src/app/customers/data/cliente.ts';
import type { PlazoPago } from '../../src/app/customers/data/cliente.ts';
import { cambiar } from '../auditoria/cambiar.ts';
import { exigirPermiso } from '../auth/guardia.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { saldosDe } from '../cuentas-por-cobrar/cuentas.datos.ts';
import { anulable } from '../http/anulable.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { clientes } from './cliente.datos.ts';
import type { ClienteGuardado } from './cliente.datos.ts';
import { clienteDe } from './cliente.rules.ts';
import { agregarCondicion, cambiarCondicion, exigirLimite } from './credito.ts';
import { LECTORES, NuevaCondicion } from './esquemas.ts';

const Id = Type.Object({ id: Type.String() });
const IdCondicion = Type.Object({ id: Type.String(), condicion_id: Type.String() });
const PlazoONulo = Type.Unsafe<PlazoPago | null>({ enum: [...PLAZOS_PAGO, null] });

/** On what terms a customer may buy. */
export const creditoCliente: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const config = { permiso: LECTORES };

  const guardar = (
    usuario: UsuarioGuardado,
    accion: string,
    cliente: ClienteGuardado,
    cambios: Partial<ClienteGuardado>,
  ) => ({ condiciones: cambiar(usuario, accion, clientes(db), cliente, cambios).condiciones });

  api.get('/cliente/:id/credito', { config, schema: { params: Id } }, ({ usuario, params }) => ({
    condiciones: clienteDe(db, usuario, params.id).condiciones,
  }));

  api.post(
    '/cliente/:id/credito',
    {
      config: { permiso: 'cli.credito.agregar' },
      schema: {
        params: Id,
        body: NuevaCondicion,
      },
    },
    ({ usuario, params, body }) => {
      const cliente = clienteDe(db, usuario, params.id);
      return guardar(usuario, 'ADD_CONDICION_CREDITO', cliente, agregarCondicion(cliente, body));
    },
  );

  api.patch(
    '/cliente/:id/credito/:condicion_id',
    {
      // Pausing belongs to giving credit, too.
      config: { permiso: ['cli.credito.editar', 'cli.credito.agregar'] },
      schema: {
        params: IdCondicion,
        body: Type.Object({
          tipo: Type.Optional(Type.Union([Type.Literal('vigente'), Type.Literal('suspendido')])),
          plazo_pago: Type.Optional(PlazoONulo),
        }),
      },
    },
    ({ usuario, params, body: { tipo, plazo_pago } }) => {
      if (plazo_pago !== undefined) exigirPermiso(usuario, 'cli.credito.editar');
      const cliente = clienteDe(db, usuario, params.id);
      const cambiado = cambiarCondicion(cliente, params.condicion_id, {
        ...(tipo && { tipo }),
        ...(plazo_pago !== undefined && { plazo_pago }),
      });
      return guardar(usuario, 'UPDATE_CONDICION_CREDITO', cliente, cambiado);
    },
  );

  api.patch(
    '/cliente/:id/credito/:condicion_id/limite',
    {
      config: { permiso: 'cli.credito.limite' },
      schema: {
        params: IdCondicion,
        body: Type.Object({ limite_credito: Type.Optional(anulable(Type.Number())) }),
      },
    },
    ({ usuario, params, body }) => {
      const limite_credito = exigirLimite(body.limite_credito);
      const cliente = clienteDe(db, usuario, params.id);
      const cambiado = cambiarCondicion(cliente, params.condicion_id, { limite_credito });
      return guardar(usuario, 'UPDATE_LIMITE_CREDITO', cliente, cambiado);
    },
  );

  api.delete(
    '/cliente/:id/credito/:condicion_id',
    { config: { permiso: 'cli.credito.eliminar' }, schema: { params: IdCondicion } },
    ({ usuario, params: { id, condicion_id } }) => {
      const cliente = clienteDe(db, usuario, id);
      const condicion = existente(
        cliente.condiciones.find((una) => una.id === condicion_id),
        'No encontramos esa condición de crédito.',
      );
      if (condicion.tipo === 'contado') throw new Rechazo(409, 'La condición de contado no se puede quitar.');
      const saldo = saldosDe(db, cliente, '').find((una) => una.condicion_id === condicion_id);
      if (saldo?.saldo_pendiente) throw new Rechazo(409, 'Este crédito todavía tiene saldo pendiente.');
      const condiciones = cliente.condiciones.filter((una) => una !== condicion);
      return guardar(usuario, 'DELETE_CONDICION_CREDITO', cliente, { condiciones });
    },
  );
};
