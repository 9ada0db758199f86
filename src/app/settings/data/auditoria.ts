/** Something that was done in the company, by whom, and the record before and after. */
export interface RegistroAuditoria {
  id: string;
  fecha: string;
  accion: string;
  tabla: string;
  id_registro: string;
  id_usuario_ejecutor: string;
  nombre_usuario_ejecutor?: string;
  datos_anteriores?: unknown;
  datos_nuevos?: unknown;
}
