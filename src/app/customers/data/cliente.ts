export type TipoPersona = 'moral' | 'fisica';

export interface Cliente {
  id: string;
  nombre: string;
  tipo_persona: TipoPersona;
  rfc?: string;
  razon_social_sat?: string;
  regimen_fiscal?: string;
  regimen_fiscal_desc?: string;
  codigo_postal_sat?: string;
  uso_cfdi?: string;
  uso_cfdi_desc?: string;
  notas?: string;
  /** Three-letter country code. */
  pais?: string;
  activo: boolean;
  /** The one customer to whom sales without an identified customer are invoiced. */
  es_publico_general: boolean;
  /** From the default contacts and the default address; empty or absent without one. */
  email?: string;
  telefono?: string;
  direccion?: string;
  datos_fiscales_completos: boolean;
  portal_habilitado: boolean;
  portal_activo: boolean;
  foto_url?: string;
  created_at: string;
}

export interface DireccionCliente {
  id: string;
  etiqueta?: string;
  direccion: string;
  /** At most one per customer. */
  es_predeterminada: boolean;
}

export interface ContactoCliente {
  id: string;
  direccion_id: string;
  tipo: 'telefono' | 'correo';
  valor: string;
  /** One per kind across all the customer's addresses. */
  es_predeterminado: boolean;
}

export interface ComentarioCliente {
  id: string;
  texto: string;
  /** Null for a comment that the system wrote. */
  autor_nombre: string | null;
  created_at: string;
}

/** `contado` and `bloqueado` hold for the whole customer, the other two for one currency. */
export type TipoCondicionCredito = 'contado' | 'vigente' | 'suspendido' | 'bloqueado';

/** The payment terms that a credit condition may carry. */
export const PLAZOS_PAGO = ['NET7', 'NET15', 'NET30', 'NET45', 'NET60', 'NET90', 'NET120'] as const;
export type PlazoPago = (typeof PLAZOS_PAGO)[number];

export interface CondicionCredito {
  id: string;
  tipo: TipoCondicionCredito;
  moneda?: string;
  /** The most the customer may owe in that currency. */
  limite_credito: number;
  plazo_pago: PlazoPago | null;
}

export interface NuevaCondicionCredito {
  tipo: TipoCondicionCredito;
  moneda?: string;
  limite_credito: number;
  plazo_pago?: PlazoPago;
}

/** The fields that the customer form writes. */
export type DatosCliente = Pick<Cliente, 'nombre' | 'tipo_persona'> &
  Partial<
    Pick<
      Cliente,
      'pais' | 'rfc' | 'razon_social_sat' | 'regimen_fiscal' | 'codigo_postal_sat' | 'uso_cfdi' | 'notas'
    >
  >;

export interface NuevaDireccion {
  etiqueta?: string;
  direccion: string;
  es_predeterminada: boolean;
  contactos: Pick<ContactoCliente, 'tipo' | 'valor' | 'es_predeterminado'>[];
}

export interface NuevoCliente extends DatosCliente {
  direcciones?: NuevaDireccion[];
  condiciones_credito?: NuevaCondicionCredito[];
}
