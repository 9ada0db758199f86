import { sin } from '../http/elegir.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { giros as tabla } from './giros.datos.ts';

export const giros: Recurso = (app) => {
  conEsquemas(app).get('/giros', async () => ({
    giros: tabla(app.db)
      .lista('', { donde: { estado: ['activo', 'proximamente'] }, orden: ['orden'] })
      .map((giro) => sin(giro, 'empresa_id')),
  }));
};
