import Type from 'typebox';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { palabrasDe, plegar } from '../texto.ts';
import { MONEDAS, UNIDADES } from './catalogos.datos.ts';

const Busqueda = Type.Object({
  buscar: Type.Optional(Type.String()),
  limite: Type.Optional(Type.Integer({ minimum: 1, maximum: 200 })),
  q: Type.Optional(Type.String()),
});

export const catalogos: Recurso = (app) => {
  const api = conEsquemas(app);

  api.get('/catalogos/monedas', () => ({ monedas: MONEDAS }));
  /** None of its own: the application brings the templates. */
  api.get('/catalogos/plantillas', () => ({ plantillas: [] }));
  api.get('/catalogos/unidades-medida', { schema: { querystring: Busqueda } }, ({ query }) => {
    if (!query.buscar) return { unidades: UNIDADES };
    const palabras = palabrasDe(query.q ?? '');
    const unidades = UNIDADES.filter(({ codigo, nombre, abreviatura }) => {
      const texto = plegar(`${codigo} ${nombre} ${abreviatura}`);
      return palabras.every((palabra) => texto.includes(palabra));
    });
    return { unidades: unidades.slice(0, query.limite ?? 10) };
  });
};
