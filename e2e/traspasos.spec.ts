import { expect, sinBarreras, test } from './talvex.ts';

test.beforeEach(({ page }) => page.addInitScript(() => localStorage.setItem('menu_option', 'traspasos')));

test('goods reach another branch once their difference there is resolved', async ({ page, entra }) => {
  await entra();
  await page.getByLabel('Inventario destino').selectOption('inv-plomeria');
  const busqueda = page.getByPlaceholder('Buscar por nombre o SKU…');
  for (const nombre of ['Llave stillson 18"', 'Casco de seguridad amarillo']) {
    await busqueda.fill(nombre);
    await page.getByRole('button', { name: `Agregar ${nombre}`, exact: true }).click();
  }
  const cantidad = page.getByLabel('Cantidad: Llave stillson 18"', { exact: true });
  await cantidad.fill('99999');
  await expect(page.getByRole('button', { name: 'Crear traspaso' })).toBeDisabled();
  await cantidad.fill('2');
  await sinBarreras(page);
  await page.getByRole('button', { name: 'Crear traspaso' }).click();

  const confirmar = page.getByRole('button', { name: 'Confirmar traspaso' });
  await expect(confirmar).toBeDisabled();
  await page.getByRole('button', { name: 'Resolver diferencias' }).click();
  await page.getByRole('button', { name: /Ver diferencias/ }).click();
  await expect(page.getByRole('dialog').getByText('Precio de venta')).toBeVisible();
  await page.getByRole('button', { name: 'Aceptar cambios' }).click();
  await confirmar.click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Confirmar' }).click();

  await expect(page.getByText('Traspaso confirmado')).toBeVisible();
  await page.getByRole('tab', { name: 'Historial' }).click();
  await expect(page.getByRole('row').nth(1)).toContainText('Confirmado');
});

test('a count is corrected by its difference, not by what the list showed', async ({ page, entra }) => {
  await entra();
  await page.getByRole('tab', { name: 'Ajuste de inventario' }).click();
  await page.getByLabel('Inventario', { exact: true }).selectOption('inv-herramienta');
  await page.getByLabel('Buscar artículo').fill('Casco de seguridad amarillo');
  const casco = page.getByRole('cell', { name: 'Casco de seguridad amarillo', exact: true });
  const fila = page.getByRole('row').filter({ has: casco });
  const stock = Number(await fila.getByRole('cell').nth(1).innerText());
  await fila.getByRole('textbox').fill('-3');
  await fila.getByRole('button', { name: 'Aplicar' }).click();
  await expect(fila.getByRole('cell').nth(1)).toHaveText(String(stock - 3));
});
