import { randomBytes } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance, FastifyReply } from 'fastify';
import { Rechazo } from './rechazo.ts';

/** Outside hosts that pages load from; a new one belongs in this list and nowhere else. */
const HOSTS = { fuentes: [], imagenes: [] } as const;

const politica = (nonce: string) =>
  [
    "default-src 'none'",
    `script-src 'self' 'nonce-${nonce}'`,
    `style-src 'self' 'nonce-${nonce}'`,
    ['font-src', "'self'", ...HOSTS.fuentes].join(' '),
    ['img-src', "'self'", 'data:', 'blob:', ...HOSTS.imagenes].join(' '),
    "connect-src 'self' blob:",
    "media-src 'self' blob:",
    "worker-src 'self'",
    // A PDF document shown from memory, and the browser's own viewer inside it, which lives by these same rules.
    'frame-src blob:',
    'object-src blob:',
    "manifest-src 'self'",
    "form-action 'self'",
    "frame-ancestors 'none'",
    "base-uri 'none'",
    "require-trusted-types-for 'script'",
    'trusted-types angular angular#bundler talvex#pdf talvex#datos',
  ].join('; ');

/**
 * Answers only to its own name: a stranger's page whose name is made to lead to this machine would be taken for ours,
 * and read what ours may.
 */
export function exigirSitio(app: FastifyInstance): void {
  const propios = new Set([new URL(app.ajustes.sitio).hostname, 'localhost', '127.0.0.1', '[::1]']);
  app.addHook('onRequest', async ({ headers }) => {
    // Not `request.host`, which a forwarded header may set.
    if (!propios.has(URL.parse(`http://${headers.host}`)?.hostname ?? ''))
      throw new Rechazo(421, 'Este servidor no atiende ese sitio.');
  });
}

/** Headers that every answer carries, whoever serves the application. */
export function protegerRespuestas(app: FastifyInstance): void {
  app.addHook('onSend', async (_request, reply) => {
    reply.headers({
      'x-content-type-options': 'nosniff',
      'referrer-policy': 'strict-origin-when-cross-origin',
    });
    // A window that the application opens, such as another company's consent page, may answer it.
    if (!reply.hasHeader('cross-origin-opener-policy'))
      reply.header('cross-origin-opener-policy', 'same-origin-allow-popups');
    if (!reply.hasHeader('cache-control')) reply.header('cache-control', 'no-store');
    if (!reply.hasHeader('content-security-policy')) {
      reply.header('content-security-policy', "default-src 'none'; frame-ancestors 'none'");
    }
  });
}

/** Serves the built application; any path that is no file answers its host page, drawn by the browser. */
export function servirSitio(app: FastifyInstance, carpeta: string): void {
  const pagina = readFileSync(join(carpeta, 'index.html'), 'utf8');
  const { demo } = app.ajustes;
  const ajustes = JSON.stringify(demo ? { DEMO_USUARIO: demo.usuario, DEMO_PASSWORD: demo.password } : {});
  const conAjustes = pagina.replace(
    /(<script type="application\/json" id="talvex-settings"[^>]*>)[^]*?(<\/script>)/,
    (_todo, abre: string, cierra: string) => abre + ajustes.replaceAll('<', '\\u003c') + cierra,
  );

  const responderPagina = (reply: FastifyReply) => {
    const nonce = randomBytes(16).toString('base64');
    return reply
      .type('text/html; charset=utf-8')
      .headers({ 'cache-control': 'no-store', 'content-security-policy': politica(nonce) })
      .send(conAjustes.replaceAll('%NONCE%', nonce));
  };

  app.register(fastifyStatic, {
    root: carpeta,
    index: false,
    preCompressed: true,
    wildcard: true,
    cacheControl: false,
    setHeaders: (reply, ruta) => {
      const conHuella = /-[A-Z0-9]{8}\.\w+(\.br)?$/.test(ruta);
      reply.header(
        'cache-control',
        conHuella ? 'public, max-age=31536000, immutable' : 'public, max-age=300',
      );
    },
  });
  app.get('/', (_request, reply) => responderPagina(reply));
  app.setNotFoundHandler((request, reply) => {
    // Crawlers and link previews accept anything; a missing script or picture is no page.
    const acepta = request.headers.accept ?? '*/*';
    // The route for files takes unknown addresses of the REST server, too.
    const esArchivo = /^\/pos_server\/|\.\w+$/.test(request.url.split('?')[0]!);
    const esPagina =
      ['GET', 'HEAD'].includes(request.method) &&
      (acepta.includes('text/html') || (acepta.includes('*/*') && !esArchivo));
    return esPagina ? responderPagina(reply) : reply.code(404).send({ message: 'No existe esa dirección' });
  });
}
