import type { Page } from '@playwright/test';
import { expect, sinBarreras, test } from './talvex.ts';

const buscador = (page: Page) => page.getByRole('searchbox', { name: 'Buscar por nombre, RFC o email…' });
const guardar = (page: Page) => page.getByRole('button', { name: 'Guardar', exact: true });
const fila = (page: Page, nombre: string) => page.getByRole('row').filter({ hasText: nombre });

async function abrir(page: Page, entra: () => Promise<void>): Promise<void> {
  await page.addInitScript(() => localStorage.setItem('menu_option', 'clientes'));
  await entra();
  await expect(buscador(page)).toBeVisible();
}

test('a company is made in one go with addresses and credit, and buys on credit at once', async ({
  page,
  entra,
}) => {
  await abrir(page, entra);
  await page.getByRole('button', { name: 'Nuevo cliente' }).click();
  await page
    .getByLabel('Nombre *')
    .or(page.getByLabel('Nombre', { exact: true }))
    .fill('Toldos del Bajío');
  await page.getByLabel('RFC').fill('tba900101ab1');
  await page.getByLabel('Razón social (SAT)').fill('TOLDOS DEL BAJIO');
  await page.getByLabel('C.P. (SAT)').fill('37160');

  await page.getByRole('button', { name: 'Agregar condición de crédito' }).click();
  await page.getByRole('button', { name: 'Continuar' }).click();
  await page.getByRole('button', { name: 'Agregar condición', exact: true }).click();
  await expect(page.getByText('Establece un límite de crédito mayor a 0')).toBeVisible();
  await page.getByLabel('Límite de crédito').fill('5000');
  await page.getByLabel('Plazo de pago').selectOption('30 días');
  await page.getByRole('button', { name: 'Agregar condición', exact: true }).click();
  await expect(page.getByText('MXN · Límite 5,000 · 30 días')).toBeVisible();

  await page.getByPlaceholder('Etiqueta').fill('Taller');
  await page.getByPlaceholder('Dirección').fill('Blvd. del Valle 20, León');
  await guardar(page).click();
  await expect(page.getByText('Agrega al menos un correo o teléfono en alguna dirección')).toBeVisible();
  await page.getByRole('button', { name: '+ Agregar dirección' }).click();
  await page.getByPlaceholder('Dirección').fill('Carretera a Silao km 4');
  await page.getByRole('button', { name: 'Agregar', exact: true }).click();
  // Typed, but not added: saving takes it along.
  await page.getByPlaceholder('Valor del contacto').first().fill('477 718 4420');
  await sinBarreras(page);
  await guardar(page).click();

  await expect(fila(page, 'Toldos del Bajío')).toContainText('TBA900101AB1');
  await expect(fila(page, 'Toldos del Bajío')).toContainText('477 718 4420');
  await expect(fila(page, 'Toldos del Bajío')).toContainText('Completo');
  await fila(page, 'Toldos del Bajío').click();
  await expect(page.getByText('Carretera a Silao km 4', { exact: true })).toBeVisible();
  await page.getByRole('tab', { name: 'Crédito' }).click();
  await expect(page.getByText('Disponible $5,000.00')).toBeVisible();
  await sinBarreras(page);

  await page.getByRole('button', { name: 'Ventas', exact: true }).last().click();
  await page.getByRole('button', { name: 'Nueva venta' }).click();
  await page
    .getByRole('button')
    .filter({ has: page.getByText('Mazo de hule 16 oz', { exact: true }) })
    .click();
  await page.getByText('Venta rápida').click();
  await page.getByRole('button', { name: 'Siguiente', exact: true }).click();
  await page.getByRole('button', { name: 'Público general (sin cliente)' }).click();
  await page.getByPlaceholder('Buscar cliente').fill('Toldos');
  await page.getByRole('option', { name: 'Toldos del Bajío' }).click();
  await page.getByLabel('Venta/Cotización a crédito').check();
  await page.getByRole('button', { name: 'Confirmar y vender' }).click();
  await expect(page.getByText('Venta guardada como borrador')).toBeVisible();
});

test('from a customer’s history into a sale, and back to the same place in the list', async ({
  page,
  entra,
}) => {
  await abrir(page, entra);
  await buscador(page).fill('cuatro');
  await fila(page, 'Grupo Obras Cuatro Vientos').click();

  await page.getByRole('tab', { name: 'Comentarios' }).click();
  await page.getByPlaceholder('Agregar un comentario…').fill('Prefiere entregas');
  await page.getByRole('tab', { name: 'Compras' }).click();
  await expect(page.getByRole('row').nth(1)).toContainText('V-');
  await page.getByRole('tab', { name: 'Comentarios' }).click();
  await page.getByPlaceholder('Agregar un comentario…').press('End');
  await page.keyboard.type(' los lunes');
  await page.getByRole('button', { name: 'Agregar', exact: true }).click();
  await expect(page.getByText('Prefiere entregas los lunes')).toBeVisible();

  await page.getByRole('tab', { name: 'Compras' }).click();
  await page.getByRole('row').nth(1).click();
  await expect(page.getByRole('heading', { name: 'Detalle de venta' })).toBeVisible();
  await page.getByRole('button', { name: 'Clientes', exact: true }).click();
  await expect(buscador(page)).toHaveValue('cuatro');
  await expect(page.getByRole('row')).toHaveCount(2);
});

test('access to the portal is given, suspended and given back; the CRM opens signed in', async ({
  page,
  entra,
  servidor,
}) => {
  await abrir(page, entra);
  await buscador(page).fill('gimnasio');
  const gimnasio = fila(page, 'Gimnasio Punto Fuerte');
  await gimnasio.getByRole('button', { name: 'Habilitar acceso al portal' }).click();
  await expect(gimnasio).toContainText('Portal: Activo');
  expect(servidor.buzon()).toContain('/portal/activar/');
  await gimnasio.getByRole('button', { name: 'Suspender acceso al portal' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Confirmar' }).click();
  await expect(gimnasio).toContainText('Portal: Suspendido');
  await gimnasio.getByRole('button', { name: 'Reactivar acceso al portal' }).click();
  await expect(gimnasio).toContainText('Portal: Activo');

  const [crm] = await Promise.all([
    page.context().waitForEvent('page'),
    page.getByRole('button', { name: 'CRM' }).click(),
  ]);
  await expect(crm.getByRole('heading', { name: 'Hola, mariana' })).toBeVisible();
  expect(await crm.evaluate(() => window.opener)).toBeNull();
  await expect(buscador(page)).toBeVisible();
});
