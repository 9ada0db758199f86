import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { RouteOptions } from 'fastify';
import { sembrarDemo } from '../db/demo.ts';
import { servidorDePrueba } from '../pruebas.ts';

interface Esquema {
  type?: string | string[];
  properties?: Record<string, Esquema>;
  items?: Esquema;
  anyOf?: Esquema[];
  enum?: unknown[];
  const?: unknown;
  format?: string;
  pattern?: string;
  minimum?: number;
}

const TEXTOS = ['MXN', 'MX', '#112233', '2027-03-04T10:00', '10:00', 'x'];

/** Something that a schema lets pass; what is named like a record's id gets one of the other company. */
function ejemplo(esquema: Esquema, campo: string, idDe: (campo: string) => string): unknown {
  if (esquema.anyOf) return ejemplo(esquema.anyOf[0]!, campo, idDe);
  if ('const' in esquema) return esquema.const;
  if (esquema.enum) return esquema.enum[0];
  const { properties = {}, items = {}, format, pattern, minimum = 1 } = esquema;
  switch ([esquema.type].flat()[0]) {
    case 'object':
      return Object.fromEntries(
        Object.entries(properties).map(([clave, s]) => [clave, ejemplo(s, clave, idDe)]),
      );
    case 'array':
      return [ejemplo(items, campo, idDe)];
    case 'number':
    case 'integer':
      return Math.max(1, minimum);
    case 'boolean':
      return true;
  }
  if (format) return format === 'date' ? '2027-03-04' : '2027-03-04T10:00:00Z';
  if (pattern) return TEXTOS.find((texto) => new RegExp(pattern, 'u').test(texto));
  return /(^|_)id$/.test(campo) ? idDe(campo) : 'x';
}

test('no route shows or changes anything of another company, or breaks on its ids', async () => {
  const { app, db, pide, entra } = servidorDePrueba();
  const rutas: RouteOptions[] = [];
  app.addHook('onRoute', (ruta) => void rutas.push(ruta));
  sembrarDemo(db, 'una-clave-larga');
  await app.ready();
  const ladron = entra({ id: 'ladron', empresa_id: 'e2' });

  const tablas = db
    .prepare(`SELECT name FROM sqlite_schema WHERE type = 'table' AND sql LIKE '%empresa_id%doc TEXT%'`)
    .all()
    .map((fila) => String(fila['name']));
  const todo = () =>
    new Map(
      tablas.flatMap((tabla) =>
        db
          .prepare(`SELECT id, doc FROM "${tabla}" WHERE empresa_id = 'emp-demo'`)
          .all()
          .map((fila) => [`${tabla} ${String(fila['id'])}`, String(fila['doc'])] as const),
      ),
    );
  const antes = todo();
  const uno = new Map([...antes.keys()].map((clave) => clave.split(' ') as [string, string]));
  const ids = [...uno.values()];
  const idDe = (campo: string) =>
    uno.get([...uno.keys()].find((tabla) => tabla.startsWith(campo.slice(0, -3) || '-')) ?? '') ?? ids[0]!;

  for (const { method, url, schema, config } of rutas) {
    const [ruta, metodo] = [url.replace('/pos_server/', ''), String(method)];
    if (metodo === 'HEAD' || url === ruta || config?.publica || ruta === 'auth/logout') continue;
    const cuerpo = schema?.body && ejemplo(schema.body as Esquema, '', idDe);
    for (const id of ruta.includes(':') ? ids : ['']) {
      const destino = ruta.replaceAll(/:\w+/g, encodeURIComponent(id));
      const { statusCode, payload } = await pide(metodo as 'GET', destino, cuerpo, ladron);
      assert.ok(statusCode < 500 || statusCode === 501, `${metodo} ${destino}: ${payload}`);
      const enviado = id + JSON.stringify(cuerpo);
      const visto = ids.find(
        (otro) => otro.length > 5 && !enviado.includes(otro) && payload.includes(`"${otro}"`),
      );
      assert.ok(statusCode >= 400 || !visto, `${metodo} ${destino} shows ${visto}`);
    }
  }
  assert.equal(
    (await pide('GET', 'auth/validateAuth', undefined, ladron)).statusCode,
    200,
    'signed in all along',
  );
  const despues = todo();
  const cambiados = [...antes.keys()].filter((clave) => despues.get(clave) !== antes.get(clave));
  assert.deepEqual([cambiados, despues.size], [[], antes.size]);
});
