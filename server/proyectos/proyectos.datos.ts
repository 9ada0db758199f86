/*
 * Declares how projects and their stages, tasks, log entries and files are stored, and which
 * fields of a project go out in an answer. Each collection is opened by a small function that
 * takes the database, so callers ask for it where they need it instead of sharing one object. The
 * two views serve as response schemas in the routes. The functions at the end add lines to a
 * project's log in one common form.
 */
import { randomUUID } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import type { DocumentoAdjunto } from '../../src/app/core/referencias/documento-adjunto.ts';
import type {
  EntradaBitacoraProyecto,
  EtapaProyecto,
  Proyecto,
  ProyectoDetalle,
  TareaProyecto,
} from '../../src/app/projects/data/proyecto.ts';
import type { UsuarioGuardado } from '../auth/usuarios.datos.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { vista } from '../http/vista.ts';

/**
 * Left out of the stored row because verProyectos looks them up on each read: a renamed stage or
 * customer shows in old projects too. nombre_creador is not among them; it is stored as text when
 * the project is made.
 */
type DeLaEtapa = 'etapa_nombre' | 'etapa_color' | 'nombre_cliente';

export interface ProyectoGuardado extends Omit<Proyecto, DeLaEtapa>, Registro {
  descripcion: string | null;
  cliente_id: string | null;
  responsable_id: string | null;
  sucursal_id: string | null;
  archivado: boolean;
  created_at: string;
}

interface DeProyecto extends Registro {
  proyecto_id: string;
}
export type EtapaGuardada = EtapaProyecto & Registro & { orden: number };
export type TareaGuardada = TareaProyecto & DeProyecto & { created_at: string };
export type EntradaGuardada = EntradaBitacoraProyecto & DeProyecto;
export type ArchivoProyecto = DocumentoAdjunto & DeProyecto;

/**
 * The project list filters on the first three of these fields and sorts by the last. It also
 * filters on responsable_id, but in memory after the query.
 */
export const proyectos = (db: DatabaseSync) =>
  new Coleccion<ProyectoGuardado>(db, 'proyectos', ['sucursal_id', 'etapa_id', 'cliente_id', 'created_at']);
export const etapasProyecto = (db: DatabaseSync) =>
  new Coleccion<EtapaGuardada>(db, 'etapas_proyecto', ['orden']);
/**
 * The pair matches how verProyecto reads tasks: those of one project, in order of created_at.
 */
export const tareasProyecto = (db: DatabaseSync) =>
  new Coleccion<TareaGuardada>(db, 'tareas_proyecto', [['proyecto_id', 'created_at']]);
export const bitacoraProyecto = (db: DatabaseSync) =>
  new Coleccion<EntradaGuardada>(db, 'bitacora_proyecto', [
    ['proyecto_id', 'created_at'],
    ['tipo', 'created_at'],
  ]);
export const archivosProyecto = (db: DatabaseSync) =>
  new Coleccion<ArchivoProyecto>(db, 'archivos_proyecto', [['proyecto_id', 'created_at']]);

const CAMPOS = {
  id: true,
  nombre: true,
  etapa_id: true,
  etapa_nombre: true,
  etapa_color: true,
  fecha_inicio: true,
  fecha_fin: true,
  precio_total: true,
  nombre_cliente: true,
  nombre_creador: true,
} as const;
/**
 * Both views share CAMPOS, so a field added there reaches the list and the detail alike.
 */
export const VistaProyecto = vista<Proyecto>(CAMPOS);
export const VistaDetalle = vista<ProyectoDetalle>({
  ...CAMPOS,
  descripcion: true,
  cliente_id: true,
  responsable_id: true,
  nombre_responsable: true,
  sucursal_id: true,
  tareas: true,
  bitacora: true,
  archivos: true,
  ventas: true,
  ordenes_compra: true,
  resumen_financiero: true,
});

/** Writes a line into the activity log of a project. */
export const anotarEnProyecto = (
  db: DatabaseSync,
  usuario: UsuarioGuardado,
  proyecto_id: string,
  tipo: EntradaBitacoraProyecto['tipo'],
  texto: string,
): EntradaGuardada =>
  bitacoraProyecto(db).guardar({
    id: randomUUID(),
    empresa_id: usuario.empresa_id,
    proyecto_id,
    tipo,
    texto,
    origen: 'equipo',
    autor_nombre: usuario.nombre_usuario,
    created_at: new Date().toISOString(),
  });

/**
 * Writes the log line alone; giving the sale its proyecto_id is left to the caller. The folio is
 * copied into the text.
 */
export const anotarVenta = (db: DatabaseSync, usuario: UsuarioGuardado, proyecto_id: string, folio: string) =>
  anotarEnProyecto(db, usuario, proyecto_id, 'venta_agregada', `Venta ${folio} agregada al proyecto`);
export const anotarOrden = (db: DatabaseSync, usuario: UsuarioGuardado, proyecto_id: string, folio: string) =>
  anotarEnProyecto(db, usuario, proyecto_id, 'oc_agregada', `Orden de compra ${folio} agregada al proyecto`);
