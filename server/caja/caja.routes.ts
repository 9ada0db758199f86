import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { redondearCentavos } from '../../src/app/core/ui/monto.ts';
import { auditar } from '../auditoria/auditoria.datos.ts';
import { tienePermiso } from '../auth/guardia.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { entreDias } from '../fechas.ts';
import { anulable } from '../http/anulable.ts';
import { sin } from '../http/elegir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import type { SucursalGuardada } from '../sucursal/sucursal.datos.ts';
import { exigirSucursal, sucursalesDe } from '../sucursal/sucursal.rules.ts';
import { avisarCierre } from './aviso-cierre.ts';
import { retiros, turnos } from './caja.datos.ts';
import type { TurnoGuardado } from './caja.datos.ts';
import { efectivoEsperado, turnoAbierto, verTurno } from './caja.rules.ts';

const Id = Type.Object({ id: Type.String() });
const Monto = Type.Optional(anulable(Type.Number({ maximum: 1e12 })));
/** Whoever has anything to do with the drawer sees what was taken out of it. */
const DE_CAJA = {
  permiso: ['caja.ver', 'caja.abrir', 'caja.cerrar', 'caja.retiro', 'caja.diferencia.ver', 'rep.cierre'],
};
const Texto = Type.Optional(anulable(Type.String({ maxLength: 1000 })));

/** An emptied amount field arrives as null: counting nothing and counting 0 are not the same. */
function exigirMonto(monto: number | null | undefined, mensaje: string): number {
  if (typeof monto !== 'number' || monto < 0) throw new Rechazo(400, mensaje);
  return redondearCentavos(monto);
}

/** A closed shift as this user may see it: what was expected, and so the difference, is not for every cashier. */
function verCierre(usuario: UsuarioGuardado, turno: TurnoGuardado, sucursal: SucursalGuardada) {
  const vista = verTurno(turno, sucursal);
  return tienePermiso(usuario, 'caja.diferencia.ver')
    ? vista
    : { ...vista, monto_esperado: null, diferencia: null };
}

export const caja: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;

  const anotar = (usuario: UsuarioGuardado, accion: string, { id }: { id: string }, datos_nuevos: object) =>
    auditar(db, usuario, { accion, tabla: 'turnos_caja', id_registro: id, datos_nuevos });

  function turnoDe(usuario: UsuarioGuardado, id: string) {
    const turno = existente(turnos(db).de(usuario.empresa_id, id), 'No encontramos ese turno de caja.');
    return { turno, sucursal: exigirSucursal(db, usuario, turno.sucursal_id) };
  }

  api.get(
    '/caja/activo',
    { schema: { querystring: Type.Object({ sucursal_id: Type.String() }) } },
    ({ usuario, query }) => {
      const sucursal = exigirSucursal(db, usuario, query.sucursal_id);
      const turno = turnoAbierto(db, sucursal);
      return { turno: turno ? verTurno(turno, sucursal) : null };
    },
  );

  api.get('/caja/mis-sucursales-con-turno', ({ usuario }) => ({
    sucursales: sucursalesDe(db, usuario)
      .filter((sucursal) => turnoAbierto(db, sucursal))
      .map(({ id, nombre }) => ({ id, nombre })),
  }));

  api.get(
    '/caja/turnos/:id',
    {
      config: { permiso: ['caja.ver', 'rep.cierre'] },
      schema: {
        params: Id,
        querystring: Type.Object({
          estado: Type.Optional(Type.String()),
          usuario_id: Type.Optional(Type.String()),
          fecha_inicio: Type.Optional(Type.String({ format: 'date' })),
          fecha_fin: Type.Optional(Type.String({ format: 'date' })),
        }),
      },
    },
    ({ usuario, params, query }) => {
      const sucursal = exigirSucursal(db, usuario, params.id);
      const { estado, usuario_id, fecha_inicio, fecha_fin } = query;
      return {
        turnos: turnos(db)
          .lista(usuario.empresa_id, {
            donde: { sucursal_id: sucursal.id, ...(estado && { estado }) },
            entre: { fecha_apertura: entreDias(fecha_inicio, fecha_fin, sucursal.timezone) },
            orden: ['-fecha_apertura'],
          })
          .filter((turno) => !usuario_id || turno.usuario_id === usuario_id)
          .map((turno) => verCierre(usuario, turno, sucursal)),
      };
    },
  );

  api.post(
    '/caja/abrir',
    {
      config: { permiso: 'caja.abrir' },
      schema: { body: Type.Object({ sucursal_id: Type.String(), monto_apertura: Monto, notas: Texto }) },
    },
    ({ usuario, body }) => {
      const sucursal = exigirSucursal(db, usuario, body.sucursal_id);
      const monto_apertura = exigirMonto(body.monto_apertura, 'Escribe el fondo inicial: 0 o más.');
      const abierto = turnoAbierto(db, sucursal);
      if (abierto) {
        const { es_de_hoy } = verTurno(abierto, sucursal);
        const mensaje = es_de_hoy
          ? 'Esta sucursal ya tiene un turno abierto.'
          : 'Esta sucursal tiene un turno abierto de un día anterior. Ciérralo antes de abrir otro.';
        throw new Rechazo(409, mensaje, { turno_id: abierto.id });
      }
      const turno = turnos(db).guardar({
        id: randomUUID(),
        empresa_id: usuario.empresa_id,
        sucursal_id: sucursal.id,
        estado: 'abierto',
        fecha_apertura: new Date().toISOString(),
        fecha_cierre: null,
        monto_apertura,
        monto_cierre: null,
        monto_esperado: null,
        diferencia: null,
        notas: body.notas || null,
        notas_cierre: null,
        nombre_usuario: usuario.nombre_usuario,
        usuario_id: usuario.id,
      });
      const datos_nuevos = { sucursal: sucursal.nombre, monto_apertura };
      anotar(usuario, 'ABRIR_TURNO', turno, datos_nuevos);
      return { turno: verTurno(turno, sucursal) };
    },
  );

  api.patch(
    '/caja/:id/cerrar',
    {
      config: { permiso: 'caja.cerrar' },
      schema: { params: Id, body: Type.Object({ monto_cierre: Monto, notas: Texto }) },
    },
    ({ usuario, params, body }) => {
      const monto_cierre = exigirMonto(body.monto_cierre, 'Escribe el efectivo contado: 0 o más.');
      const { turno, sucursal } = turnoDe(usuario, params.id);
      if (turno.estado !== 'abierto') throw new Rechazo(409, 'Este turno ya está cerrado.');
      const monto_esperado = efectivoEsperado(db, turno);
      const cerrado = turnos(db).guardar({
        ...turno,
        estado: 'cerrado',
        fecha_cierre: new Date().toISOString(),
        monto_cierre,
        monto_esperado,
        diferencia: redondearCentavos(monto_cierre - monto_esperado),
        notas_cierre: body.notas || null,
      });
      const { diferencia } = cerrado;
      anotar(usuario, 'CERRAR_TURNO', turno, { monto_cierre, monto_esperado, diferencia });
      avisarCierre(app, usuario.nombre_usuario, cerrado, sucursal);
      return { turno: verCierre(usuario, cerrado, sucursal) };
    },
  );

  api.get('/caja/:id/retiros', { config: DE_CAJA, schema: { params: Id } }, ({ usuario, params }) => {
    const { turno } = turnoDe(usuario, params.id);
    const suyos = retiros(db).lista(usuario.empresa_id, { donde: { turno_id: turno.id } });
    return { retiros: suyos.map((retiro) => sin(retiro, 'empresa_id', 'turno_id')) };
  });

  api.post(
    '/caja/:id/retiros',
    {
      config: { permiso: 'caja.retiro' },
      schema: { params: Id, body: Type.Object({ monto: Monto, motivo: Texto }) },
    },
    ({ usuario, params, body }) => {
      const monto = exigirMonto(body.monto, 'Escribe cuánto vas a retirar.');
      if (monto === 0) throw new Rechazo(400, 'El retiro debe ser mayor a 0.');
      const { turno } = turnoDe(usuario, params.id);
      if (turno.estado !== 'abierto') throw new Rechazo(409, 'Este turno ya está cerrado.');
      if (monto > efectivoEsperado(db, turno)) {
        throw new Rechazo(409, 'El retiro es mayor que el efectivo registrado en la caja.');
      }
      const retiro = retiros(db).guardar({
        id: randomUUID(),
        empresa_id: usuario.empresa_id,
        turno_id: turno.id,
        monto,
        motivo: body.motivo || null,
        created_at: new Date().toISOString(),
        nombre_usuario: usuario.nombre_usuario,
      });
      anotar(usuario, 'RETIRAR_CAJA', turno, { monto, motivo: retiro.motivo });
      return { retiro: sin(retiro, 'empresa_id', 'turno_id') };
    },
  );
};
