import type { DocumentoAdjunto } from '../../core/referencias/documento-adjunto.ts';

/** A project; dates are "yyyy-MM-dd" and amounts Mexican pesos. */
export interface Proyecto {
  id: string;
  nombre: string;
  etapa_id: string;
  etapa_nombre: string;
  /** "#" and six hexadecimal digits. */
  etapa_color: string;
  fecha_inicio: string;
  fecha_fin: string | null;
  /** Agreed price; 0 means none. */
  precio_total: number;
  nombre_cliente: string | null;
  nombre_creador: string | null;
}

/** What only the answer for one project carries. Activity and files come newest first. */
export interface ProyectoDetalle extends Proyecto {
  descripcion: string | null;
  cliente_id: string | null;
  responsable_id: string | null;
  nombre_responsable: string | null;
  sucursal_id: string | null;
  tareas: TareaProyecto[];
  bitacora: EntradaBitacoraProyecto[];
  archivos: DocumentoAdjunto[];
  ventas: VentaDeProyecto[];
  ordenes_compra: OrdenDeProyecto[];
  resumen_financiero?: ResumenFinanciero;
}

export interface EtapaProyecto {
  id: string;
  nombre: string;
  color: string;
  es_estado_final: boolean;
}

export type PrioridadTarea = 'baja' | 'media' | 'alta' | 'urgente';

export interface TareaProyecto {
  id: string;
  titulo: string;
  prioridad: PrioridadTarea;
  estado: 'pendiente' | 'completada';
}

export interface EntradaBitacoraProyecto {
  id: string;
  tipo:
    | 'cambio_etapa'
    | 'comentario'
    | 'automatico'
    | 'archivo_subido'
    | 'venta_agregada'
    | 'oc_agregada'
    | 'solicitud_cliente';
  texto: string;
  /** "cliente" marks what the customer wrote in the client portal. */
  origen: string;
  autor_nombre: string | null;
  created_at: string;
}

export interface ResumenFinanciero {
  precio_pactado: number;
  total_vendido: number;
  total_facturado: number;
  total_costos: number;
  /** Profit, or loss when negative. */
  margen: number;
  progreso_pct: number;
  /** Missing to the agreed price; 0 or less means covered. */
  falta: number;
}

/** A sale that can be linked to a project; null names the general public. */
export interface VentaVinculable {
  id: string;
  folio: string;
  nombre_cliente: string | null;
  total: number;
}

export interface VentaDeProyecto extends VentaVinculable {
  estado: string;
}

export interface OrdenVinculable {
  id: string;
  folio: string;
  nombre_proveedor: string | null;
  total: number;
}

export interface OrdenDeProyecto extends OrdenVinculable {
  estado: string;
}

export interface NuevoProyecto {
  nombre: string;
  descripcion?: string | null;
  etapa_id: string;
  fecha_inicio: string;
  fecha_fin?: string | null;
  precio_total?: number | null;
  cliente_id?: string | null;
  sucursal_id?: string | null;
}

export type CambiosProyecto = Partial<Omit<NuevoProyecto, 'etapa_id'>> & { responsable_id?: string | null };

export interface FiltrosProyectos {
  sucursal_id?: string;
  etapa_id?: string;
  responsable_id?: string;
  cliente_id?: string;
  /** True leaves archived projects out. */
  solo_activos?: boolean;
}
