import { conEsquemas } from '../app.ts';
import type { Recurso } from '../app.ts';
import { tienePermiso } from '../http/sesion.ts';
import { bloques } from './bloques.ts';

export const inicio: Recurso = (app) => {
  conEsquemas(app).get('/inicio/resumen', async ({ usuario }) =>
    Object.fromEntries(
      Object.entries(bloques)
        .filter(([, { permiso }]) => tienePermiso(usuario, permiso))
        .map(([clave, { leer }]) => [clave, leer(app.db, usuario)]),
    ),
  );
};
