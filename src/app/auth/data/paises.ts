/** Countries offered for a company or a branch. */
export const PAISES = [
  { codigo: 'MX', nombre: 'México' },
  { codigo: 'US', nombre: 'Estados Unidos' },
  { codigo: 'AR', nombre: 'Argentina' },
  { codigo: 'CO', nombre: 'Colombia' },
  { codigo: 'CL', nombre: 'Chile' },
  { codigo: 'PE', nombre: 'Perú' },
  { codigo: 'ES', nombre: 'España' },
] as const;
