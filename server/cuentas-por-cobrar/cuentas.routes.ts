/*
 * Gives HTTP access to what customers owe and to the payments they make. Lookups stay within the
 * user's company, and the account and report routes also pass accounts through `visible`, which
 * limits them by branch. Balances and payment rules are worked out in the data and rules modules;
 * the handlers here mostly check access and shape the reply. Taking a payment is the one route
 * that changes an account, and it leaves an audit entry.
 */
import Type from 'typebox';
import type { AbonoReporte } from '../../src/app/sales/data/cuenta-por-cobrar.ts';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { tienePermiso } from '../auth/guardia.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import { diaLocal, entreDias } from '../fechas.ts';
import { sin } from '../http/elegir.ts';
import { existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { sucursales } from '../sucursal/sucursal.datos.ts';
import { visible } from '../sucursal/sucursal.rules.ts';
import { abonos, cuentas, idCuenta, saldosDe } from './cuentas.datos.ts';
import { abonar, reporte } from './cuentas.rules.ts';

/**
 * The literal matches documento_tipo in the stored accounts; another kind fails validation before
 * the handler runs.
 */
const Documento = Type.Object({ tipo: Type.Literal('venta'), id: Type.String() });
const Fecha = Type.Optional(Type.String({ format: 'date' }));

export const cuentasPorCobrar: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;

  // An account that does not exist and one that the user may not see end in the same message.
  const cuentaDe = (usuario: UsuarioGuardado, { tipo, id }: { tipo: string; id: string }) =>
    existente(
      visible(usuario, cuentas(db).de(usuario.empresa_id, idCuenta(tipo, id))),
      'Ese documento no tiene una cuenta por cobrar.',
    );

  api.get(
    '/cuentas-por-cobrar/cliente/:id/saldo',
    {
      config: { permiso: ['cxc.ver', 'cli.ver', 'ventas.crear', 'cot.crear', 'cot.ver'] },
      schema: { params: Type.Object({ id: Type.String() }) },
    },
    ({ usuario, params }) => {
      const cliente = existente(
        clientes(db).de(usuario.empresa_id, params.id),
        'No encontramos ese cliente.',
      );
      // Whether a debt is overdue depends on the day, and near midnight the user's day can differ
      // from the server's.
      return { saldos: saldosDe(db, cliente, diaLocal(new Date(), usuario.zona_horaria)) };
    },
  );

  api.get('/cuentas-por-cobrar/reporte', { config: { permiso: ['cxc.ver', 'rep.cxc'] } }, ({ usuario }) =>
    reporte(db, usuario, diaLocal(new Date(), usuario.zona_horaria)),
  );

  api.get(
    '/cuentas-por-cobrar/reporte/abonos',
    {
      config: { permiso: ['cxc.ver', 'rep.cxc'] },
      schema: {
        querystring: Type.Object({
          fecha_inicio: Fecha,
          fecha_fin: Fecha,
          sucursal_id: Type.Optional(Type.String()),
        }),
      },
    },
    ({ usuario, query }) => {
      const { empresa_id } = usuario;
      const veTodo = tienePermiso(usuario, 'rep.ver_todo');
      // Names and accounts are loaded once into maps, so the loop below needs no query for each
      // payment.
      const nombreCliente = new Map(
        clientes(db)
          .lista(empresa_id)
          .map(({ id, nombre }) => [id, nombre]),
      );
      const nombreSucursal = new Map(
        sucursales(db)
          .lista(empresa_id)
          .map(({ id, nombre }) => [id, nombre]),
      );
      // Settled accounts are loaded too, because a payment in the period may belong to a debt that
      // is closed by now.
      const porId = new Map(
        cuentas(db)
          .lista(empresa_id)
          .map((cuenta) => [cuenta.id, cuenta]),
      );
      // created_at holds instants in UTC while the query gives days, so the user's time zone goes
      // along to place their limits.
      const periodo = entreDias(query.fecha_inicio, query.fecha_fin, usuario.zona_horaria);
      const filas = abonos(db)
        .lista(empresa_id, { entre: { created_at: periodo }, orden: ['-created_at'] })
        .flatMap((abono): AbonoReporte[] => {
          // A payment whose account is not found or not visible drops out. The branch filter goes
          // by the account's branch, as the payment stores none.
          const cuenta = visible(usuario, porId.get(abono.cuenta_id));
          if (!cuenta || (query.sucursal_id && cuenta.sucursal_id !== query.sucursal_id)) return [];
          // Without 'rep.ver_todo' the user sees only the payments that he took himself, even in
          // branches open to him.
          if (!veTodo && abono.usuario_id !== usuario.id) return [];
          return [
            {
              id: abono.id,
              created_at: abono.created_at,
              cliente_nombre: nombreCliente.get(cuenta.cliente_id) ?? '',
              venta_folio: cuenta.venta_folio,
              documento_id: cuenta.documento_id,
              sucursal_nombre: nombreSucursal.get(cuenta.sucursal_id) ?? null,
              monto: abono.monto,
              moneda: cuenta.moneda,
              forma_pago_sat: abono.forma_pago_sat,
              usuario_nombre: abono.usuario_nombre,
              notas: abono.notas ?? null,
            },
          ];
        });
      return { abonos: filas };
    },
  );

  // '/cuentas-por-cobrar/reporte/abonos' would fit this pattern too, but Fastify prefers a fixed
  // path to one with parameters, whatever the order in which they are declared.
  api.get(
    '/cuentas-por-cobrar/:tipo/:id',
    { config: { permiso: ['cxc.ver', 'cxc.abonar', 'ventas.ver'] }, schema: { params: Documento } },
    ({ usuario, params }) => {
      const cuenta = cuentaDe(usuario, params);
      const { moneda, saldo_pendiente, plazo_pago, fecha_vencimiento } = cuenta;
      const suyos = abonos(db).lista(usuario.empresa_id, { donde: { cuenta_id: cuenta.id } });
      // Only these four fields of the account go out, and the payments lose their company, account
      // and user ids; usuario_nombre still tells who took each one.
      return {
        cuenta: { moneda, saldo_pendiente, plazo_pago, fecha_vencimiento },
        abonos: suyos.map((abono) => sin(abono, 'empresa_id', 'cuenta_id', 'usuario_id')),
      };
    },
  );

  // The schema checks only the types of monto and forma_pago_sat. abonar compares the amount with
  // the balance and looks the payment form up in the catalogue.
  api.post(
    '/cuentas-por-cobrar/:tipo/:id/abonos',
    {
      config: { permiso: 'cxc.abonar' },
      schema: {
        params: Documento,
        body: Type.Object({
          monto: Type.Number(),
          forma_pago_sat: Type.String(),
          notas: Type.Optional(Type.String({ maxLength: 1000 })),
        }),
      },
    },
    ({ usuario, params, body }) => {
      const cuenta = cuentaDe(usuario, params);
      const abono = abonar(db, usuario, cuenta, body);
      // Comes after abonar, which throws on a refused payment, so only accepted ones are logged.
      // The amount is the one booked, which can be a cent less than the one sent.
      auditar(db, usuario, {
        accion: 'REGISTRAR_ABONO_CXC',
        tabla: 'cuentas_por_cobrar',
        id_registro: cuenta.id,
        datos_nuevos: { folio: cuenta.venta_folio, monto: abono.monto },
      });
      return { abono: sin(abono, 'empresa_id', 'cuenta_id', 'usuario_id') };
    },
  );
};
