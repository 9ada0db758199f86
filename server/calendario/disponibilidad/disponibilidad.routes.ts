/*
 * Serves the settings from which bookable times are worked out: the week's opening hours, blocks,
 * the length of an appointment and the people customers may book. Every route asks for the same
 * permission and works on the signed-in user's company. Hours and bookable people share one record
 * per company, so both writes start from agendaDe, which stands in with an empty record until one
 * is stored, and each replaces only its own list. The length is kept on the company's own record
 * instead.
 */
import { randomUUID } from 'node:crypto';
import Type from 'typebox';
import { auditar } from '../../auditoria/auditoria.datos.ts';
import { cambiar, crear, eliminar } from '../../auditoria/cambiar.ts';
import { usuarios } from '../../auth/usuarios.datos.ts';
import { empresas } from '../../empresa/empresa.datos.ts';
import { anulable } from '../../http/anulable.ts';
import { sin } from '../../http/elegir.ts';
import { Rechazo, existente } from '../../http/rechazo.ts';
import { conEsquemas } from '../../http/recurso.ts';
import type { Recurso } from '../../http/recurso.ts';
import { agendaDe, agendas, bloqueosAgenda } from './disponibilidad.datos.ts';
import { revisarHorario } from './huecos.ts';

/**
 * The empty string passes as well; revisarHorario then refuses it with a message that names the
 * day. The latest hour is 23:59, as 24:00 does not match.
 */
const Hora = Type.String({ pattern: '^(([01]\\d|2[0-3]):[0-5]\\d)?$' });
/**
 * Fixed width, largest unit first and no zone: that is what lets two of these be compared as plain
 * text.
 */
const FechaHora = Type.String({ pattern: '^\\d{4}-\\d{2}-\\d{2}T\\d{2}:\\d{2}$' });

/**
 * Days count from 0 for Sunday, as getUTCDay does in huecosLibres.
 */
const Franja = Type.Object({
  dia_semana: Type.Integer({ minimum: 0, maximum: 6 }),
  hora_inicio: Hora,
  hora_fin: Hora,
  activo: Type.Boolean(),
});
const NuevoBloqueo = Type.Object({
  fecha_inicio: FechaHora,
  fecha_fin: FechaHora,
  motivo: Type.Optional(Type.String({ maxLength: 300 })),
});
const Id = Type.Object({ id: Type.String() });

const MINUTOS = { minimo: 5, maximo: 480 };

export const disponibilidad: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const config = { permiso: 'calendario.disponibilidad.gestionar' };

  api.get('/calendario/disponibilidad/horario', { config }, ({ usuario }) => ({
    horario: agendaDe(db, usuario.empresa_id).franjas,
  }));

  api.put(
    '/calendario/disponibilidad/horario',
    { config, schema: { body: Type.Object({ franjas: Type.Array(Franja, { maxItems: 200 }) }) } },
    ({ usuario, body }) => {
      // The list replaces the whole week: a slot left out of the body is gone, and an empty list
      // leaves no opening hours.
      const franjas = revisarHorario(body.franjas);
      cambiar(usuario, 'UPDATE_HORARIO_SUCURSAL', agendas(db), agendaDe(db, usuario.empresa_id), { franjas });
      return { horario: franjas };
    },
  );

  api.get('/calendario/disponibilidad/bloqueos', { config }, ({ usuario }) => ({
    bloqueos: bloqueosAgenda(db)
      .lista(usuario.empresa_id, { orden: ['fecha_inicio'] })
      .map((bloqueo) => sin(bloqueo, 'empresa_id')),
  }));

  api.post(
    '/calendario/disponibilidad/bloqueos',
    { config, schema: { body: NuevoBloqueo } },
    ({ usuario, body: { fecha_inicio, fecha_fin, motivo } }) => {
      // Equal times are refused too, so a stored block has some length.
      if (fecha_fin <= fecha_inicio) throw new Rechazo(400, 'El bloqueo debe terminar después de empezar.');
      // An empty motivo is left out of the record just like an absent one, since spreading '' adds
      // nothing.
      const bloqueo = crear(usuario, 'CREATE_BLOQUEO_SUCURSAL', bloqueosAgenda(db), {
        id: randomUUID(),
        empresa_id: usuario.empresa_id,
        fecha_inicio,
        fecha_fin,
        ...(motivo && { motivo }),
      });
      return { bloqueo: sin(bloqueo, 'empresa_id') };
    },
  );

  api.delete(
    '/calendario/disponibilidad/bloqueos/:id',
    { config, schema: { params: Id } },
    ({ usuario, params: { id } }) => {
      // The id is looked up within the user's company, so another company's block answers as one
      // that does not exist.
      const bloqueo = existente(bloqueosAgenda(db).de(usuario.empresa_id, id), 'Ese bloqueo ya no existe.');
      eliminar(usuario, 'DELETE_BLOQUEO_SUCURSAL', bloqueosAgenda(db), bloqueo);
      return {};
    },
  );

  api.put(
    '/calendario/disponibilidad/duracion-cita',
    { config, schema: { body: Type.Object({ minutos: anulable(Type.Number()) }) } },
    ({ usuario, body }) => {
      // A null becomes 0, which is below the minimum, so an emptied field gets the same refusal as
      // 4 or 37.5.
      const minutos = body.minutos ?? 0;
      if (!Number.isInteger(minutos) || minutos < MINUTOS.minimo || minutos > MINUTOS.maximo)
        throw new Rechazo(
          400,
          `Una cita dura de ${MINUTOS.minimo} a ${MINUTOS.maximo} minutos, sin fracciones.`,
        );
      const empresa = existente(empresas(db).porId(usuario.empresa_id));
      cambiar(usuario, 'UPDATE_DURACION_CITA_SUCURSAL', empresas(db), empresa, {
        duracion_cita_minutos: minutos,
      });
      return { duracion_cita_minutos: minutos };
    },
  );

  api.get('/calendario/disponibilidad/colaboradores', { config }, ({ usuario }) => {
    // The list starts from the enabled users and not from reservables, so people who are not
    // bookable appear too, with the mark off.
    const { reservables } = agendaDe(db, usuario.empresa_id);
    return {
      colaboradores: usuarios(db)
        .lista(usuario.empresa_id)
        .filter(({ enabled }) => enabled)
        .map(({ id, nombre_usuario }) => ({
          id_usuario: id,
          nombre_usuario,
          disponible_reserva_publica: reservables.includes(id),
        })),
    };
  });

  api.put(
    '/calendario/disponibilidad/colaboradores/:id',
    {
      config,
      schema: { params: Id, body: Type.Object({ disponible_reserva_publica: Type.Boolean() }) },
    },
    ({ usuario, params: { id }, body: { disponible_reserva_publica } }) => {
      existente(usuarios(db).de(usuario.empresa_id, id), 'No encontramos a esa persona.');
      const agenda = agendaDe(db, usuario.empresa_id);
      // Taking the id out before adding it back keeps it from being listed twice, however often
      // the same person is turned on.
      const reservables = agenda.reservables.filter((otro) => otro !== id);
      if (disponible_reserva_publica) reservables.push(id);
      // The whole record is stored, so the spread is what carries the opening hours over.
      agendas(db).guardar({ ...agenda, reservables });
      auditar(db, usuario, {
        accion: 'UPDATE_COLABORADOR_RESERVABLE',
        tabla: 'name_usuario',
        id_registro: id,
        datos_nuevos: { disponible_reserva_publica },
      });
      return { disponible_reserva_publica };
    },
  );
};
