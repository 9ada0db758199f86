import type { DatabaseSync } from 'node:sqlite';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

/** What links a company to the marketplace: its own app there, and its account. The record's id is the company's. */
export interface ConexionMercadoLibre extends Registro {
  client_id?: string;
  /** Sealed. */
  client_secret?: string;
  cuenta?: { estado: 'activo'; nickname: string; ml_user_id: string };
}

export const conexionesMercadoLibre = (db: DatabaseSync) =>
  new Coleccion<ConexionMercadoLibre>(db, 'mercado_libre');

/** A way to the marketplace's consent page that somebody has begun; its id is known to his browser alone. */
export interface VisitaMercadoLibre extends Registro {
  id_usuario: string;
  expira: number;
}

export const visitasMercadoLibre = (db: DatabaseSync) =>
  new Coleccion<VisitaMercadoLibre>(db, 'mercado_libre_visitas', ['expira']);
