import { fork } from 'node:child_process';
import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { createServer } from 'node:net';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { AxeBuilder } from '@axe-core/playwright';
import { test as base, expect } from '@playwright/test';
import type { Page } from '@playwright/test';

export const PASSWORD = 'Herradura-2026';

export async function puertoLibre(): Promise<number> {
  const sonda = createServer().listen(0, '127.0.0.1');
  await new Promise((listo) => sonda.once('listening', listo));
  const { port } = sonda.address() as AddressInfo;
  await new Promise((listo) => sonda.close(listo));
  return port;
}

const hoy = () => new Date().toLocaleDateString('sv', { timeZone: 'America/Mexico_City' });

/** The process that serves one worker's journeys, one after the other. */
export class Anfitrion {
  readonly #puerto: number;
  readonly sitio: string;
  readonly #proceso = fork(join(import.meta.dirname, 'anfitrion.ts'), {
    env: { ...process.env, TZ: 'America/Mexico_City' },
    // What it prints are the letters; they are in each data folder too.
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  });
  #sembrado: { dia: string; servidor: Servidor } | undefined;

  constructor(puerto: number) {
    this.#puerto = puerto;
    this.sitio = `http://localhost:${puerto}`;
  }

  /** Serves a data folder, or nothing. */
  async sirve(datos: string | null): Promise<void> {
    const { sitio } = this;
    const demo = { usuario: 'mariana', password: PASSWORD };
    this.#proceso.send({ ajustes: datos && { puerto: this.#puerto, datos, sitio, demo } });
    await new Promise<void>((listo, falla) => {
      const sinServidor = () => falla(new Error('the server broke down'));
      this.#proceso.once('exit', sinServidor).once('message', () => {
        this.#proceso.off('exit', sinServidor);
        listo();
      });
    });
  }

  /** The data folder of a freshly planted company, to be copied. Its history leads up to today, also after midnight. */
  async sembrado(): Promise<string> {
    const dia = hoy();
    if (this.#sembrado?.dia !== dia) {
      await this.#sembrado?.servidor.retira();
      const servidor = new Servidor(this);
      await servidor.arranca();
      await servidor.detiene();
      this.#sembrado = { dia, servidor };
    }
    return this.#sembrado.servidor.datos;
  }

  async termina(): Promise<void> {
    await this.#sembrado?.servidor.retira();
    this.#proceso.disconnect();
  }
}

/** A server with data of its own: a copy of a folder, or a company planted when it first starts. */
export class Servidor {
  readonly #anfitrion: Anfitrion;
  readonly sitio: string;
  readonly datos = mkdtempSync(join(tmpdir(), 'talvex-'));

  constructor(anfitrion: Anfitrion, copiaDe?: string) {
    this.#anfitrion = anfitrion;
    this.sitio = anfitrion.sitio;
    if (copiaDe) cpSync(copiaDe, this.datos, { recursive: true });
  }

  arranca(): Promise<void> {
    return this.#anfitrion.sirve(this.datos);
  }

  detiene(): Promise<void> {
    return this.#anfitrion.sirve(null);
  }

  /** Everything the server has sent by mail and SMS so far. */
  buzon(): string {
    const buzon = join(this.datos, 'buzon.txt');
    return existsSync(buzon) ? readFileSync(buzon, 'utf8') : '';
  }

  async retira(): Promise<void> {
    await this.detiene();
    rmSync(this.datos, { recursive: true, force: true });
  }
}

interface Piezas {
  servidor: Servidor;
  /** Expected console errors of a journey that provokes failures; anything else fails it. */
  errores: { tolera: (texto: RegExp) => void };
  /** Opens the dashboard with a new session of the user's. */
  entra: (usuario?: string) => Promise<void>;
}

/** Every journey has a server and a demonstration company of its own, under the real headers. */
export const test = base.extend<Piezas, { anfitrion: Anfitrion }>({
  anfitrion: [
    // Playwright reads the fixtures a fixture needs from this pattern.
    async ({}, use) => {
      const anfitrion = new Anfitrion(await puertoLibre());
      await use(anfitrion);
      await anfitrion.termina();
    },
    { scope: 'worker' },
  ],
  servidor: async ({ anfitrion }, use) => {
    const servidor = new Servidor(anfitrion, await anfitrion.sembrado());
    await servidor.arranca();
    await use(servidor);
    await servidor.retira();
  },
  baseURL: async ({ servidor }, use) => use(servidor.sitio),
  errores: [
    async ({ context }, use) => {
      const vistos: string[] = [];
      // Whether somebody runs the platform is told by the server's refusal.
      const tolerados: RegExp[] = [/403 .*\/admin\/empresas/];
      context.on('console', (mensaje) => {
        if (mensaje.type() === 'error') vistos.push(`${mensaje.text()} ${mensaje.location().url}`);
      });
      context.on('weberror', (error) => vistos.push(String(error.error())));
      await use({ tolera: (texto) => void tolerados.push(texto) });
      expect(vistos.filter((texto) => !tolerados.some((tolerado) => tolerado.test(texto)))).toEqual([]);
    },
    { auto: true },
  ],
  entra: async ({ page }, use) => {
    await use(async (usuario = 'mariana') => {
      const entrada = await page.request.post('/pos_server/auth/login', {
        data: { nombre_usuario: usuario, password: PASSWORD },
      });
      const { token, user: idUser } = (await entrada.json()) as Record<string, string>;
      // An empty page of the site, to leave the session in.
      await page.route('/sesion', (ruta) => ruta.fulfill({ contentType: 'text/html', body: '' }), {
        times: 1,
      });
      await page.goto('/sesion');
      await page.evaluate((sesion) => Object.assign(sessionStorage, sesion), { token, idUser });
      await page.goto('/dashboard');
    });
  },
});

export { expect };

/** The server does its work, but the answer gets lost on the way. */
export const pierdeRespuesta = (page: Page, direccion: string) =>
  page.route(
    direccion,
    async (ruta) => {
      await ruta.fetch();
      await ruta.abort();
    },
    { times: 1 },
  );

/** No accessibility fault on what the page shows now. */
export async function sinBarreras(page: Page): Promise<void> {
  const { violations } = await new AxeBuilder({ page })
    .withTags(['wcag2a', 'wcag2aa', 'wcag21aa', 'wcag22aa'])
    .analyze();
  const faltas = violations.map(
    ({ id, nodes }) => `${id}: ${nodes.map((nodo) => nodo.target.join(' ')).join(' | ')}`,
  );
  expect(faltas).toEqual([]);
}
