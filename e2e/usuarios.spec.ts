import type { Page } from '@playwright/test';
import { PASSWORD, expect, sinBarreras, test } from './talvex.ts';

const ficha = (page: Page) => page.getByRole('dialog');
const interruptor = (page: Page, nombre: string) =>
  ficha(page).getByRole('switch', { name: new RegExp(`^${nombre}`) });

async function abreUsuarios(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'mariana' }).click();
  await page.getByRole('button', { name: 'Gestión de Usuarios' }).click();
}

test('a new collaborator sees just what she was given, and loses a right in the middle of a sale', async ({
  page,
  browser,
  entra,
  servidor,
}) => {
  await entra();
  await abreUsuarios(page);
  await expect(page.getByRole('row', { name: /mariana/ })).toHaveCount(0);
  await page.getByRole('button', { name: 'Nuevo usuario' }).click();
  await ficha(page).getByLabel('Nombre de usuario').fill('marta.solis');
  await ficha(page).getByLabel('Contraseña', { exact: true }).fill(PASSWORD);
  await ficha(page).getByLabel('Confirmar contraseña').fill(PASSWORD);
  await sinBarreras(page);
  await ficha(page).getByRole('button', { name: 'Crear y configurar permisos' }).dblclick();

  await ficha(page).getByLabel('Cargar permisos desde rol…').selectOption('Cajero');
  await interruptor(page, 'Cotizar a crédito').click();
  await expect(interruptor(page, 'Crear cotización')).toBeChecked();
  await ficha(page).getByRole('tab', { name: 'Sucursales' }).click();
  await ficha(page)
    .getByRole('checkbox', { name: /Centro/ })
    .click();
  await ficha(page).getByRole('checkbox', { name: /Norte/ }).click();
  await ficha(page).getByRole('button', { name: 'Guardar acceso' }).click();
  await expect(ficha(page).getByRole('button', { name: 'Guardado' })).toBeVisible();

  const suya = await (await browser.newContext({ baseURL: servidor.sitio })).newPage();
  await suya.goto('/login');
  await suya.getByLabel('Usuario').fill('marta.solis');
  await suya.getByLabel('Contraseña', { exact: true }).fill(PASSWORD);
  await suya.getByRole('button', { name: 'Iniciar sesión' }).click();
  await suya.getByLabel('Correo electrónico').fill('marta@laherradura.example');
  await suya.getByLabel('Teléfono').fill('5555507001');
  await suya.getByRole('button', { name: 'Continuar' }).click();
  await suya.getByText('Paso 1 de 2').waitFor();
  await suya.getByRole('button', { name: 'Saltar por ahora' }).click();
  await suya.getByText('Paso 2 de 2').waitFor();
  await suya.getByRole('button', { name: 'Saltar por ahora' }).click();
  await suya.getByRole('button', { name: /^Centro/ }).click();
  await suya.getByRole('button', { name: 'Omitir' }).click();

  const menu = suya.getByRole('navigation', { name: 'Navegación principal' });
  await expect(menu.getByRole('button', { name: 'Cierre de caja' })).toBeVisible();
  await expect(menu.getByRole('button', { name: 'Proveedores' })).toHaveCount(0);
  await menu.getByRole('button', { name: 'Ventas' }).last().click();
  await suya.getByRole('button', { name: 'Nueva venta' }).click();
  const mazo = suya.getByText('Mazo de hule 16 oz', { exact: true });
  await mazo.first().click();
  await expect(mazo).toHaveCount(2);

  // Switched just before the panel closes, and sent all the same.
  await ficha(page).getByRole('tab', { name: 'Permisos' }).click();
  const guardados = page.waitForResponse(/permisos\/usuario\/[^/]+$/);
  await interruptor(page, 'Crear venta').click();
  await page.keyboard.press('Escape');
  await guardados;

  await suya.getByLabel('Paga con').fill('200');
  await suya.getByRole('button', { name: 'Cobrar y continuar' }).click();
  await expect(suya.getByText('Te falta: Crear venta').first()).toBeVisible();
  await expect(mazo).toHaveCount(2);
});
