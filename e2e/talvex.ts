import { spawn } from 'node:child_process';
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

export class Servidor {
  readonly sitio: string;
  readonly #puerto: number;
  readonly datos = mkdtempSync(join(tmpdir(), 'talvex-'));
  #proceso: ReturnType<typeof spawn> | undefined;

  constructor(puerto: number) {
    this.#puerto = puerto;
    this.sitio = `http://localhost:${puerto}`;
  }

  async arranca(): Promise<void> {
    const proceso = spawn(process.execPath, ['server/main.ts'], {
      env: {
        ...process.env,
        TZ: 'America/Mexico_City',
        TALVEX_PUERTO: String(this.#puerto),
        TALVEX_DATOS: this.datos,
        TALVEX_DEMO_USUARIO: 'mariana',
        TALVEX_DEMO_PASSWORD: PASSWORD,
      },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    this.#proceso = proceso;
    await new Promise<void>((listo, falla) => {
      proceso.stdout.on('data', (texto: Buffer) => String(texto).includes('Talvex está en') && listo());
      proceso.once('exit', () => falla(new Error('the server did not start')));
    });
  }

  async detiene(): Promise<void> {
    const proceso = this.#proceso;
    if (!proceso || proceso.exitCode !== null) return;
    const fin = new Promise((listo) => proceso.once('exit', listo));
    proceso.kill('SIGTERM');
    await fin;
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
  entra: (usuario?: string) => Promise<void>;
}

/** Every journey has a server and a demonstration company of its own, under the real headers. */
export const test = base.extend<Piezas>({
  // Playwright reads the fixtures a fixture needs from this pattern.
  servidor: async ({}, use) => {
    const servidor = new Servidor(await puertoLibre());
    cpSync(process.env['TALVEX_SEMBRADO']!, servidor.datos, { recursive: true });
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
      await page.goto('/login');
      await page.getByLabel('Usuario').fill(usuario);
      await page.getByLabel('Contraseña', { exact: true }).fill(PASSWORD);
      await page.getByRole('button', { name: 'Iniciar sesión' }).click();
      await page.waitForURL('**/dashboard');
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
