import { randomBytes } from 'node:crypto';
import type { FastifyInstance, FastifyReply } from 'fastify';

const ESTILO = `
  * { box-sizing: border-box; }
  body { margin: 0; min-height: 100dvh; display: grid; place-items: center; padding: 16px;
    background: #f0f4f9; color: #1f1f1f; font: 16px/1.5 system-ui, sans-serif; }
  main { width: 100%; max-width: 420px; padding: 32px; background: #fff; border-radius: 20px; }
  img { display: block; }
  h1 { margin: 16px 0 4px; font-size: 26px; font-weight: 500; line-height: 1.25; }
  p { margin: 0 0 24px; color: #444746; overflow-wrap: anywhere; }
  label { display: block; margin-bottom: 6px; font-size: 14px; font-weight: 500; }
  input { width: 100%; padding: 12px 14px; border: 1px solid #747775; border-radius: 8px; font: inherit; }
  input:focus-visible, button:focus-visible { outline: 3px solid #0b57d0; outline-offset: 2px; }
  [role=alert] { margin: 8px 0 0; color: #b3261e; font-size: 14px; }
  .botones { display: flex; flex-wrap: wrap; flex-direction: row-reverse; gap: 8px; margin-top: 28px; }
  button { min-height: 44px; padding: 0 14px; border: 0; border-radius: 22px; font: inherit; font-weight: 500;
    color: #0b57d0; background: none; cursor: pointer; }
  button.primario { padding: 0 22px; color: #fff; background: #0b57d0; }
  footer { margin-top: 28px; font-size: 13px; color: #444746; }
`;

const ENTIDADES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };
const escapar = (texto: string) => texto.replace(/[&<>"]/g, (signo) => ENTIDADES[signo]!);

interface Paso {
  /** Whose part this page plays. */
  servicio: 'Google' | 'Mercado Libre';
  logo?: string;
  titulo: string;
  texto: string;
  campo: { nombre: string; etiqueta: string; atributos: string; valor?: string };
  /** What earlier steps settled. */
  oculto?: Record<string, string>;
  error?: string;
  siguiente: string;
  /** Further ways out, by the action each one sends. */
  salidas: Record<string, string>;
}

/** The forms of these pages arrive as browsers send them. */
export function aceptarFormularios(app: FastifyInstance): void {
  app.addContentTypeParser(
    'application/x-www-form-urlencoded',
    { parseAs: 'string' },
    (_request, body, listo) => listo(null, Object.fromEntries(new URLSearchParams(String(body)))),
  );
}

function responderPagina(reply: FastifyReply, titulo: string, cuerpo: string, programa = '') {
  const nonce = randomBytes(16).toString('base64');
  return reply.type('text/html; charset=utf-8').headers({
    'cache-control': 'no-store',
    'content-security-policy': `default-src 'none'; style-src 'nonce-${nonce}'; script-src 'nonce-${nonce}'; img-src 'self'; form-action 'self'; frame-ancestors 'none'; base-uri 'none'`,
    // Opened by the application, the page must be able to answer it.
    'cross-origin-opener-policy': 'unsafe-none',
  }).send(`<!doctype html>
<html lang="es">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${titulo}</title>
<style nonce="${nonce}">${ESTILO}</style>
</head>
<body>
<main>
${cuerpo}
</main>
${programa && `<script nonce="${nonce}">${programa}</script>`}
</body>
</html>`);
}

/** One step of the stand-in for another company's pages: a plain form that needs no script. */
export function responderPaso(reply: FastifyReply, paso: Paso) {
  const { servicio, logo } = paso;
  const { nombre, etiqueta, atributos, valor = '' } = paso.campo;
  const ocultos = Object.entries(paso.oculto ?? {}).map(
    ([clave, dato]) => `<input type="hidden" name="${clave}" value="${escapar(dato)}">`,
  );
  const salidas = Object.entries(paso.salidas).map(
    ([accion, texto]) => `<button name="accion" value="${accion}" formnovalidate>${texto}</button>`,
  );
  const descripcion = paso.error ? 'aria-invalid="true" aria-describedby="error"' : '';
  return responderPagina(
    reply,
    `${paso.titulo} · ${servicio}`,
    `${logo ? `<img src="${logo}" alt="${servicio}" width="36" height="36">` : `<strong>${servicio}</strong>`}
<h1>${paso.titulo}</h1>
<p>${escapar(paso.texto)}</p>
<form method="post">
${ocultos.join('')}
<label for="campo">${etiqueta}</label>
<input id="campo" name="${nombre}" value="${escapar(valor)}" ${atributos} ${descripcion} required autofocus>
${paso.error ? `<p id="error" role="alert">${escapar(paso.error)}</p>` : ''}
<div class="botones"><button class="primario" name="accion" value="seguir">${paso.siguiente}</button>${salidas.join('')}</div>
</form>
<footer>Esta página hace el papel de ${servicio} en este servidor local.</footer>`,
  );
}

/** The stand-in for a place of another company's that one only arrives at. */
export const responderLlegada = (reply: FastifyReply, servicio: string, titulo: string, texto: string) =>
  responderPagina(
    reply,
    `${titulo} · ${servicio}`,
    `<strong>${escapar(servicio)}</strong>
<h1>${escapar(titulo)}</h1>
<p>${escapar(texto)}</p>
<footer>Esta página hace el papel de ${escapar(servicio)} en este servidor local.</footer>`,
  );

/** The end of a visit in a window of its own: tells the application that opened it, and closes. */
export const responderFin = (reply: FastifyReply, titulo: string, texto: string, mensaje: object) =>
  responderPagina(
    reply,
    titulo,
    `<h1>${titulo}</h1><p>${escapar(texto)}</p>`,
    `opener?.postMessage(${JSON.stringify(mensaje)}, location.origin); close();`,
  );
