import { expect, sinBarreras, test } from './talvex.ts';

test('a workbook becomes an inventory, with one column sent where it belongs', async ({ page, entra }) => {
  await page.addInitScript(() => localStorage.setItem('menu_option', 'inventario'));
  await entra();
  await page.getByRole('button', { name: 'Nuevo inventario' }).click();
  await page.getByLabel('Nombre del inventario').fill('Abarrotes');
  await page.getByRole('button', { name: 'Siguiente' }).click();
  await page.getByText('Subir Excel').click();
  const dialogo = page.getByRole('dialog', { name: 'Importar inventario desde Excel' });
  await dialogo.locator('input[type=file]').setInputFiles('ejemplos/abarrotes.xlsx');

  await dialogo.getByLabel('Hay', { exact: true }).selectOption('base');
  await dialogo.getByLabel('Hay: Campo existente').selectOption('Stock');
  await sinBarreras(page);
  await dialogo.getByRole('button', { name: 'Confirmar e importar' }).click();
  await expect(dialogo).toContainText('30 productos importados, 2 omitidos');
  await expect(dialogo).toContainText('«31/02/2027» no es una fecha');
  await dialogo.getByRole('button', { name: 'Listo' }).click();

  const tarjeta = page.locator('app-inventario-tarjeta').filter({ hasText: 'abarrotes' });
  await tarjeta.getByRole('button', { name: 'Ver productos' }).click();
  await expect(page.getByRole('row', { name: /Arroz súper extra 1 kg/ })).toContainText('60');
});
