import Type from 'typebox';
import { conEsquemas } from '../app.ts';
import type { Recurso } from '../app.ts';
import { Rechazo } from '../http/rechazo.ts';
import { palabrasDe, plegar } from '../texto.ts';
import { CLAVES_PROD_SERV } from './clave-prod-serv.ts';

const MAXIMO = 50;

const buscables = CLAVES_PROD_SERV.map(({ clave, descripcion, similares }) => ({
  opcion: { id: clave, texto: descripcion },
  busqueda: plegar(`${clave} ${descripcion} ${similares}`),
}));

export const catalogosDin: Recurso = (app) => {
  conEsquemas(app).get(
    '/catalogos-din/:codigo/opciones',
    {
      schema: {
        params: Type.Object({ codigo: Type.String() }),
        querystring: Type.Object({ q: Type.Optional(Type.String()) }),
      },
    },
    ({ params, query }) => {
      if (params.codigo !== 'clave_prod_serv') throw new Rechazo(404, 'No encontramos ese catálogo');
      // A chosen option reads "key — description": the dash between them is no word to look for.
      const palabras = palabrasDe((query.q ?? '').replace('—', ' '));
      const hallados = buscables.filter(({ busqueda }) =>
        palabras.every((palabra) => busqueda.includes(palabra)),
      );
      return { opciones: hallados.slice(0, MAXIMO).map(({ opcion }) => opcion) };
    },
  );
};
