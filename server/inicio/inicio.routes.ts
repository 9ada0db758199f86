/*
 * Answers the start screen's summary request with one entry per block whose permission the user
 * holds; other blocks are absent, not empty.
 */
import { tienePermiso } from '../auth/guardia.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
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
