import type { Page } from '@playwright/test';
import { expect, sinBarreras, test } from './talvex.ts';

const columna = (page: Page, nombre: string) => page.getByRole('listitem', { name: nombre });
const tarjeta = (page: Page, nombre: string) => page.locator('app-proyecto-tarjeta', { hasText: nombre });

test.beforeEach(async ({ page, entra }) => {
  await entra();
  await page.getByRole('button', { name: 'Proyectos', exact: true }).click();
  await expect(columna(page, 'Por iniciar')).toBeVisible();
});

test('a project from its first card to the finished stage, with tasks, a file, a sale and its margin', async ({
  page,
}) => {
  await page.getByRole('button', { name: 'Nuevo proyecto' }).click();
  await page.getByLabel('Nombre').fill('Cancelería de la panadería');
  await page.getByText('Sin cliente asignado').click();
  await page.getByPlaceholder('Buscar cliente').fill('trigo');
  await page.getByRole('option', { name: 'Panadería Trigo y Sal' }).click();
  await page.getByLabel('Precio pactado').fill('5000');
  await page.getByRole('button', { name: 'Guardar proyecto' }).dblclick();
  await expect(page.getByText('Proyecto guardado correctamente.')).toBeVisible();
  await expect(tarjeta(page, 'Cancelería de la panadería')).toHaveCount(1);

  await tarjeta(page, 'Cancelería de la panadería').dragTo(columna(page, 'En revisión'));
  await expect(columna(page, 'En revisión').getByText('Cancelería de la panadería')).toBeVisible();
  await tarjeta(page, 'Cancelería de la panadería').click();

  await page.getByRole('button', { name: 'Agregar tarea' }).click();
  await page.getByPlaceholder('Título').fill('Tomar medidas');
  await page.getByRole('button', { name: 'Agregar', exact: true }).dblclick();
  await expect(page.getByRole('checkbox', { name: 'Tomar medidas' })).toHaveCount(1);
  await page.getByRole('checkbox', { name: 'Tomar medidas' }).click();
  await expect(page.getByText('1 / 1')).toBeVisible();

  await page.getByPlaceholder('Escribe un comentario').fill('El vidrio llega el lunes');
  await page.getByPlaceholder('Escribe un comentario').press('Enter');
  await expect(page.getByRole('listitem').filter({ hasText: 'El vidrio llega el lunes' })).toHaveCount(1);

  await page.setInputFiles('app-archivos-proyecto input[type=file]', {
    name: 'plano.pdf',
    mimeType: 'application/pdf',
    buffer: Buffer.from('%PDF-1.4'),
  });
  await expect(page.getByRole('link', { name: 'Descargar: plano.pdf' })).toBeVisible();

  await page.getByRole('button', { name: 'Vincular venta' }).click();
  await page.getByPlaceholder('Buscar folio o cliente').fill('V-04255');
  await page.getByRole('button', { name: 'V-04255' }).click();
  await expect(page.getByText('Venta V-04255 agregada al proyecto')).toBeVisible();
  await sinBarreras(page);

  await page.getByLabel('Cambiar de etapa').selectOption('Completado');
  await expect(page.getByText('Etapa: En revisión → Completado')).toBeVisible();

  await page.getByRole('button', { name: 'Editar', exact: true }).click();
  await page.getByLabel('Nombre').fill('Cancelería y puerta');
  await page.getByRole('checkbox', { name: 'Tomar medidas' }).click();
  await expect(page.getByText('0 / 1')).toBeVisible();
  await page.getByRole('button', { name: 'Guardar cambios' }).click();
  await expect(page.getByRole('heading', { name: 'Cancelería y puerta' })).toBeVisible();
  await page.getByRole('button', { name: 'Archivar' }).click();
  await page.getByRole('button', { name: 'Confirmar' }).click();
  await expect(page.getByText('Proyecto archivado.')).toBeVisible();
  await expect(columna(page, 'Completado').getByText('Mostrar 2 proyectos')).toBeVisible();
});

test('a move that fails puts the card back; one still being saved survives a visit to another project', async ({
  page,
  errores,
}) => {
  errores.tolera(/409|\/etapa/);
  const riego = tarjeta(page, 'Riego automático');
  await page.route(
    '**/etapa',
    (ruta) => ruta.fulfill({ status: 409, json: { message: 'Esa etapa se cerró.' } }),
    {
      times: 1,
    },
  );
  await riego.dragTo(columna(page, 'En revisión'));
  await expect(page.getByText('Esa etapa se cerró.')).toBeVisible();
  await expect(columna(page, 'Por iniciar').getByText('Riego automático')).toBeVisible();

  let soltar = (): void => undefined;
  const espera = new Promise<void>((listo) => (soltar = listo));
  await page.route('**/etapa', async (ruta) => {
    await espera;
    await ruta.continue();
  });
  await riego.dragTo(columna(page, 'En revisión'));
  await tarjeta(page, 'Cambio de luminarias').click();
  await page.getByRole('heading', { name: 'Detalle del proyecto' }).waitFor();
  const lista = page.waitForResponse('**/proyectos?**');
  await page.getByRole('button', { name: 'Volver' }).click();
  await lista;
  await expect(columna(page, 'En revisión').getByText('Riego automático')).toBeVisible();
  const guardado = page.waitForResponse('**/etapa');
  soltar();
  await guardado;
  await expect(columna(page, 'En revisión').getByText('Riego automático')).toBeVisible();
});
