import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import type { EmpresaAgenda, SlotAgenda } from '../../src/app/projects/data/agenda-publica.ts';
import { crear } from '../auditoria/cambiar.ts';
import { gastar } from '../auth/limites.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import type { EmpresaGuardada } from '../empresa/empresa.datos.ts';
import { diaLocal, horaLocal } from '../fechas.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { eventos } from './calendario.datos.ts';
import { participa } from './calendario.rules.ts';
import { agendaDe, disponibilidadDe } from './disponibilidad/disponibilidad.datos.ts';
import { libres } from './disponibilidad/libres.ts';

/** A family books more than one appointment; nobody books fifty. */
const POR_VISITANTE = { maximo: 10, minutos: 60 };

const Empresa = Type.Object({ empresa: Type.String() });
const Colaborador = Type.Object({ empresa: Type.String(), id: Type.String() });
const Instante = Type.String({ format: 'date-time' });
const Cita = Type.Object({
  fecha_inicio: Instante,
  fecha_fin: Instante,
  contacto_nombre: Type.String({ maxLength: 200 }),
  contacto_telefono: Type.Optional(Type.String({ maxLength: 40 })),
  contacto_email: Type.Optional(Type.String({ maxLength: 254 })),
});

function empresaActiva(db: DatabaseSync, id: string): EmpresaGuardada {
  const empresa = empresas(db).porId(id);
  return existente(empresa?.activa ? empresa : undefined, 'Esta agenda no existe o no está activa.');
}

function reservables(db: DatabaseSync, empresaId: string): UsuarioGuardado[] {
  const { reservables } = agendaDe(db, empresaId);
  return usuarios(db)
    .lista(empresaId, { orden: ['nombre_usuario'] })
    .filter(({ id, enabled }) => enabled && reservables.includes(id));
}

const colaboradorDe = (db: DatabaseSync, { empresa, id }: { empresa: string; id: string }) =>
  existente(
    reservables(db, empresaActiva(db, empresa).id).find((uno) => uno.id === id),
    'Esa persona ya no recibe citas por este medio.',
  );

/** Names the next free times, so that whoever came second has somewhere to go on. */
function ocupado(siguientes: SlotAgenda[], zona: string): Rechazo {
  const horas = siguientes.slice(0, 3).map(({ inicio }) => horaLocal(inicio, zona).slice(11, 16));
  return new Rechazo(
    409,
    horas.length
      ? `Ese horario ya no está disponible. Ese día siguen libres: ${horas.join(', ')}.`
      : 'Ese horario ya no está disponible, y ese día no queda otro. Prueba otra fecha.',
  );
}

/** What anybody with a company's booking link may do, without an account. */
export const agendaPublica: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const config = { publica: true };

  api.get('/public/agenda/:empresa', { config, schema: { params: Empresa } }, ({ params }) => {
    const { nombre, nombre_comercial, logo_url, color_primario, color_secundario } = empresaActiva(
      db,
      params.empresa,
    );
    const empresa: EmpresaAgenda = {
      nombre: nombre_comercial || nombre,
      logo_url: logo_url ?? '',
      color: color_primario,
      colorSecundario: color_secundario,
    };
    return { empresa };
  });

  api.get('/public/agenda/:empresa/colaboradores', { config, schema: { params: Empresa } }, ({ params }) => ({
    colaboradores: reservables(db, empresaActiva(db, params.empresa).id).map(({ id, nombre_usuario }) => ({
      id_usuario: id,
      nombre_usuario,
    })),
  }));

  api.get(
    '/public/agenda/:empresa/colaboradores/:id/disponibilidad',
    {
      config,
      schema: { params: Colaborador, querystring: Type.Object({ fecha: Type.String({ format: 'date' }) }) },
    },
    ({ params, query }) => {
      const { id, empresa_id } = colaboradorDe(db, params);
      return { slots: libres(db, empresa_id, id, query.fecha) };
    },
  );

  api.post(
    '/public/agenda/:empresa/colaboradores/:id/citas',
    { config, schema: { params: Colaborador, body: Cita } },
    ({ params, body, ip }) => {
      const colaborador = colaboradorDe(db, params);
      const { id, empresa_id } = colaborador;
      const nombre = body.contacto_nombre.trim();
      const [telefono, correo] = [body.contacto_telefono?.trim(), body.contacto_email?.trim()];
      if (!nombre) throw new Rechazo(400, 'Escribe tu nombre');
      if (!telefono && !correo) throw new Rechazo(400, 'Deja un teléfono o correo para confirmarte la cita');

      const { zona } = disponibilidadDe(db, empresa_id);
      const [inicio, fin] = [body.fecha_inicio, body.fecha_fin].map((fecha) => new Date(fecha).toISOString());
      // The answer to an earlier press may have got lost: the appointment is his own.
      const suya = eventos(db)
        .lista(empresa_id, { donde: { tipo: 'cita', estado: 'pendiente', fecha_inicio: inicio! } })
        .some(
          (cita) =>
            participa(cita, id) &&
            cita.contacto_nombre === nombre &&
            cita.contacto_telefono === (telefono || null) &&
            cita.contacto_email === (correo || null),
        );
      if (suya) return {};
      const huecos = libres(db, empresa_id, id, diaLocal(inicio!, zona));
      if (!huecos.some((hueco) => hueco.inicio === inicio && hueco.fin === fin))
        throw ocupado(huecos.filter((hueco) => hueco.inicio > inicio!).concat(huecos), zona);
      gastar(db, `agenda:${ip}`, POR_VISITANTE, 'Ya hiciste varias citas. Espera un rato o llámanos.');

      const visitante = { ...colaborador, id: '', nombre_usuario: nombre };
      crear(visitante, 'CREATE_CITA_PUBLICA_CALENDARIO', eventos(db), {
        id: randomUUID(),
        empresa_id,
        tipo: 'cita',
        titulo: `Cita con ${nombre}`,
        fecha_inicio: inicio!,
        fecha_fin: fin!,
        todo_el_dia: false,
        estado: 'pendiente',
        contacto_nombre: nombre,
        contacto_telefono: telefono || null,
        contacto_email: correo || null,
        asistentes: [id],
        creador_id: '',
        created_at: new Date().toISOString(),
      });
      return {};
    },
  );
};
