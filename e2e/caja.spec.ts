import type { Page, Route } from '@playwright/test';
import { expect, pierdeRespuesta, sinBarreras, test } from './talvex.ts';

async function abreCaja(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Cierre de caja' }).click();
  await expect(page.getByRole('heading', { name: 'Caja', exact: true })).toBeVisible();
}

test('a cashier’s day: open once, withdraw once although the answer is lost, close short', async ({
  page,
  entra,
  errores,
}) => {
  errores.tolera(/ERR_FAILED .*\/retiros/);
  await entra();
  await abreCaja(page);
  await page.getByLabel('Monto de cierre').fill('0');
  await page.getByRole('button', { name: 'Cerrar turno' }).click();
  await expect(page.locator('app-aviso-breve')).toContainText('Turno cerrado. Diferencia: -$');

  const aperturas: string[] = [];
  page.on('request', (peticion) => peticion.url().endsWith('/caja/abrir') && aperturas.push(peticion.url()));
  await page.getByRole('tab', { name: 'Turno actual' }).click();
  await page.getByLabel('Fondo inicial').fill('1,250.50');
  await page.getByRole('button', { name: 'Abrir turno' }).dblclick();
  await expect(page.getByText('MXN 1,250.50')).toBeVisible();
  expect(aperturas).toHaveLength(1);

  await pierdeRespuesta(page, '**/retiros');
  const retira = async () => {
    await page.getByRole('button', { name: 'Retirar' }).click();
    await expect(page.getByText('¿Retirar 50.50 MXN de la caja?')).toBeVisible();
    await page.getByRole('button', { name: 'Confirmar' }).click();
  };
  await page.getByLabel('Monto del retiro').fill('50,50');
  await page.getByLabel('Motivo del retiro').fill('Garrafones');
  await retira();
  await expect(page.getByText('No se pudo registrar el retiro')).toBeVisible();
  await retira();
  await expect(page.getByRole('list', { name: 'Retiros de este turno' }).getByRole('listitem')).toHaveText([
    /50\.50 — Garrafones/,
  ]);

  await page.getByLabel('Monto de cierre').fill('1190');
  await page.getByRole('button', { name: 'Cerrar turno' }).click();
  await expect(page.locator('app-aviso-breve')).toContainText('Turno cerrado. Diferencia: -$10.00');
  await expect(page.getByRole('row').nth(1)).toContainText('-MXN 10.00');
});

test('a branch shows its own shift, and no opening form when that could not be loaded', async ({
  page,
  entra,
  errores,
}) => {
  errores.tolera(/ERR_FAILED .*\/caja\/activo/);
  await entra();
  await abreCaja(page);
  const sucursal = page.getByLabel('Sucursal', { exact: true });
  const deAyer = page.getByText('Esta caja quedó abierta de un día anterior.');

  let suelta!: () => void;
  const espera = new Promise<void>((listo) => (suelta = listo));
  // By the time it is let go the screen may have given the request up.
  const retrasa = (ruta: Route) => espera.then(() => ruta.continue()).catch(() => undefined);
  await page.route('**/caja/activo?sucursal_id=suc-norte*', retrasa, { times: 1 });
  await sucursal.selectOption('Norte');
  await expect(page.getByText('Cargando estado de caja…')).toBeVisible();
  await page.route('**/caja/activo?sucursal_id=suc-centro*', (ruta) => ruta.abort(), { times: 1 });
  await sucursal.selectOption('Centro');
  suelta();
  await expect(page.getByText('No se pudo cargar el estado de caja.')).toBeVisible();
  await expect(page.getByLabel('Fondo inicial')).toBeHidden();
  await expect(deAyer).toBeHidden();

  await sucursal.selectOption('Norte');
  await expect(deAyer).toBeVisible();
  await sinBarreras(page);
});

test('a cashier without the rights neither withdraws nor learns the difference', async ({ page, entra }) => {
  await entra('luis');
  await abreCaja(page);
  await expect(page.getByLabel('Fondo inicial').or(page.getByLabel('Monto de cierre'))).toBeVisible();
  await expect(page.getByLabel('Sucursal', { exact: true })).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Retiros de efectivo' })).toBeHidden();
  await page.getByRole('tab', { name: 'Historial de turnos' }).click();
  await expect(page.getByRole('columnheader')).toHaveText([
    'Apertura',
    'Cierre',
    'Cajero',
    'Fondo inicial',
    'Contado',
    'Estado',
  ]);
});
