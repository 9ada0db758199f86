/*
 * Takes a signed-in user into the CRM by a pass that works once. The first route makes a random
 * token, stores its hash with the user's name and company, and returns a URL that carries the
 * token. The second is public: it hashes the token it receives, finds the pass by that hash,
 * deletes it and greets the user. The token itself is not stored.
 */
import { randomBytes } from 'node:crypto';
import type { DatabaseSync } from 'node:sqlite';
import Type from 'typebox';
import { huella } from '../auth/sesiones.datos.ts';
import { Coleccion } from '../db/coleccion.ts';
import type { Registro } from '../db/coleccion.ts';
import { empresas } from '../empresa/empresa.datos.ts';
import { conEsquemas } from '../http/recurso.ts';
import type { Recurso } from '../http/recurso.ts';
import { responderLlegada } from '../http/relevo.pagina.ts';

/** Lets one person into the CRM once, within a minute; stored under the hash of its token. */
interface PaseCrm extends Registro {
  nombre_usuario: string;
  expira: number;
}

const pases = (db: DatabaseSync) => new Coleccion<PaseCrm>(db, 'pases_crm', ['expira']);
const DURACION_MS = 60_000;

/** The way into the CRM, and the page that plays its part on this machine. */
export const crm: Recurso = (app) => {
  const api = conEsquemas(app);
  const { db, ajustes } = app;

  api.post('/crm/sso', ({ usuario }) => {
    const token = randomBytes(32).toString('base64url');
    const { empresa_id, nombre_usuario } = usuario;
    // Passes that nobody uses are not deleted by the entry route, so old ones are cleared by their
    // expiry here.
    pases(db).podar('expira', Date.now());
    pases(db).guardar({ id: huella(token), empresa_id, nombre_usuario, expira: Date.now() + DURACION_MS });
    return { url: `${ajustes.sitio}/pos_server/crm/entrar?pase=${token}` };
  });

  api.get(
    '/crm/entrar',
    {
      config: { publica: true },
      schema: { querystring: Type.Object({ pase: Type.String({ maxLength: 100 }) }) },
    },
    ({ query }, reply) => {
      const pase = pases(db).porId(huella(query.pase));
      // Deleted before its term is checked, so even a late visit spends the pass and a second one
      // finds nothing.
      if (pase) pases(db).borrar(pase.empresa_id, pase.id);
      // An unknown, a used and an expired pass get the same reply.
      if (!pase || pase.expira < Date.now())
        return responderLlegada(
          reply.code(403),
          'CRM',
          'Este enlace ya no sirve',
          'Abre el CRM desde Talvex.',
        );
      const empresa = empresas(db).porId(pase.empresa_id)?.nombre ?? '';
      return responderLlegada(reply, 'CRM', `Hola, ${pase.nombre_usuario}`, `Entraste al CRM de ${empresa}.`);
    },
  );
};
