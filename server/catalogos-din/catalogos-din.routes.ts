import Type from 'typebox';
import { Rechazo } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { palabrasDe, plegar } from '../texto.ts';
import { CATALOGO_PROD_SERV } from './clave-prod-serv.catalogo.ts';
import { CLAVES_PROD_SERV } from './clave-prod-serv.ts';

const MAXIMO = 50;

const Codigo = Type.Object({ codigo: Type.String() });
const Pagina = Type.Object({
  buscar: Type.String({ default: '' }),
  orden: Type.Union([Type.Literal('clave'), Type.Literal('nombre'), Type.Literal('similares')], {
    default: 'clave',
  }),
  dir: Type.Union([Type.Literal('asc'), Type.Literal('desc')], { default: 'asc' }),
  pagina: Type.Integer({ minimum: 1, default: 1 }),
  tam: Type.Integer({ minimum: 1, maximum: 200, default: 25 }),
});

const registros = CLAVES_PROD_SERV.map(({ clave, descripcion, similares }) => ({
  registro: { id: clave, activo: true, clave, nombre: descripcion, similares },
  busqueda: plegar(`${clave} ${descripcion} ${similares}`),
}));

function buscar(texto: string) {
  // A chosen option reads "key — description": the dash between them is no word to look for.
  const palabras = palabrasDe(texto.replace('—', ' '));
  return registros
    .filter(({ busqueda }) => palabras.every((palabra) => busqueda.includes(palabra)))
    .map(({ registro }) => registro);
}

function exigirCatalogo(codigo: string): void {
  if (codigo !== CATALOGO_PROD_SERV.codigo) throw new Rechazo(404, 'No encontramos ese catálogo');
}

export const catalogosDin: Recurso = (app) => {
  const api = conEsquemas(app);

  api.get(
    '/catalogos-din/:codigo/opciones',
    { schema: { params: Codigo, querystring: Type.Object({ q: Type.String({ default: '' }) }) } },
    ({ params, query }) => {
      exigirCatalogo(params.codigo);
      return {
        opciones: buscar(query.q)
          .slice(0, MAXIMO)
          .map(({ id, nombre }) => ({ id, texto: nombre })),
      };
    },
  );

  api.get(
    '/catalogos-din/:codigo/registros',
    { schema: { params: Codigo, querystring: Pagina } },
    ({ params, query }) => {
      exigirCatalogo(params.codigo);
      const { orden, dir, pagina, tam } = query;
      const sentido = dir === 'asc' ? 1 : -1;
      const hallados = buscar(query.buscar).sort((a, b) => a[orden].localeCompare(b[orden]) * sentido);
      return {
        registros: hallados.slice((pagina - 1) * tam, pagina * tam),
        campos: CATALOGO_PROD_SERV.campos,
        total: hallados.length,
      };
    },
  );
};
