/** A file attached to a project, a product or a patient. */
export interface DocumentoAdjunto {
  id: string;
  nombre: string;
  /** Without it there is nothing to download. */
  url?: string;
  categoria: CategoriaAdjunto;
  visible_cliente?: boolean;
  visible_publico?: boolean;
  created_at: string;
  tamano_bytes: number;
}

export type CategoriaAdjunto = 'imagen' | 'documento';

const MIB = 1024 * 1024;
/** The heaviest file of each category that may be attached, in bytes. */
export const PESO_MAXIMO: Record<CategoriaAdjunto, number> = { imagen: 5 * MIB, documento: 10 * MIB };

export const categoriaDe = (archivo: File): CategoriaAdjunto =>
  archivo.type.startsWith('image/') ? 'imagen' : 'documento';
