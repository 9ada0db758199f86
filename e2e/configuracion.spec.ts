import type { Page } from '@playwright/test';
import { expect, sinBarreras, test } from './talvex.ts';

/** Opens the settings on one of their tabs. */
async function configura(page: Page, tab: string): Promise<void> {
  await page.getByRole('button', { name: 'Configuración' }).click();
  await page.getByRole('button', { name: tab, exact: true }).click();
}

test('a company changes its modules and folios: the menu and the next sale follow at once', async ({
  page,
  entra,
}) => {
  await entra();
  const proyectos = page.getByRole('button', { name: 'Proyectos', exact: true });
  await expect(proyectos.first()).toBeVisible();
  await configura(page, 'General');

  await page.getByLabel('Prefijo de folio para Ventas').fill('mostrador-');
  await expect(page.getByText('Ejemplo: MOSTRADOR-00001')).toBeVisible();
  await page.getByLabel('RFC').fill('abc');
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await expect(page.getByText('Revisa el RFC')).toBeVisible();

  // What is typed is not lost by a look at another tab.
  await page.getByRole('button', { name: 'Sucursales', exact: true }).click();
  await page.getByRole('button', { name: 'Quedarme' }).click();
  await expect(page.getByLabel('Prefijo de folio para Ventas')).toHaveValue('MOSTRADOR-');

  await page.getByLabel('RFC').fill('hml010101aaa');
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await expect(page.getByText('Datos de empresa guardados correctamente.')).toBeVisible();
  await page.getByRole('button', { name: /^Abarrotes y minisúper/ }).click();
  await page.getByRole('button', { name: 'Guardar módulos' }).click();
  await expect(page.getByText('Módulos actualizados correctamente.')).toBeVisible();
  await sinBarreras(page);

  await page.getByRole('button', { name: 'Volver' }).click();
  await page.getByRole('button', { name: 'Ventas', exact: true }).last().click();
  await expect(proyectos).toHaveCount(0);
  await page.getByRole('button', { name: 'Nueva venta' }).click();
  await page
    .getByRole('button', { name: /Mazo de hule 16 oz/ })
    .first()
    .click();
  await page.getByLabel('Paga con').fill('200');
  await Promise.all([
    page.getByText(/Venta MOSTRADOR-\d+ registrada y pagada/).waitFor(),
    page.getByRole('button', { name: 'Cobrar y continuar' }).click(),
  ]);
});
