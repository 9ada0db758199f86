import { expect, sinBarreras, test } from './talvex.ts';

const CELULAR = { width: 390, height: 844 };

test('the owner settles what waits on the start screen', async ({ page, entra }) => {
  await entra();
  await expect(page.getByRole('heading', { name: 'Ventas en borrador' })).toBeVisible();
  await sinBarreras(page);

  const alertas = page.locator('app-inicio-tarjeta', { hasText: 'Alertas de caducidad' });
  const pendientes = await alertas.getByRole('listitem').count();
  await alertas.getByRole('button', { name: 'Marcar como resuelta' }).first().click();
  await expect(alertas.getByRole('listitem')).toHaveCount(pendientes - 1);
  await page.reload();
  await expect(alertas.getByRole('listitem')).toHaveCount(pendientes - 1);
});

test('the dashboard comes back to the view one left', async ({ page, entra }) => {
  await entra();
  await page
    .getByRole('main')
    .getByRole('button', { name: /^Ver todas/ })
    .first()
    .click();
  await expect(page.getByRole('heading', { name: 'Ventas', level: 1 })).toBeVisible();
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Ventas', level: 1 })).toBeVisible();

  await page.getByRole('button', { name: 'mariana' }).click();
  await expect(page.getByRole('heading', { name: 'Configuración', level: 1 })).toBeVisible();
  await expect(page.locator('app-menu')).toBeHidden();
  await page.getByRole('button', { name: 'Volver' }).click();
  await expect(page.getByRole('heading', { name: 'Ventas', level: 1 })).toBeVisible();
});

test('a cashier sees only what he may, and signs out for good', async ({ page, entra }) => {
  await page.addInitScript(() => localStorage.setItem('menu_option', 'reportes'));
  await entra('luis');
  await expect(page.getByRole('heading', { name: 'Inicio', level: 1 })).toBeVisible();
  const menu = page.getByRole('navigation', { name: 'Navegación principal' });
  await expect(menu.getByRole('button', { name: 'Cierre de caja' })).toBeVisible();
  await expect(menu.getByRole('button', { name: 'Reportes' })).toHaveCount(0);

  await page.getByRole('button', { name: 'Salir' }).click();
  await page.waitForURL('**/login');
  await page.goto('/dashboard');
  await page.waitForURL('**/login');
});

test('a collaborator with two branches cannot go on without one', async ({ page, entra }) => {
  await entra('ana');
  const pregunta = page.getByRole('dialog');
  await expect(pregunta.getByRole('heading', { name: 'Elige tu sucursal' })).toBeVisible();
  await page.keyboard.press('Escape');
  await pregunta.getByRole('button', { name: /^Norte/ }).click();
  await expect(pregunta).toBeHidden();
  await page.reload();
  await expect(page.getByRole('main').getByRole('heading', { name: 'Inicio' })).toBeVisible();
  await expect(pregunta).toBeHidden();
});

test('on a phone every view is two taps away', async ({ page, entra }) => {
  await page.setViewportSize(CELULAR);
  await entra();
  const barra = page.locator('app-mobile-nav');
  await expect(barra.getByRole('button')).toHaveText([
    /Inventario/,
    /Ventas/,
    /Cobrar/,
    /Cierre de caja/,
    /Más/,
  ]);
  const mas = barra.getByRole('button', { name: 'Más opciones' });
  const hoja = page.getByRole('dialog', { name: 'Más opciones' });

  await mas.click();
  await sinBarreras(page);
  await page.keyboard.press('Escape');
  await expect(hoja).toBeHidden();
  await expect(mas).toBeFocused();

  await mas.click();
  await hoja.getByRole('button', { name: 'Proveedores' }).click();
  await expect(hoja).toBeHidden();
  await expect(page.getByRole('main').getByRole('heading', { name: 'Proveedores' })).toBeVisible();
});

test('work goes on after the server was away', async ({ page, entra, servidor, errores }) => {
  errores.tolera(/ERR_CONNECTION_REFUSED|dynamically imported/);
  await entra();
  await expect(page.getByRole('heading', { name: 'Ventas en borrador' })).toBeVisible();
  await servidor.detiene();
  const menu = page.getByRole('navigation', { name: 'Navegación principal' });
  await menu.getByRole('button', { name: 'Cierre de caja' }).click();
  await menu.getByRole('button', { name: 'Inicio' }).click();
  await expect(page.getByText('No pudimos cargar tu resumen')).toBeVisible();
  await servidor.arranca();
  await page.getByRole('button', { name: 'Reintentar' }).click();
  await expect(page.getByRole('heading', { name: 'Ventas en borrador' })).toBeVisible();
});
