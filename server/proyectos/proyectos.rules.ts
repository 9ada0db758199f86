/*
 * Holds the rules for projects: who may read them, which form data is accepted, and how a stored
 * row becomes what a user sees. proyectoDe and etapaDe load a record or refuse, so routes can go
 * on with a value that exists. revisar turns a form into a set of changes and throws at the first
 * field that fails; it writes nothing itself. verProyectos builds the short form, and verProyecto
 * adds the rest to it according to the user's rights.
 */
import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import type { Static } from 'typebox';
import type { Proyecto, ProyectoDetalle } from '../../src/app/projects/data/proyecto.ts';
import { tienePermiso } from '../auth/guardia.ts';
import { usuarios } from '../auth/usuarios.datos.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { clientes } from '../cliente/cliente.datos.ts';
import { clienteDe, exigirClienteLibre } from '../cliente/cliente.rules.ts';
import { esDia } from '../fechas.ts';
import { anulable } from '../http/anulable.ts';
import { sin } from '../http/elegir.ts';
import { Rechazo, existente } from '../http/rechazo.ts';
import { exigirSucursal, visible } from '../sucursal/sucursal.rules.ts';
import { finanzasDe } from './finanzas.ts';
import {
  archivosProyecto,
  bitacoraProyecto,
  etapasProyecto,
  proyectos,
  tareasProyecto,
} from './proyectos.datos.ts';
import type { EtapaGuardada, ProyectoGuardado } from './proyectos.datos.ts';

/** Any of these rights opens the board, and with it the projects. */
export const LECTORES = ['proy.ver', 'proy.crear', 'proy.editar', 'proy.mover_etapa', 'proy.archivar']
  .concat(['proy.tareas.crear', 'proy.tareas.completar', 'proy.bitacora.comentar', 'proy.archivos.ver'])
  .concat(['proy.finanzas.ver', 'proy.vincular_venta', 'proy.vincular_oc']);

/**
 * A link has three states: absent leaves it alone, null or an empty string clears it, and another
 * string sets it.
 */
const Id = Type.Optional(anulable(Type.String()));

/**
 * All fields are optional because creating and changing share this shape; revisar decides what a
 * new project cannot lack. Dates are plain text here and are checked there.
 */
export const DatosProyecto = Type.Object({
  nombre: Type.Optional(Type.String({ maxLength: 200 })),
  descripcion: Type.Optional(anulable(Type.String({ maxLength: 5000 }))),
  fecha_inicio: Type.Optional(Type.String()),
  fecha_fin: Type.Optional(anulable(Type.String())),
  precio_total: Type.Optional(anulable(Type.Number({ minimum: 0, maximum: 1e12 }))),
  cliente_id: Id,
  responsable_id: Id,
  sucursal_id: Id,
});

/**
 * A project of another company and one in a branch closed to the user get the same answer as one
 * that does not exist.
 */
export const proyectoDe = (db: DatabaseSync, usuario: UsuarioGuardado, id: string): ProyectoGuardado =>
  existente(visible(usuario, proyectos(db).de(usuario.empresa_id, id)), 'No encontramos ese proyecto.');

/**
 * Stages are looked up by company alone; no branch is checked.
 */
export const etapaDe = (db: DatabaseSync, usuario: UsuarioGuardado, id: string): EtapaGuardada =>
  existente(etapasProyecto(db).de(usuario.empresa_id, id), 'Esa etapa ya no existe.');

/** What a form may change of a project. A link that stays as it was holds, whatever became of the other record. */
export function revisar(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  datos: Static<typeof DatosProyecto>,
  anterior?: ProyectoGuardado,
): Partial<ProyectoGuardado> {
  const { empresa_id } = usuario;
  const cambios: Partial<ProyectoGuardado> = {};
  // A new project needs a name; an existing one is checked only when a name is sent. Spaces alone
  // count as empty and are refused.
  if (datos.nombre !== undefined || !anterior) {
    cambios.nombre = datos.nombre?.trim() ?? '';
    if (!cambios.nombre) throw new Rechazo(400, 'Escribe el nombre del proyecto.', { campo: 'nombre' });
  }
  // A description left blank is stored as null, and a price sent as null becomes 0.
  if (datos.descripcion !== undefined) cambios.descripcion = datos.descripcion?.trim() || null;
  if (datos.precio_total !== undefined) cambios.precio_total = datos.precio_total ?? 0;
  for (const campo of ['fecha_inicio', 'fecha_fin'] as const) {
    if (datos[campo] === undefined) continue;
    // Keeps the day of a full timestamp: "2026-03-01T10:00:00Z" becomes "2026-03-01".
    const dia = datos[campo]?.slice(0, 10) || null;
    // An empty end date is allowed and clears it, while an empty start date is refused. A day that
    // is given must be real, so 2026-02-31 fails for both.
    if (dia ? !esDia(dia) : campo === 'fecha_inicio')
      throw new Rechazo(400, 'Esa fecha no es válida.', { campo });
    Object.assign(cambios, { [campo]: dia });
  }
  // Compares the dates as they will stand after the change, so sending only one of them is checked
  // against the stored other. Both are year-month-day text, which sorts in date order; ending on
  // the day it starts is allowed.
  const { fecha_inicio = '', fecha_fin } = { ...anterior, ...cambios };
  if (fecha_fin && fecha_fin < fecha_inicio)
    throw new Rechazo(400, 'El proyecto no puede terminar antes de empezar.', { campo: 'fecha_fin' });

  const enlazar = (campo: 'cliente_id' | 'responsable_id' | 'sucursal_id', exigir: (id: string) => void) => {
    const id = datos[campo];
    if (id === undefined) return;
    // The check signals refusal by throwing, so cambios receives the link only after it has
    // passed. Clearing a link needs no check.
    if (id && id !== anterior?.[campo]) exigir(id);
    cambios[campo] = id || null;
  };
  // A customer who is blocked can't be newly linked, but one blocked after linking does not stop
  // later edits of the project.
  enlazar('cliente_id', (id) => exigirClienteLibre(clienteDe(db, usuario, id)));
  enlazar('responsable_id', (id) =>
    existente(usuarios(db).de(empresa_id, id), 'No encontramos a esa persona.'),
  );
  enlazar('sucursal_id', (id) => exigirSucursal(db, usuario, id));
  return cambios;
}

/**
 * The position gives orden, and the last value marks a final stage. The demo projects refer to
 * these rows by position, so a new order here would move them to other stages.
 */
const PRIMERAS = [
  ['Por iniciar', '#64748b', false],
  ['En proceso', '#4482c9', false],
  ['En revisión', '#d97706', false],
  ['Completado', '#0b7a55', true],
  ['Cancelado', '#c42b2b', true],
] as const;

/** Gives a company its first stages; one that has any keeps them. */
export function sembrarEtapas(
  db: DatabaseSync,
  empresa_id: string,
  idDe: (n: number) => string = () => randomUUID(),
): void {
  // Makes a repeated call harmless: with one stage or more in place, nothing is added.
  if (etapasProyecto(db).contar(empresa_id)) return;
  for (const [orden, [nombre, color, es_estado_final]] of PRIMERAS.entries())
    etapasProyecto(db).guardar({ id: idDe(orden + 1), empresa_id, nombre, color, es_estado_final, orden });
}

/** Projects as lists show them. */
export function verProyectos(db: DatabaseSync, empresa_id: string, lista: ProyectoGuardado[]): Proyecto[] {
  // Read once for the whole list, so the stages are not queried again for each project; customers
  // are looked up one by one.
  const etapas = new Map(
    etapasProyecto(db)
      .lista(empresa_id)
      .map((etapa) => [etapa.id, etapa]),
  );
  // Fields are named one at a time, so a new stored field stays out of lists until it is added
  // here. A project whose stage is gone still shows, with an empty name and a grey colour.
  return lista.map((uno) => ({
    id: uno.id,
    nombre: uno.nombre,
    fecha_inicio: uno.fecha_inicio,
    fecha_fin: uno.fecha_fin,
    precio_total: uno.precio_total,
    nombre_creador: uno.nombre_creador,
    etapa_id: uno.etapa_id,
    etapa_nombre: etapas.get(uno.etapa_id)?.nombre ?? '',
    etapa_color: etapas.get(uno.etapa_id)?.color ?? '#94a3b8',
    nombre_cliente: (uno.cliente_id && clientes(db).de(empresa_id, uno.cliente_id)?.nombre) || null,
  }));
}

/** A project with all that this user may see of it. */
export function verProyecto(
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  uno: ProyectoGuardado,
): ProyectoDetalle {
  const { empresa_id } = usuario;
  const donde = { proyecto_id: uno.id };
  // Newest first for the log and the files; tasks below run oldest first.
  const nuevas = { donde, orden: ['-created_at'] };
  const conArchivos = tienePermiso(usuario, 'proy.archivos.ver');
  // Without this right the lists are empty and resumen_financiero is absent, not zero, so a reader
  // can tell "not shown" from "nothing sold".
  const finanzas = tienePermiso(usuario, 'proy.finanzas.ver')
    ? finanzasDe(db, usuario, uno)
    : { ventas: [], ordenes_compra: [] };
  // Starts from the short form, so a project looks the same in lists and in detail. Company and
  // project ids are stripped from the tasks, log entries and files before they leave.
  return {
    ...verProyectos(db, empresa_id, [uno])[0]!,
    descripcion: uno.descripcion,
    cliente_id: uno.cliente_id,
    responsable_id: uno.responsable_id,
    nombre_responsable:
      (uno.responsable_id && usuarios(db).de(empresa_id, uno.responsable_id)?.nombre_usuario) || null,
    sucursal_id: uno.sucursal_id,
    tareas: tareasProyecto(db)
      .lista(empresa_id, { donde, orden: ['created_at'] })
      .map((tarea) => sin(tarea, 'empresa_id', 'proyecto_id', 'created_at')),
    bitacora: bitacoraProyecto(db)
      .lista(empresa_id, nuevas)
      .map((entrada) => sin(entrada, 'empresa_id', 'proyecto_id')),
    archivos: conArchivos
      ? archivosProyecto(db)
          .lista(empresa_id, nuevas)
          .map((archivo) => sin(archivo, 'empresa_id', 'proyecto_id'))
      : [],
    ...finanzas,
  };
}
