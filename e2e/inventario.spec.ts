import type { Page } from '@playwright/test';
import { expect, sinBarreras, test } from './talvex.ts';

const tarjeta = (page: Page, nombre: string) =>
  page.locator('app-inventario-tarjeta').filter({ hasText: nombre });
const renglon = (page: Page, texto: string) => page.getByRole('row', { name: texto });

async function abre(page: Page, inventario: string, busca: string): Promise<void> {
  await tarjeta(page, inventario).getByRole('button', { name: 'Ver productos' }).click();
  await page.getByRole('searchbox').fill(busca);
}

/** A change by somebody else, with the page's session. */
async function aparte(page: Page, method: string, ruta: string, data: object) {
  const token = await page.evaluate(() => sessionStorage.getItem('token'));
  const headers = { authorization: `Bearer ${token}` };
  const respuesta = await page.request.fetch(`/pos_server/${ruta}`, { method, headers, data });
  expect(respuesta.ok(), await respuesta.text()).toBe(true);
  return (await respuesta.json()) as { venta: { id: string } };
}

test.beforeEach(async ({ page }) => {
  await page.addInitScript(() => {
    if (!localStorage.getItem('menu_option')) localStorage.setItem('menu_option', 'inventario');
  });
});

test('an inventory from the template, its first product scanned into the form and found at the till', async ({
  page,
  entra,
}) => {
  await entra();
  await page.getByRole('button', { name: 'Nuevo inventario' }).click();
  await page.getByRole('button', { name: 'Siguiente' }).click();
  await expect(page.getByText('Este campo es requerido')).toBeVisible();
  await page.getByLabel('Nombre del inventario').fill('Jardinería');
  await page.getByRole('button', { name: 'Siguiente' }).click();
  await sinBarreras(page);
  await page.getByRole('button', { name: 'Crear inventario' }).dblclick();

  await page.getByRole('button', { name: 'Agregar primer producto' }).click();
  const forma = page.getByRole('dialog', { name: 'Nuevo producto' });
  await forma.getByLabel('Código de barras').pressSequentially('0012345678905');
  await page.keyboard.press('Enter');
  await expect(forma.getByLabel('Código de barras')).not.toBeFocused();
  await forma.getByRole('button', { name: 'Agregar', exact: true }).click();
  await expect(
    page.getByText('Completa los campos obligatorios: Nombre del producto, Categoría'),
  ).toBeVisible();

  await forma.getByLabel('Nombre del producto').fill('Regadera de 8 litros');
  await forma.getByLabel('Stock').fill('2.5');
  await expect(forma.getByLabel('Stock')).toHaveValue('3');
  await forma.getByLabel('Precio de venta').fill('189.90');
  await expect(forma.getByLabel('Unidad de medida')).toHaveValue('Pieza');
  await forma.getByLabel('Categoría').fill('Riego');
  await page.keyboard.press('Enter');
  await sinBarreras(page);
  await forma.getByRole('button', { name: 'Agregar', exact: true }).click();
  await expect(renglon(page, 'Regadera de 8 litros')).toContainText('$189.9');
  await page.getByRole('button', { name: 'Volver' }).click();
  await expect(tarjeta(page, 'Jardinería')).toHaveCount(1);

  await page.getByRole('button', { name: 'Ventas', exact: true }).last().click();
  await page.getByRole('button', { name: 'Nueva venta' }).click();
  await page.getByRole('searchbox', { name: 'Buscar por nombre' }).fill('0012345678905');
  await expect(page.getByRole('button', { name: /^Regadera de 8 litros/ })).toBeVisible();
});

test('a price is changed while another one sells: what was sold stays sold', async ({ page, entra }) => {
  await entra();
  await abre(page, 'Herramienta', 'MAR-0001');
  const martillo = renglon(page, 'Martillo de uña 8 oz');
  const stock = Number(await martillo.getByRole('cell').nth(4).innerText());
  await martillo.getByRole('button', { name: 'Editar' }).click();

  const linea = {
    tipo: 'producto',
    inventario_id: 'prod-0001',
    nombre: 'Martillo',
    cantidad: 2,
    precio_unitario: 129,
    descuento_pct: 0,
    iva_pct: 16,
  };
  const { venta } = await aparte(page, 'POST', 'ventas', {
    sucursal_id: 'suc-centro',
    es_credito: false,
    forma_pago_sat: '04',
    moneda: 'MXN',
    iva_pct: 16,
    requiere_factura: false,
    lineas: [linea],
  });
  await aparte(page, 'PATCH', `ventas/${venta.id}/confirmar`, {});

  const forma = page.getByRole('dialog', { name: 'Editar producto' });
  await forma.getByLabel('Precio de venta').fill('139');
  await forma.getByRole('button', { name: 'Guardar cambios' }).click();
  await expect(martillo).toContainText('$139');
  await expect(martillo.getByRole('cell').nth(4)).toHaveText(String(stock - 2));
});

test('a sold product is put aside, leaves the selection and comes back', async ({ page, entra }) => {
  await entra();
  await abre(page, 'Herramienta', 'MAR-0001');
  const martillo = renglon(page, 'Martillo de uña 8 oz');
  await martillo.getByRole('checkbox').check();
  await expect(page.getByText('1 seleccionado')).toBeVisible();
  await martillo.getByRole('button', { name: 'Eliminar' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Confirmar' }).click();
  await expect(martillo).toContainText('Inactivo');
  await expect(martillo.getByRole('checkbox')).toBeDisabled();
  await expect(page.getByText('1 seleccionado')).toBeHidden();
  await sinBarreras(page);
  await martillo.getByRole('button', { name: 'Reactivar producto' }).click();
  await expect(martillo).not.toContainText('Inactivo');

  await martillo.getByRole('button', { name: 'Ver detalle' }).click();
  for (const pestana of ['Movimientos', 'Ventas', 'Documentos', 'Clasificación', 'Clientes', 'Proveedores']) {
    await page.getByRole('tab', { name: pestana }).click();
    await expect(page.getByRole('alert')).toHaveCount(0);
  }
});
