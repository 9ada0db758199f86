/** Pending work of one kind; the server may send fewer rows than there are. */
export interface BloqueResumen<T> {
  total: number;
  registros: T[];
}

/** What waits for the signed-in user. An absent block is work that he has no right to see. */
export interface ResumenInicio {
  ventas_borrador?: BloqueResumen<{
    folio: string;
    total: number | string;
    cliente_nombre?: string;
    sucursal_nombre?: string;
    created_at: string;
  }>;
  ordenes_compra_pendientes?: BloqueResumen<{
    folio: string;
    total: number | string;
    proveedor_nombre?: string;
    estado: string;
    fecha_entrega_est?: string | null;
  }>;
  comentarios_clientes?: BloqueResumen<{
    proyecto_nombre: string;
    created_at: string;
    cliente_nombre?: string;
    texto: string;
  }>;
  cotizaciones_pendientes?: BloqueResumen<{
    folio: string;
    total: number | string;
    cliente_nombre?: string;
    vencida: boolean;
    fecha_vencimiento: string;
  }>;
  cotizaciones_catalogo?: BloqueResumen<{
    folio: string;
    total: number | string;
    moneda: string;
    nombre_cliente?: string;
    created_at: string;
    whatsapp_reenviar_url?: string;
  }>;
  mensajes_catalogo?: BloqueResumen<{
    id: string;
    tipo: string;
    mensaje: string;
    cliente_nombre?: string;
    created_at: string;
  }>;
  proyectos_incompletos?: BloqueResumen<{
    nombre: string;
    etapa_nombre: string;
    etapa_color: string;
    atrasado: boolean;
    fecha_fin?: string | null;
  }>;
  mis_tareas_pendientes?: BloqueResumen<{
    titulo: string;
    fecha_limite?: string | null;
    proyecto_nombre?: string;
  }>;
  proximas_citas?: BloqueResumen<{
    titulo: string;
    fecha_inicio: string;
    cliente_nombre?: string;
    ubicacion?: string;
  }>;
}
