import { PASSWORD, expect, sinBarreras, test } from './talvex.ts';
import type { Servidor } from './talvex.ts';

const RECHAZO = /status of 4\d\d/;
const ultimoCodigo = (servidor: Servidor) => [...servidor.buzon().matchAll(/\b\d{6}\b/g)].at(-1)![0];

test('a wrong password is told, the right one opens the dashboard and is remembered', async ({
  page,
  browser,
  servidor,
  errores,
}) => {
  errores.tolera(RECHAZO);
  await page.goto('/login');
  await sinBarreras(page);
  await page.getByRole('button', { name: 'Iniciar sesión' }).click();
  await expect(page.getByText('Este campo es obligatorio')).toHaveCount(2);

  await page.getByLabel('Usuario').fill('mariana');
  await page.getByLabel('Contraseña', { exact: true }).fill('otra');
  await page.keyboard.press('Enter');
  const clave = page.getByLabel('Contraseña', { exact: true });
  await expect(clave).toHaveAccessibleDescription('Datos incorrectos, vuelve a intentarlo');

  let envios = 0;
  page.on('request', (peticion) => void (peticion.url().endsWith('auth/login') && envios++));
  await page.getByLabel('Contraseña', { exact: true }).fill(PASSWORD);
  await page.getByLabel('Recordarme').check();
  await page.getByRole('button', { name: 'Iniciar sesión' }).dblclick();
  await page.waitForURL('**/dashboard');
  expect(envios).toBe(1);

  // Another tab of the same user is signed out with this one.
  const vecina = await page.context().newPage();
  await vecina.goto('/dashboard');
  await vecina.getByRole('heading').first().waitFor();

  const otroDia = await browser.newContext({ storageState: await page.context().storageState() });
  const pestana = await otroDia.newPage();
  await pestana.goto(servidor.sitio);
  await pestana.waitForURL('**/dashboard');
  await otroDia.close();

  await page.getByRole('button', { name: 'Salir' }).click();
  await Promise.all([page.waitForURL('**/login'), vecina.waitForURL('**/login')]);
});

test('a collaborator with several branches picks one, on a phone', async ({ page, errores }) => {
  errores.tolera(RECHAZO);
  await page.setViewportSize({ width: 390, height: 844 });
  await page.goto('/login');
  await page.getByLabel('Usuario').fill('ana');
  await page.getByLabel('Contraseña', { exact: true }).fill(PASSWORD);
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', { name: 'Elige tu sucursal' })).toBeVisible();
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(390);
  await page.getByRole('button', { name: 'Norte' }).click();
  await page.waitForURL('**/dashboard');
  expect(await page.evaluate(() => sessionStorage.getItem('sucursal_actual_id'))).toBe('suc-norte');
});

test('the operator proves himself with a second step', async ({ page, servidor, errores }) => {
  errores.tolera(RECHAZO);
  await page.goto('/login');
  await page.getByLabel('Usuario').fill('operador');
  await page.getByLabel('Contraseña', { exact: true }).fill(PASSWORD);
  await page.keyboard.press('Enter');
  const codigo = page.getByLabel('Código de acceso');
  await codigo.fill('abc');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('alert').filter({ hasText: 'Código' })).toBeVisible();
  await codigo.fill(ultimoCodigo(servidor));
  await page.keyboard.press('Enter');
  await page.waitForURL('**/admin');
});

test('a forgotten password is replaced by a code from the mail', async ({ page, servidor, errores }) => {
  errores.tolera(RECHAZO);
  await page.goto('/login');
  await page.getByLabel('Usuario').fill('pedro');
  await page.getByRole('button', { name: '¿Olvidaste tu contraseña?' }).click();
  await page.getByRole('button', { name: 'Enviar código' }).click();
  await page.getByLabel('Código').fill('000000');
  await page.getByLabel('Nueva contraseña').fill('Martillo-9');
  await page.getByLabel('Confirmar contraseña').fill('Martillo-9');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Código inválido, expirado o bloqueado')).toBeVisible();
  await sinBarreras(page);
  await page.getByLabel('Código').fill(ultimoCodigo(servidor));
  await page.keyboard.press('Enter');
  await expect(page.getByText('¡Listo!')).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Iniciar sesión' }).click();
  await page.getByLabel('Contraseña', { exact: true }).fill('Martillo-9');
  await page.keyboard.press('Enter');
  await page.waitForURL('**/dashboard');
});

test('a session that ends in the middle of work leads back to the sign-in page', async ({
  page,
  entra,
  errores,
}) => {
  errores.tolera(RECHAZO);
  await entra();
  await page.evaluate(() => sessionStorage.setItem('token', 'vencido'));
  await page.reload();
  await page.waitForURL('**/login');
  expect(await page.evaluate(() => sessionStorage.length)).toBe(0);
});

test('what could not be loaded says so, and opens once the server is back', async ({
  page,
  context,
  errores,
}) => {
  errores.tolera(/Failed to load resource|dynamically imported module/);
  await page.goto('/login');
  await page.getByLabel('Usuario').waitFor();
  await context.route('**/*', (peticion) => peticion.abort());
  for (const boton of [/Crea una cuenta/, /Olvidaste tu contraseña/]) {
    await page.getByText(boton).click();
    await expect(page.getByText('No pudimos abrirlo.')).toBeVisible();
    await page.getByRole('button', { name: 'Cerrar' }).click();
  }
  await context.unroute('**/*');
  await page.getByText('Crea una cuenta').click();
  await page.waitForURL('**/register');
});
