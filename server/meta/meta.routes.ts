import Type from 'typebox';
import { CATALOGO_PROD_SERV } from '../catalogos-din/clave-prod-serv.catalogo.ts';
import { sin } from '../http/elegir.ts';
import { existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';

const GLOBALES = [CATALOGO_PROD_SERV];

export const meta: Recurso = (app) => {
  const api = conEsquemas(app);
  api.get('/meta/catalogos', () => ({
    catalogos: GLOBALES.map((catalogo) => sin(catalogo, 'campos', 'validaciones')),
  }));
  api.get(
    '/meta/catalogos/:id',
    { schema: { params: Type.Object({ id: Type.String() }) } },
    ({ params }) => ({
      catalogo: existente(
        GLOBALES.find(({ id }) => id === params.id),
        'No encontramos ese catálogo',
      ),
    }),
  );
};
