import { randomBytes } from 'node:crypto';
import Type from 'typebox';
import type { DisenoPdf } from '../../src/app/public-site/data/diseno-pdf.ts';
import { gastar } from '../auth/limites.ts';
import { sin } from '../http/elegir.ts';
import { existente } from '../http/rechazo.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { disenos } from './herramientas.datos.ts';
import type { DisenoGuardado } from './herramientas.datos.ts';

/** Pages hold their pictures: about 1 MB for each page of a document. */
const MAXIMO_BYTES = 40 * 1024 * 1024;
const NUEVOS = { maximo: 60, minutos: 60 };
/** What one address may add in a day: nobody fills the disk without an account. */
const MB_POR_DIRECCION = { maximo: 400, minutos: 24 * 60 };

const Medida = Type.Number({ exclusiveMinimum: 0, maximum: 5000 });
const Diseno = Type.Object({
  token_publico: Type.Optional(Type.String()),
  nombre: Type.String({ maxLength: 300 }),
  formato_hoja: Type.Enum(['carta', 'a4', 'legal', 'personalizado']),
  ancho_pt: Medida,
  alto_pt: Medida,
  contenido: Type.Array(Type.Object({}), { maxItems: 500 }),
});

const verDiseno = (diseno: DisenoGuardado): DisenoPdf => ({
  ...sin(diseno, 'id', 'empresa_id', 'creado', 'mb'),
  token_publico: diseno.id,
});

/** The designs of the PDF editor, which anybody may use: the token alone opens one. */
export const herramientas: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db } = app;
  const config = { publica: true };

  api.get(
    '/herramientas/pdf/:token',
    { config, schema: { params: Type.Object({ token: Type.String() }) } },
    ({ params }) => ({ diseno: verDiseno(existente(disenos(db).porId(params.token))) }),
  );

  api.put(
    '/herramientas/pdf',
    { config, bodyLimit: MAXIMO_BYTES, schema: { body: Diseno } },
    ({ body, ip }) => {
      const { token_publico, nombre, formato_hoja, ancho_pt, alto_pt, contenido } = body;
      const anterior = token_publico ? existente(disenos(db).porId(token_publico)) : undefined;
      if (!anterior) gastar(db, `disenos:${ip}`, NUEVOS);
      const mb = Math.ceil(JSON.stringify(contenido).length / 2 ** 20);
      const nuevos = mb - (anterior?.mb ?? 0);
      if (nuevos > 0)
        gastar(db, `disenos-mb:${ip}`, MB_POR_DIRECCION, 'Guardaste demasiados documentos hoy.', nuevos);
      const diseno = disenos(db).guardar({
        id: anterior?.id ?? randomBytes(24).toString('base64url'),
        empresa_id: '',
        creado: anterior?.creado ?? new Date().toISOString(),
        nombre,
        formato_hoja,
        ancho_pt,
        alto_pt,
        contenido,
        mb,
      });
      return { diseno: verDiseno(diseno) };
    },
  );
};
