import type { DatabaseSync } from 'node:sqlite';
import type { EtapaProyecto, Proyecto } from '../../src/app/projects/data/proyecto.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

type DeLaEtapa = 'etapa_nombre' | 'etapa_color' | 'nombre_cliente';

export interface ProyectoGuardado extends Omit<Proyecto, DeLaEtapa>, Registro {
  descripcion: string | null;
  cliente_id: string | null;
  responsable_id: string | null;
  sucursal_id: string | null;
  archivado: boolean;
  created_at: string;
}

export type EtapaGuardada = EtapaProyecto & Registro & { orden: number };

export const proyectos = (db: DatabaseSync) =>
  new Coleccion<ProyectoGuardado>(db, 'proyectos', ['sucursal_id', 'etapa_id', 'cliente_id', 'created_at']);
export const etapasProyecto = (db: DatabaseSync) =>
  new Coleccion<EtapaGuardada>(db, 'etapas_proyecto', ['orden']);
