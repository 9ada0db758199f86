import { expect, sinBarreras, test } from './talvex.ts';

test('stock without a lot is split into lots, never more than there is', async ({ page, entra }) => {
  await page.addInitScript(() => localStorage.setItem('menu_option', 'inventario'));
  await entra();
  const pintura = page.locator('app-inventario-tarjeta').filter({ hasText: 'Pintura y acabados' });
  await pintura.getByRole('button', { name: /Ver productos/ }).click();
  await page.getByRole('searchbox').fill('IMP-0182');
  await page.getByRole('button', { name: /Ver detalle/ }).click();
  await page.getByRole('tab', { name: 'Lotes y caducidad' }).click();
  await page.getByRole('button', { name: 'Asignar legado a lotes' }).click();

  const cantidad = page.getByLabel('Cantidad');
  const legado = Number(await cantidad.inputValue());
  await cantidad.fill(String(legado + 1));
  await page.getByRole('button', { name: 'Guardar asignación' }).click();
  await expect(page.getByRole('alert')).toContainText('supera el legado disponible');
  await cantidad.fill(String(legado - 1));
  await page.getByLabel('Folio del lote').fill('L-2026');
  await sinBarreras(page);
  await page.getByRole('button', { name: 'Guardar asignación' }).click();

  await expect(page.getByRole('row', { name: /L-2026/ })).toContainText(`${legado - 1} pz`);
  await expect(page.getByRole('row', { name: /Legado, sin lote/ })).toContainText('1 pz');
});
