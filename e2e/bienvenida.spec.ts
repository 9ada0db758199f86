import { codigoPara, estrena } from './personas.ts';
import { expect, sinBarreras, test } from './talvex.ts';

test('a new owner is shown around once, with mouse or keyboard', async ({ page, request, entra }) => {
  const { usuario } = await estrena(request);
  await entra(usuario);
  const siguiente = page.getByRole('button', { name: 'Siguiente' });
  await expect(page.getByRole('dialog', { name: 'Inicio' })).toBeVisible();
  await sinBarreras(page);
  await siguiente.click();
  await expect(page.getByRole('dialog', { name: 'Inventario' })).toBeVisible();
  await siguiente.focus();
  for (const titulo of ['Clientes', 'Proveedores', 'Apertura de caja', 'Ventas']) {
    await page.keyboard.press('Enter');
    await expect(page.getByRole('dialog', { name: titulo })).toBeVisible();
  }
  const visto = page.waitForResponse('**/auth/tutorialInicioVisto');
  await page.getByRole('button', { name: 'Entendido' }).click();
  await visto;

  await page.reload();
  await page.getByRole('button', { name: 'Verificar ahora' }).waitFor();
  await expect(siguiente).toBeHidden();
  await page.getByRole('button', { name: 'Ver tutorial de bienvenida' }).click();
  await expect(siguiente).toBeVisible();
});

test('on a phone the tour opens the sheet that holds the entry', async ({ page, request, entra }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  const { usuario } = await estrena(request);
  await entra(usuario);
  await page.getByRole('button', { name: 'Paso 3 de 6' }).click();
  await expect(page.getByText('En el celular, entra tocando "Más"')).toBeVisible();
  const entrada = page.locator('[data-tour-target="clientes"]:visible');
  await expect(entrada).toBeVisible();

  // The lit entry and the card that speaks of it are both in sight.
  await expect
    .poll(async () => {
      const [tarjeta, baldosa] = await Promise.all([
        page.getByRole('dialog', { name: 'Clientes' }).locator('section').boundingBox(),
        entrada.boundingBox(),
      ]);
      return (
        tarjeta &&
        baldosa &&
        (tarjeta.y + tarjeta.height <= baldosa.y || tarjeta.y >= baldosa.y + baldosa.height)
      );
    })
    .toBe(true);
  await page.getByRole('button', { name: 'Omitir' }).click();
  await expect(entrada).toBeHidden();
});

test('the reminder of an unproved contact can be closed', async ({ page, request, entra }) => {
  const { usuario } = await estrena(request);
  await entra(usuario);
  await page.getByRole('button', { name: 'Omitir' }).click();
  const aviso = page.getByText('No has verificado tu correo ni tu teléfono');
  await page.getByRole('button', { name: 'Verificar ahora' }).click();
  await sinBarreras(page);
  await page.getByRole('button', { name: 'Saltar por ahora' }).first().click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(aviso).toBeVisible();
  await page.getByRole('button', { name: 'Cerrar aviso' }).click();
  await expect(aviso).toBeHidden();
});

test('a mandatory verification stays until both contacts are proved', async ({
  page,
  request,
  entra,
  servidor,
}) => {
  const { usuario, correo, telefono } = await estrena(request);
  await page.route('**/auth/getOneUser/**', async (ruta) => {
    const respuesta = await ruta.fetch();
    const { user } = (await respuesta.json()) as { user: object };
    await ruta.fulfill({ response: respuesta, json: { user: { ...user, verificacion_obligatoria: true } } });
  });
  await entra(usuario);
  await page.getByRole('button', { name: 'Omitir' }).click();
  const dialogo = page.getByRole('dialog', { name: 'Verifica tu contacto' });
  await expect(dialogo.getByText('Ya no se puede omitir este paso')).toHaveCount(2);
  await page.keyboard.press('Escape');

  for (const [titulo, contacto] of [
    ['Verifica tu correo electrónico', correo],
    ['Verifica tu número', telefono],
  ] as const) {
    const parte = dialogo.getByRole('region', { name: titulo });
    await parte.getByRole('button', { name: 'Enviar código' }).click();
    await parte.getByLabel('Código de verificación').fill(await codigoPara(servidor, contacto));
    await parte.getByRole('button', { name: 'Verificar', exact: true }).click();
    await expect(parte).toBeHidden();
  }
  await expect(dialogo).toBeHidden();
  await expect(page.getByText('No has verificado')).toBeHidden();
});
