/** The header that carries the name of a change; see `Intento`. */
export const conClave = (clave?: string): { headers?: Record<string, string> } =>
  clave ? { headers: { 'Idempotency-Key': clave } } : {};
