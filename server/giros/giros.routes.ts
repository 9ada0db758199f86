import { conEsquemas } from '../app.ts';
import type { Recurso } from '../app.ts';
import { sin } from '../http/elegir.ts';
import { giros as tabla } from './giros.datos.ts';

export const giros: Recurso = (app) => {
  conEsquemas(app).get('/giros', async () => ({
    giros: tabla(app.db)
      .lista('', { donde: { estado: ['activo', 'proximamente'] }, orden: ['orden'] })
      .map((giro) => sin(giro, 'empresa_id')),
  }));
};
