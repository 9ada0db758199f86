import { expect, sinBarreras, test } from './talvex.ts';

test.beforeEach(({ page }) => page.addInitScript(() => localStorage.setItem('menu_option', 'ordencompra')));

test('an order is written, issued with its PDF by mail, and received in two parts', async ({
  page,
  entra,
  servidor,
  errores,
}) => {
  errores.tolera(/409 .*\/recibir/);
  const boton = (name: string) => page.getByRole('button', { name, exact: true });
  await entra();
  await boton('Nueva OC').click();
  await page.getByPlaceholder('Buscar por nombre, código de barras o SKU…').fill('Mazo de hule 16 oz');
  await page.getByRole('button', { name: /^Mazo de hule 16 oz Mazo.*Stock/ }).click({ clickCount: 3 });
  await boton('Siguiente').click();
  await boton('Guardar borrador').click();
  await expect(page.getByText('Sucursal y proveedor son obligatorios').first()).toBeVisible();
  await page.getByRole('button', { name: /Elegir proveedor/ }).click();
  await page.getByRole('option', { name: /Tornillería Montes/ }).click();
  await boton('Efectivo').click();
  await boton('Guardar borrador').click();

  const fila = page.getByRole('row').nth(1);
  await expect(fila).toContainText('Tornillería Montes');
  await expect(fila).toContainText('Borrador');
  await sinBarreras(page);
  await fila.click();
  await boton('Emitir orden').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Emitir orden' }).click();
  await expect(page.getByText('Orden emitida y correo enviado al proveedor')).toBeVisible();
  expect(servidor.buzon()).toContain('ventas@montes.example');

  for (const [llega, estado] of [
    ['1', 'Recibida parcial'],
    ['2', 'Recibida'],
  ] as const) {
    await boton('Recibir').click();
    const cantidad = page.getByLabel(/Llega ahora: Mazo/);
    await cantidad.fill('12');
    await boton('Confirmar recepción').click();
    await expect(page.getByRole('dialog').getByRole('alert')).toBeVisible();
    await cantidad.fill(llega);
    await boton('Confirmar recepción').click();
    await expect(page.locator('app-page-header')).toContainText(estado);
  }
  await expect(boton('Recibir')).toHaveCount(0);
});
