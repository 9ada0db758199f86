import type { Recurso } from '../http/recurso.ts';
import { FORMAS_PAGO, REGIMENES, USOS_CFDI } from './catalogos-sat.datos.ts';

export const catalogosSat: Recurso = (app) => {
  app.get('/catalogos-sat/formas-pago', () => ({ formas: FORMAS_PAGO }));
  app.get('/catalogos-sat/regimenes', () => ({ regimenes: REGIMENES }));
  app.get('/catalogos-sat/usos-cfdi', () => ({ usos: USOS_CFDI }));
};
