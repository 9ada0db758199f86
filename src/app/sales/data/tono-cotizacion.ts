const TONOS = {
  borrador: 'neutro',
  enviada: 'info',
  vista: 'violeta',
  aceptada: 'exito',
  rechazada: 'peligro',
  expirada: 'naranja',
  convertida: 'turquesa',
} as const;

/** The colour of a quote's state; whatever else a server may send is grey. */
export const tonoCotizacion = (estado: string): (typeof TONOS)[keyof typeof TONOS] =>
  TONOS[estado as keyof typeof TONOS] ?? 'neutro';
