import type { Page } from '@playwright/test';
import { expect, sinBarreras, test } from './talvex.ts';

const boton = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function abreCotizaciones(page: Page, entra: () => Promise<void>): Promise<void> {
  await page.addInitScript(() => localStorage.setItem('menu_option', 'cotizaciones'));
  await entra();
  await expect(page.getByText('cotizaciones registradas')).toBeVisible();
}

/** A quote with a product and a service, ready to be sent. */
async function cotiza(page: Page): Promise<void> {
  await boton(page, 'Nueva cotización').click();
  await page.getByRole('searchbox', { name: 'Buscar por nombre' }).fill('Mazo de hule 16 oz');
  await page.getByRole('button').filter({ hasText: 'Mazo de hule 16 oz' }).first().click();
  await page.getByRole('button', { name: /^Detalles de Mazo/ }).click();
  await page.getByLabel('Desc. %').fill('10');
  await boton(page, 'Agregar servicio').click();
  await page.getByLabel('Nombre del servicio').fill('Entrega a domicilio');
  await page.getByLabel('Precio').fill('350');
  await page.getByLabel('Descripción').fill('Hasta la puerta.');
  await expect(boton(page, 'Siguiente')).toBeDisabled();
  await page.getByLabel('Fecha de vencimiento').click();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
}

/** The folio of the detail, once it is there. */
async function folioAbierto(page: Page): Promise<string> {
  const titulo = page.getByRole('heading', { level: 1 });
  await expect(titulo).toHaveText(/^COT-/);
  return titulo.innerText();
}

async function guarda(page: Page, cliente: string): Promise<void> {
  await boton(page, 'Siguiente').click();
  await expect(page.getByText('Falta: Cliente, Forma de pago (SAT)')).toBeVisible();
  await boton(page, 'Elegir cliente').click();
  await page.getByPlaceholder('Buscar cliente').fill(cliente);
  await page.getByRole('option', { name: cliente }).click();
  await boton(page, 'Efectivo').click();
  await boton(page, 'Guardar borrador').dblclick();
  await expect(page.getByText('Cotización guardada')).toBeVisible();
}

/** The customer's phone, with the link that the shop's owner copied. */
async function enSuTelefono(page: Page): Promise<Page> {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await boton(page, 'Copiar link público').click();
  await expect(page.getByText('Link copiado')).toBeVisible();
  const link = await page.evaluate(() => navigator.clipboard.readText());
  const telefono = await page
    .context()
    .browser()!
    .newContext({
      viewport: { width: 390, height: 844 },
      hasTouch: true,
      isMobile: true,
    });
  const suya = await telefono.newPage();
  await suya.goto(link);
  return suya;
}

test('a quote in dollars is sent, accepted on a phone and sold as it was accepted', async ({
  page,
  entra,
  servidor,
}) => {
  test.slow();
  await abreCotizaciones(page, entra);
  await cotiza(page);
  await page.getByLabel('Moneda').selectOption('USD');
  await sinBarreras(page);
  await guarda(page, 'Constructora Piedra Alta');
  await page.getByText('Constructora Piedra Alta').first().click();

  await boton(page, 'Enviar al cliente').click();
  const dialogo = page.getByRole('dialog', { name: /^Enviar COT-/ });
  await expect(dialogo.getByTitle('Vista previa PDF')).toBeVisible();
  await dialogo.getByRole('button', { name: 'Enviar al cliente' }).click();
  await expect(page.getByText('Cotización enviada al cliente')).toBeVisible();
  const folio = await folioAbierto(page);
  expect(servidor.buzon()).toContain(`Cotización ${folio} de Ferretería La Herradura`);
  expect(servidor.buzon()).toContain(`${folio}.pdf`);

  const telefono = await enSuTelefono(page);
  await expect(telefono.getByRole('heading', { name: folio })).toBeVisible();
  await expect(telefono.getByText('Hasta la puerta.')).toBeVisible();
  await expect(boton(telefono, 'Aceptar cotización')).toBeInViewport();
  await sinBarreras(telefono);
  await boton(telefono, 'Aceptar cotización').tap();
  await expect(telefono.getByText('¡Cotización aceptada!')).toBeVisible();
  await telefono.reload();
  await expect(telefono.getByText('¡Cotización aceptada!')).toBeVisible();
  await telefono.context().close();

  await boton(page, 'Volver').click();
  await page.getByText(folio).first().click();
  await boton(page, 'Convertir a venta').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Confirmar' }).click();
  await expect(page.getByText('Venta creada en borrador')).toBeVisible();
  await page.getByRole('navigation').getByText('Ventas', { exact: true }).last().click();
  await expect(page.getByRole('row', { name: /Constructora Piedra Alta.*Borrador.*USD/ })).toBeVisible();
});

test('the PDF opens in the editor from the press itself; the customer says no and why', async ({
  page,
  entra,
}) => {
  test.slow();
  await abreCotizaciones(page, entra);
  await cotiza(page);
  await guarda(page, 'Hotel Posada del Ángel');
  await page.getByText('Hotel Posada del Ángel').first().click();
  const folio = await folioAbierto(page);
  for (let vez = 0; vez < 2; vez++) {
    const [pestana] = await Promise.all([page.waitForEvent('popup'), boton(page, 'Editar PDF').click()]);
    await pestana.waitForURL(/\/herramientas\/editor-pdf\/[\w-]{20,}\?volverA=cotizacion&id=/);
    expect(new URL(pestana.url()).searchParams.get('folio')).toBe(folio);
    await pestana.close();
  }
  await boton(page, 'Enviar al cliente').click();
  await page.getByLabel('No enviar correo al cliente').check();
  await page.getByRole('dialog').getByRole('button', { name: 'Enviar al cliente' }).click();
  await expect(page.getByText('Cotización enviada al cliente')).toBeVisible();

  const telefono = await enSuTelefono(page);
  await boton(telefono, 'Rechazar').tap();
  await expect(boton(telefono, 'Confirmar rechazo')).toBeInViewport();
  await telefono.getByPlaceholder('Escribe el motivo').fill('Ya lo conseguí.');
  await boton(telefono, 'Confirmar rechazo').tap();
  await expect(telefono.getByRole('heading', { name: 'Cotización rechazada' })).toBeVisible();
  await telefono.context().close();
  await boton(page, 'Volver').click();
  await page.getByText(folio).first().click();
  await expect(page.getByText('Ya lo conseguí.')).toBeVisible();
});
