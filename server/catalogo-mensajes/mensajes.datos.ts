import type { DatabaseSync } from 'node:sqlite';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';

/** What a shopper wrote from the online catalogue. */
export interface MensajeCatalogo extends Registro {
  inventario_id?: string;
  cliente_id?: string;
  cliente_nombre: string;
  tipo: 'comentario' | 'pregunta' | 'queja';
  mensaje: string;
  created_at: string;
  leido: boolean;
}

export const mensajesCatalogo = (db: DatabaseSync) =>
  new Coleccion<MensajeCatalogo>(db, 'mensajes_catalogo', ['leido', 'created_at']);
