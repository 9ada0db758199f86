import { chromium } from '@playwright/test';
import type { CDPSession, Locator, Page } from '@playwright/test';
import incluido from '@sparticuz/chromium';
import { Anfitrion, PASSWORD, Servidor, puertoLibre } from '../e2e/talvex.ts';

/** Prints what a visitor downloads and waits for, from the production build (`npm run build` first). */
const anfitrion = new Anfitrion(await puertoLibre());
const servidor = new Servidor(anfitrion);
await servidor.arranca();
const navegador = await chromium.launch({
  executablePath: process.env['TALVEX_CHROME'] ?? (await incluido.executablePath()),
  args: ['--disable-gpu'],
});

interface Descarga {
  codigo: number;
  archivos: number;
  textos: number;
}

/** Counts what comes over the wire: compressed JavaScript and CSS, and the translation files apart. */
async function contar(cdp: CDPSession): Promise<() => Descarga> {
  const tipos = new Map<string, 'codigo' | 'textos'>();
  let total: Descarga = { codigo: 0, archivos: 0, textos: 0 };
  await cdp.send('Network.enable');
  cdp.on('Network.responseReceived', ({ requestId, response }) => {
    if (/\.(m?js|css)(\?|$)/.test(response.url)) tipos.set(requestId, 'codigo');
    if (response.url.includes('/assets/i18n/')) tipos.set(requestId, 'textos');
  });
  cdp.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    const tipo = tipos.get(requestId);
    if (tipo === undefined) return;
    total[tipo] += encodedDataLength;
    if (tipo === 'codigo') total.archivos++;
  });
  return () => {
    const hasta = total;
    total = { codigo: 0, archivos: 0, textos: 0 };
    return hasta;
  };
}

/** Where the page keeps what its observers saw. */
interface Vigilada {
  visto: { salto: number; bloqueo: number };
}

const LINEA_LENTA = {
  offline: false,
  latency: 150,
  downloadThroughput: 200_000,
  uploadThroughput: 94_000,
};

const kB = (bytes: number) => `${(bytes / 1000).toFixed(1)} kB`;
const fila = (nombre: string, valor: string) => console.log(`${nombre.padEnd(58)} ${valor}`);

async function nuevaPagina(): Promise<{ pagina: Page; cdp: CDPSession }> {
  const contexto = await navegador.newContext({ locale: 'es-MX', timezoneId: 'America/Mexico_City' });
  const pagina = await contexto.newPage();
  // The page's own clock: when the user name could be typed, painted and all.
  await pagina.addInitScript(() => {
    new MutationObserver((_cambios, observador) => {
      if (!document.querySelector('app-login input')) return;
      observador.disconnect();
      requestAnimationFrame(() => setTimeout(() => performance.mark('usable')));
    }).observe(document, { subtree: true, childList: true });
  });
  // Starting the browser's own process for the site is not what is measured here.
  await pagina.goto(`${servidor.sitio}/assets/logo_talvex.png`);
  return { pagina, cdp: await contexto.newCDPSession(pagina) };
}

async function hastaElFormulario(pagina: Page): Promise<number> {
  await pagina.goto(`${servidor.sitio}/login`, { waitUntil: 'commit' });
  // Asking the page again and again would slow down what is measured.
  await pagina.waitForTimeout(4000);
  return pagina.evaluate(() => performance.getEntriesByName('usable')[0]?.startTime ?? NaN);
}

const mediana = (valores: number[]) => valores.sort((a, b) => a - b)[Math.floor(valores.length / 2)]!;

/** The middle one of five fresh visits. */
async function espera(preparar: (cdp: CDPSession) => Promise<unknown>): Promise<string> {
  const tiempos: number[] = [];
  for (let vez = 0; vez < 5; vez++) {
    const { pagina, cdp } = await nuevaPagina();
    await cdp.send('Network.enable');
    await preparar(cdp);
    tiempos.push(await hastaElFormulario(pagina));
    await pagina.context().close();
  }
  return `${(mediana(tiempos) / 1000).toFixed(2)} s`;
}

const { pagina, cdp } = await nuevaPagina();
const descarga = await contar(cdp);
await hastaElFormulario(pagina);
await pagina.waitForLoadState('networkidle');
const acceso = descarga();
fila(
  'Sign-in form: JavaScript and CSS (limit 130 kB, 10 files)',
  `${kB(acceso.codigo)} in ${acceso.archivos} files`,
);
fila('Sign-in form: translation files', kB(acceso.textos));
fila(
  'Sign-in usable, processor slowed four times (limit 0.6 s)',
  await espera((sesion) => sesion.send('Emulation.setCPUThrottlingRate', { rate: 4 })),
);
fila(
  'Sign-in usable at 1.6 Mbit/s and 150 ms (limit 2 s)',
  await espera((sesion) => sesion.send('Network.emulateNetworkConditions', LINEA_LENTA)),
);

async function entrar(pagina: Page): Promise<void> {
  await pagina.getByLabel('Usuario').fill('mariana');
  await pagina.getByLabel('Contraseña', { exact: true }).fill(PASSWORD);
  await pagina.getByRole('button', { name: 'Iniciar sesión' }).click();
}

await entrar(pagina);
await pagina.waitForURL('**/dashboard');
await pagina.waitForLoadState('networkidle');
// The point of sale comes once the dashboard is idle.
await pagina.waitForTimeout(2500);
fila('Dashboard adds, the point of sale included', kB(descarga().codigo));

const entradas = pagina.locator('app-menu [data-tour-target]:not([data-tour-target=configuracion])');
for (const vista of await entradas.all()) {
  await vista.click();
  await pagina.waitForTimeout(1500);
  const { codigo } = descarga();
  if (codigo > 2000) fila(`${await vista.getAttribute('data-tour-target')} adds (limit 85 kB)`, kB(codigo));
}

/** What a cashier does and waits for on a slow line and machine, and how much the page jumps and freezes meanwhile. */
async function hastaLaPrimeraVenta(): Promise<void> {
  const { pagina, cdp } = await nuevaPagina();
  await pagina.addInitScript(() => {
    const visto = { salto: 0, bloqueo: 0 };
    Object.assign(globalThis, { visto });
    new PerformanceObserver((lista) => {
      for (const { value, hadRecentInput } of lista.getEntries() as (PerformanceEntry & {
        value: number;
        hadRecentInput: boolean;
      })[]) {
        if (!hadRecentInput) visto.salto += value;
      }
    }).observe({ type: 'layout-shift', buffered: true });
    new PerformanceObserver((lista) => {
      for (const { duration } of lista.getEntries()) visto.bloqueo = Math.max(visto.bloqueo, duration);
    }).observe({ type: 'longtask', buffered: true });
  });
  await cdp.send('Network.enable');
  await cdp.send('Network.emulateNetworkConditions', LINEA_LENTA);
  await cdp.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await pagina.goto(`${servidor.sitio}/login`);
  const boton = (name: string | RegExp) => pagina.getByRole('button', { name });

  const cobrar = async () => {
    await pagina.getByLabel('Paga con').fill('200');
    await boton('Cobrar y continuar').click();
  };
  const pasos: [nombre: string, hace: () => Promise<unknown>, listo: Locator][] = [
    ['Sign in', () => entrar(pagina), pagina.locator('app-inicio h2').first()],
    [
      'Open the sales',
      () => pagina.locator('app-menu [data-tour-target=ventas]').click(),
      pagina.locator('tbody tr').first(),
    ],
    ['Begin a sale', () => boton('Nueva venta').first().click(), boton(/Mazo de hule 16 oz/).first()],
    [
      'Add a product',
      () =>
        boton(/Mazo de hule 16 oz/)
          .first()
          .click(),
      boton('Quitar uno').first(),
    ],
    ['Collect it', cobrar, pagina.getByText(/registrada y pagada/)],
  ];
  console.log('\nUntil the first sale, on a slow line and machine');
  for (const [nombre, hace, listo] of pasos) {
    await pagina.evaluate(() =>
      Object.assign((globalThis as unknown as Vigilada).visto, { salto: 0, bloqueo: 0 }),
    );
    const inicio = performance.now();
    await Promise.all([listo.waitFor(), hace()]);
    const segundos = ((performance.now() - inicio) / 1000).toFixed(2);
    // What comes in after the first rows may still push them.
    await pagina.waitForTimeout(2500);
    const { salto, bloqueo } = await pagina.evaluate(() => (globalThis as unknown as Vigilada).visto);
    fila(
      `  ${nombre}`,
      `${segundos} s   layout shift ${salto.toFixed(3)}   longest block ${bloqueo.toFixed(0)} ms`,
    );
  }
  await pagina.context().close();
}
await hastaLaPrimeraVenta();

await navegador.close();
await servidor.retira();
await anfitrion.termina();
