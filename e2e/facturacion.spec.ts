import { readFile } from 'node:fs/promises';
import { expect, sinBarreras, test } from './talvex.ts';

test('an invoice gives its files, and is cancelled with the one that replaces it', async ({
  page,
  entra,
  errores,
}) => {
  await page.addInitScript(() => localStorage.setItem('menu_option', 'facturacion'));
  await entra();
  await expect(page.getByText(/^\d+ facturas registradas$/)).toBeVisible();
  await page.getByLabel('Estado').selectOption('Vigente');
  await sinBarreras(page);

  const vigentes = page.getByRole('row', { name: /Vigente/ });
  const uuid = /[0-9A-F]{8}(-[0-9A-F]{4}){3}-[0-9A-F]{12}/;
  const sustituta = uuid.exec(await vigentes.nth(1).innerText())![0];
  const folio = /F-\d+/.exec(await vigentes.first().innerText())![0];
  // The first answer gets lost: the way back and another try are there.
  errores.tolera(/ERR_FAILED/);
  await page.route(/\/facturacion\/factura-\d+/, (ruta) => ruta.abort(), { times: 1 });
  await vigentes.first().click();
  await expect(page.getByText('No se pudo abrir la factura.')).toBeVisible();
  await page.getByRole('button', { name: 'Reintentar' }).click();
  await expect(page.getByRole('heading', { name: `Factura ${folio}` })).toBeVisible();

  const [xml] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', { name: 'Descargar XML' }).click(),
  ]);
  expect(xml.suggestedFilename()).toBe(`${folio}.xml`);
  expect(await readFile(await xml.path(), 'utf8')).toContain('<cfdi:Comprobante');
  const hacer = page.getByRole('button', { name: 'Reintentar PDF' });
  if (await hacer.isVisible()) await hacer.click();
  const direccion = await page.getByRole('link', { name: 'Descargar PDF' }).getAttribute('href');
  expect((await (await page.request.get(direccion!)).body()).subarray(0, 5).toString()).toBe('%PDF-');

  await page.getByRole('button', { name: 'Cancelar factura' }).click();
  await page.getByLabel('Motivo de cancelación').selectOption('01');
  await page.getByRole('button', { name: 'Confirmar cancelación' }).click();
  await expect(page.getByText('El motivo 01 requiere el UUID')).toBeVisible();
  await page.getByLabel('UUID de la factura sustituta').fill(` ${sustituta} `);
  await sinBarreras(page);
  const [peticion] = await Promise.all([
    page.waitForRequest(/\/cancelar/),
    page.getByRole('button', { name: 'Confirmar cancelación' }).click(),
  ]);
  expect(peticion.postDataJSON()).toMatchObject({ motivo: '01', uuid_sustitucion: sustituta });
  await expect(page.getByText('Cancelada', { exact: true }).first()).toBeVisible();
  await expect(page.getByRole('button', { name: 'Descargar XML' })).toBeHidden();
  await page.getByRole('button', { name: 'Volver' }).click();
  await page.getByLabel('Estado').selectOption('Cancelada');
  await expect(page.getByRole('row', { name: new RegExp(folio) })).toBeVisible();
});
