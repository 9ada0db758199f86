import type { Page } from '@playwright/test';
import { selloDePrueba } from '../server/facturacion/sello.pruebas.ts';
import { expect, sinBarreras, test } from './talvex.ts';

/** Opens the settings on one of their tabs. */
async function configura(page: Page, tab: string): Promise<void> {
  await page.getByRole('button', { name: 'Configuración' }).click();
  await page.getByRole('button', { name: tab, exact: true }).click();
}

test('a company changes its modules and folios: the menu and the next sale follow at once', async ({
  page,
  entra,
}) => {
  await entra();
  const proyectos = page.getByRole('button', { name: 'Proyectos', exact: true });
  await expect(proyectos.first()).toBeVisible();
  await configura(page, 'General');

  await page.getByLabel('Prefijo de folio para Ventas').fill('mostrador-');
  await expect(page.getByText('Ejemplo: MOSTRADOR-00001')).toBeVisible();
  await page.getByLabel('RFC').fill('abc');
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await expect(page.getByText('Revisa el RFC')).toBeVisible();

  // What is typed is not lost by a look at another tab.
  await page.getByRole('button', { name: 'Sucursales', exact: true }).click();
  await page.getByRole('button', { name: 'Quedarme' }).click();
  await expect(page.getByLabel('Prefijo de folio para Ventas')).toHaveValue('MOSTRADOR-');

  await page.getByLabel('RFC').fill('hml010101aaa');
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await expect(page.getByText('Datos de empresa guardados correctamente.')).toBeVisible();
  await page.getByRole('button', { name: /^Abarrotes y minisúper/ }).click();
  await page.getByRole('button', { name: 'Guardar módulos' }).click();
  await expect(page.getByText('Módulos actualizados correctamente.')).toBeVisible();
  await sinBarreras(page);

  await page.getByRole('button', { name: 'Volver' }).click();
  await page.getByRole('button', { name: 'Ventas', exact: true }).last().click();
  await expect(proyectos).toHaveCount(0);
  await page.getByRole('button', { name: 'Nueva venta' }).click();
  await page
    .getByRole('button', { name: /Mazo de hule 16 oz/ })
    .first()
    .click();
  await page.getByLabel('Paga con').fill('200');
  await Promise.all([
    page.getByText(/Venta MOSTRADOR-\d+ registrada y pagada/).waitFor(),
    page.getByRole('button', { name: 'Cobrar y continuar' }).click(),
  ]);
});

test('an owner connects the marketplace in its own window and makes her digital seal ready to stamp', async ({
  page,
  entra,
  errores,
}) => {
  errores.tolera(/400 .*\/facturacion\/csd/);
  await entra();
  await configura(page, 'Integraciones');
  await page.getByLabel('Client ID').fill(' 8811 ');
  await page.getByLabel('Client Secret').fill('secreto');
  await page.getByRole('button', { name: 'Guardar' }).click();
  const [permiso] = await Promise.all([
    page.waitForEvent('popup'),
    page.getByRole('button', { name: 'Conectar cuenta' }).click(),
  ]);
  await permiso.getByLabel('Tu apodo de vendedor').fill('HERRADURA_MX');
  await permiso.getByRole('button', { name: 'Autorizar' }).click();
  await expect(page.getByText('HERRADURA_MX')).toBeVisible();

  // Without its window nothing is waited for.
  await page.getByRole('button', { name: 'Desconectar' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Desconectar' }).click();
  await page.evaluate(() => (window.open = () => null));
  await page.getByRole('button', { name: 'Conectar cuenta' }).click();
  await expect(page.getByText('Tu navegador bloqueó la ventana')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Conectar cuenta' })).toBeEnabled();
  await sinBarreras(page);

  await page.getByRole('button', { name: 'Facturación', exact: true }).click();
  const { certificado, llave, password } = selloDePrueba('HML010101AAA');
  await page.getByLabel('RFC').fill('hml010101aaa');
  const archivos = page.locator('input[type=file]');
  const mimeType = 'application/octet-stream';
  await archivos.nth(0).setInputFiles({ name: 'sello.cer', mimeType, buffer: certificado });
  await page.getByText('sello.cer').waitFor();
  await archivos.last().setInputFiles({ name: 'sello.key', mimeType, buffer: llave });
  await page.getByLabel('Contraseña de la llave').fill('otra');
  await page.getByRole('button', { name: 'Guardar' }).click();
  await expect(page.getByRole('alert')).toContainText('contraseña');
  await page.getByLabel('Contraseña de la llave').fill(password);
  await page.getByRole('button', { name: 'Guardar' }).click();
  await expect(page.getByText('Sincronizado con el PAC · 30001000000500003416')).toBeVisible();
  await page.getByRole('button', { name: 'Reemplazar CSD' }).click();
  await expect(page.getByLabel('Contraseña de la llave')).toHaveValue('');
  await sinBarreras(page);
});

test('what could not be read cannot be overwritten', async ({ page, entra, errores }) => {
  errores.tolera(/ERR_FAILED|400 .*\/horario/);
  await entra();
  await page.getByRole('button', { name: 'Configuración' }).click();
  for (const [lectura, tab] of [
    ['**/auth/getOneUser/*', 'Mi Cuenta'],
    ['**/pos_server/notif-config*', 'Notificaciones'],
    ['**/empresa/mine*', 'General'],
  ] as const) {
    await page.route(lectura, (ruta) => ruta.abort());
    // A tab that is already open reads nothing anew.
    await page.getByRole('button', { name: 'Tipo de Cambio', exact: true }).click();
    await page.getByRole('button', { name: tab, exact: true }).click();
    const guardar = page.getByRole('button', { name: 'Guardar cambios' });
    await expect(page.getByText('Mientras no se lean no se puede guardar nada')).toBeVisible();
    await expect(guardar).toBeDisabled();
    await page.unroute(lectura);
    await page.getByRole('button', { name: 'Reintentar' }).click();
    await expect(guardar).toBeEnabled();
  }

  await page.route('**/disponibilidad/horario*', (ruta) => ruta.abort());
  await page.getByRole('button', { name: 'Configurar', exact: true }).click();
  const horario = page.getByRole('button', { name: 'Guardar horario' });
  await expect(page.getByText('No se pudo leer el horario.')).toBeVisible();
  await expect(horario).toBeDisabled();
  await page.unroute('**/disponibilidad/horario*');
  await page.getByRole('button', { name: 'Reintentar' }).click();

  const abre = page.getByLabel('Martes, Abre').first();
  await abre.fill('23:30');
  await horario.click();
  await expect(page.getByText('Martes, de 23:30 a')).toBeVisible();
  await expect(abre).toHaveValue('23:30');
  await sinBarreras(page);
});
