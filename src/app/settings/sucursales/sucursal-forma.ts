import type { Sucursal } from '../../core/sucursal/sucursal';
import type { CambiosSucursal, NuevaSucursal } from '../../core/sucursal/sucursal.service';

export interface DatosSucursal {
  nombre: string;
  clave: string;
  moneda: string;
  timezone: string;
  calle: string;
  ciudad: string;
  estado: string;
  codigo_postal: string;
  pais: string;
  direccion: string;
  telefono: string;
  email: string;
}

/** The key, street and country are asked for once, when the branch is created. */
export const datosDe = (sucursal: Sucursal | null): DatosSucursal => ({
  nombre: sucursal?.nombre ?? '',
  clave: '',
  moneda: sucursal?.moneda ?? 'MXN',
  timezone: sucursal?.timezone ?? '',
  calle: '',
  ciudad: '',
  estado: '',
  codigo_postal: sucursal?.codigo_postal ?? '',
  pais: 'MX',
  direccion: sucursal?.direccion ?? '',
  telefono: sucursal?.telefono ?? '',
  email: sucursal?.email ?? '',
});

export function altaDe(
  { telefono, email, ...datos }: DatosSucursal,
  empresa_id: string | undefined,
): NuevaSucursal {
  const { calle, ciudad, estado, codigo_postal } = datos;
  return {
    empresa_id,
    ...datos,
    direccion: `${calle}, ${ciudad}, ${estado} ${codigo_postal}`,
    ...(telefono && { telefono }),
    ...(email && { email }),
  };
}

/** What may change; a field that was empty and stays so is left out, one that was emptied is cleared. */
export function cambiosDe(datos: DatosSucursal, antes: Sucursal): CambiosSucursal {
  const { nombre, timezone } = datos;
  const cambios: CambiosSucursal = { nombre, timezone };
  for (const campo of ['direccion', 'codigo_postal', 'telefono', 'email'] as const)
    if (datos[campo] || antes[campo]) cambios[campo] = datos[campo];
  return cambios;
}
