import { usuarios } from '../auth/usuarios.datos.ts';
import type { Demo } from '../db/azar.ts';
import { gruposPermisos } from './permisos.datos.ts';

const GRUPOS = [
  ['Cajero', 'Atiende el mostrador y cobra', 'usr-luis'],
  ['Ventas y existencias', 'Vende, cotiza y cuida el inventario', 'usr-ana'],
  ['Almacén', 'Recibe, surte y traspasa mercancía', 'usr-pedro'],
  ['Encargada', 'Lleva la tienda y a su gente', 'usr-fernanda'],
] as const;

/** The groups from which the collaborators once got their rights. */
export function sembrar({ db }: Demo): void {
  for (const [nombre, descripcion, modelo] of GRUPOS)
    gruposPermisos(db).guardar({
      id: `grupo-${modelo.replace('usr-', '')}`,
      empresa_id: 'emp-demo',
      nombre,
      descripcion,
      permisos: usuarios(db).porId(modelo)!.permisos,
    });
}
