export interface EmpresaAgenda {
  nombre: string;
  logo_url?: string | null;
  color?: string | null;
  colorSecundario?: string | null;
}

export interface ColaboradorAgenda {
  id_usuario: string;
  nombre_usuario: string;
}

/** A free time; both ends are sent back as they came. */
export interface SlotAgenda {
  inicio: string;
  fin: string;
}

export interface CitaPublica {
  fecha_inicio: string;
  fecha_fin: string;
  contacto_nombre: string;
  contacto_telefono?: string;
  contacto_email?: string;
}
