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
