import type { Page } from '@playwright/test';
import { codigoPara, como, contrata, persona } from './personas.ts';
import type { Persona } from './personas.ts';
import { PASSWORD, expect, sinBarreras, test } from './talvex.ts';
import type { Servidor } from './talvex.ts';

async function creaCuenta(page: Page, { usuario, correo, telefono }: Persona): Promise<void> {
  await page.goto('/register');
  await expect(page.getByLabel('Zona horaria')).toHaveValue('America/Mexico_City');
  await page.getByLabel('Nombre de usuario').fill(usuario);
  await page.getByLabel('Contraseña', { exact: true }).fill(PASSWORD);
  await page.getByLabel('Confirma contraseña').fill(PASSWORD);
  await page.getByLabel('Correo electrónico').fill(correo);
  await page.getByLabel('Teléfono').fill(telefono);
  await page.getByRole('button', { name: 'Registrar usuario' }).click();
  await expect(page.getByText('Paso 1 de 2')).toBeVisible();
}

async function verifica(page: Page, servidor: Servidor, contacto: string): Promise<void> {
  await page.getByRole('button', { name: 'Enviar código' }).click();
  await page.getByLabel('Código de verificación').fill(await codigoPara(servidor, contacto));
  await page.getByRole('button', { name: 'Verificar', exact: true }).click();
}

const continuar = (page: Page) => page.getByRole('button', { name: 'Continuar' }).click();

/** Signs in somebody whose sign-up is unfinished. */
async function entraA(page: Page, usuario: string): Promise<void> {
  await page.goto('/login');
  await page.getByLabel('Usuario').fill(usuario);
  await page.getByLabel('Contraseña', { exact: true }).fill(PASSWORD);
  await page.getByRole('button', { name: 'Iniciar sesión' }).click();
  await page.waitForURL('**/register');
}

/** Another day: nothing is left in the browser, and the owner signs in again. */
async function vuelveOtroDia(page: Page, usuario: string): Promise<void> {
  await page.evaluate(() => {
    sessionStorage.clear();
    localStorage.clear();
  });
  await entraA(page, usuario);
}

test('an owner signs up in one go and is shown around', async ({ page, servidor }) => {
  const duena = persona();
  await creaCuenta(page, duena);
  await sinBarreras(page);
  await verifica(page, servidor, duena.telefono);
  await expect(page.getByText('Paso 2 de 2')).toBeVisible();
  await verifica(page, servidor, duena.correo);
  await page.getByLabel('Nombre comercial').fill('Café Luna');
  await page.getByLabel('Giro / sector').selectOption('Restaurante / Café');
  await continuar(page);
  await page.getByLabel('Nombre de la sucursal').fill('Roma');
  await continuar(page);

  await page.getByRole('button', { name: 'Restaurante o cafetería' }).click();
  await expect(page.getByRole('listitem').filter({ hasText: 'Proveedores' })).toBeVisible();
  await page.getByRole('button', { name: 'Personalizado' }).click();
  await page.getByLabel('Proveedores').uncheck();
  await expect(page.getByLabel('Órdenes de compra')).not.toBeChecked();
  await page.getByLabel('Cotizaciones').check();
  await sinBarreras(page);
  await page.getByRole('button', { name: 'Finalizar registro' }).click();
  await page.waitForURL('**/dashboard');
});

test('a sign-up goes on where it was left, on any later day', async ({ page }) => {
  test.slow();
  const duena = persona();
  await creaCuenta(page, duena);
  await vuelveOtroDia(page, duena.usuario);
  await expect(page.getByText(`+52 ${duena.telefono}`)).toBeVisible();
  await page.getByRole('button', { name: 'Saltar por ahora' }).click();
  await page.getByText('Paso 2 de 2').waitFor();
  await page.getByRole('button', { name: 'Saltar por ahora' }).click();
  await page.getByLabel('Nombre comercial').waitFor();

  await vuelveOtroDia(page, duena.usuario);
  await continuar(page);
  await expect(page.getByText('Este campo es obligatorio')).toHaveCount(2);
  await page.getByLabel('Nombre comercial').fill('Taller Sol');
  await page.getByLabel('Giro / sector').selectOption('Servicios');
  await continuar(page);
  await page.getByLabel('Nombre de la sucursal').waitFor();

  await vuelveOtroDia(page, duena.usuario);
  await page.getByLabel('Nombre de la sucursal').fill('Centro');
  await continuar(page);
  await page.getByRole('button', { name: 'Todos los módulos' }).waitFor();

  await vuelveOtroDia(page, duena.usuario);
  await page.getByRole('button', { name: 'Todos los módulos' }).click();
  await page.getByRole('button', { name: 'Finalizar registro' }).click();
  await page.waitForURL('**/dashboard');
});

test('codes: wrong, used up, sent again, and a changed number', async ({ page, servidor, errores }) => {
  test.slow();
  errores.tolera(/400|ERR_FAILED/);
  await page.clock.install();
  const duena = persona();
  await creaCuenta(page, duena);
  await page.getByRole('button', { name: 'Enviar código' }).click();
  const codigo = page.getByLabel('Código de verificación');
  const verificar = page.getByRole('button', { name: 'Verificar', exact: true });
  const bueno = await codigoPara(servidor, duena.telefono);
  const malo = bueno === '111111' ? '222222' : '111111';

  await codigo.fill('12a');
  await verificar.click();
  await expect(page.getByText('Ingresa un código válido (4-6 dígitos)')).toBeVisible();

  // A lost connection says nothing about the code.
  await codigo.fill(bueno);
  await page.route('**/sms/verifyCodePhone', (ruta) => ruta.abort());
  await verificar.click();
  await expect(page.getByText('Error al verificar el código.')).toBeVisible();
  await expect(page.getByText('El código ha expirado')).toBeHidden();
  await page.unroute('**/sms/verifyCodePhone');

  for (const aviso of [
    'restantes: 4',
    'restantes: 3',
    'restantes: 2',
    'restantes: 1',
    'El código ha expirado',
  ]) {
    await page.clock.runFor(3000);
    await codigo.fill(malo);
    await verificar.click();
    await expect(page.locator('form').getByText(aviso)).toBeVisible();
  }

  await page.clock.runFor(30_000);
  await page.getByRole('button', { name: 'Reenviar código' }).click();
  await expect(page.getByRole('button', { name: 'Reenviar código (30s)' })).toBeDisabled();
  await expect(page.getByText('El código ha expirado')).toBeHidden();

  const otro = persona().telefono;
  await page.getByRole('button', { name: 'Editar' }).click();
  await expect(page.getByLabel('Teléfono')).toBeFocused();
  await page.getByLabel('Teléfono').fill(otro);
  await page.getByRole('button', { name: 'Guardar' }).click();
  await page.getByText(`+52 ${otro}`).waitFor();
  await page.clock.runFor(30_000);
  await verifica(page, servidor, otro);
  await expect(page.getByText('Paso 2 de 2')).toBeVisible();
});

test('an invitation is unknown, accepted, and then used', async ({ page, request, servidor }) => {
  await page.goto('/confirmar-empleado/nada');
  await expect(page.getByText('Este enlace no es válido.')).toBeVisible();

  const duena = persona();
  await creaCuenta(page, duena);
  await page.getByRole('button', { name: 'Saltar por ahora' }).click();
  await page.getByText('Paso 2 de 2').waitFor();
  await verifica(page, servidor, duena.correo);
  await page.getByLabel('Nombre comercial').waitFor();

  const id = await contrata(request, `puesto${duena.telefono}`);
  const mariana = await como(request, 'mariana');
  await mariana('PUT', `auth/updateUser/${id}`, {
    username: `puesto${duena.telefono}`,
    correo: duena.correo,
  });
  const enlace = /\/confirmar-empleado\/\S+/.exec(servidor.buzon())![0];

  await page.goto(enlace);
  await expect(page.getByText('te invitó a unirte como empleado en Talvex')).toContainText('La Herradura');
  await sinBarreras(page);
  await page.getByRole('button', { name: 'Aceptar y unirme como empleado' }).click();
  await expect(page.getByRole('heading', { name: '¡Listo!' })).toBeVisible();
  await page.goto(enlace);
  await expect(page.getByText('Esta invitación ya fue utilizada.')).toBeVisible();
});

test('a collaborator gives his contact data and never founds a company', async ({
  page,
  request,
  servidor,
}) => {
  const { usuario, correo, telefono } = persona();
  await contrata(request, usuario);
  await entraA(page, usuario);
  await page.getByLabel('Correo electrónico').fill(correo);
  await page.getByLabel('Teléfono').fill(telefono);
  await continuar(page);
  await page.getByText('Paso 1 de 2').waitFor();

  await vuelveOtroDia(page, usuario);
  await expect(page.getByRole('list', { name: 'Pasos del registro' }).getByRole('listitem')).toHaveCount(3);
  await page.getByRole('button', { name: 'Saltar por ahora' }).click();
  await page.getByText('Paso 2 de 2').waitFor();
  await verifica(page, servidor, correo);
  await page.waitForURL('**/dashboard');
});

test('a Google sign-in leaves no token in the address, a cancelled one says so', async ({
  page,
  servidor,
}) => {
  const mariana = 'mariana.robles@laherradura.example';
  await page.goto('/auth/google/callback?google_error=cancelado&token=abc');
  await expect(page.getByText('Cancelaste el inicio de sesión con Google.')).toBeVisible();
  expect(page.url()).not.toContain('abc');

  // A prepared link signs nobody in.
  await page.goto('/auth/google/callback?token=ajeno&user=ajena&onboarding_step=COMPLETED');
  await expect(page.getByText('No se pudo iniciar sesión con Google.')).toBeVisible();
  expect(await page.evaluate(() => sessionStorage.getItem('token'))).toBeNull();

  await page.getByRole('link', { name: 'Iniciar sesión con Google' }).click();
  await page.getByRole('textbox').fill(mariana);
  await page.keyboard.press('Enter');
  await page.getByLabel('Código').fill(await codigoPara(servidor, mariana));
  await page.keyboard.press('Enter');
  await page.waitForURL('**/dashboard');
  await page.goBack();
  expect(page.url()).not.toContain('token=');
});

test('the account form says what is missing, and what is taken', async ({ page, errores }) => {
  errores.tolera(/409/);
  const registrar = page.getByRole('button', { name: 'Registrar usuario' });
  await page.goto('/register');
  await registrar.click();
  await expect(page.getByText('Correo electrónico no válido.')).toBeVisible();
  await expect(page.getByLabel('Nombre de usuario')).toBeFocused();
  await page.getByLabel('Nombre de usuario').fill('mariana');
  await page.getByLabel('Contraseña', { exact: true }).fill('con blanco');
  await page.getByLabel('Confirma contraseña').fill('otra');
  await page.getByLabel('Correo electrónico').fill('mariana.robles@laherradura.example');
  await page.getByRole('button', { name: /Código de país/ }).click();
  await expect(page.getByRole('searchbox')).toBeFocused();
  await page.keyboard.type('vene');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('button', { name: 'Código de país: Venezuela +58' })).toBeFocused();
  await page.getByLabel('Teléfono').fill('4121234567');
  await registrar.click();
  await expect(page.getByText('sin espacios ni acentos/ñ')).toBeVisible();
  await page.getByLabel('Contraseña', { exact: true }).fill(PASSWORD);
  await registrar.click();
  await expect(page.getByText('Las contraseñas no coinciden.')).toBeVisible();
  await page.getByLabel('Confirma contraseña').fill(PASSWORD);
  await registrar.click();
  await expect(
    page.getByText('Este nombre de usuario ya está en uso, Este correo ya está en uso'),
  ).toBeVisible();

  await page.getByRole('button', { name: 'Aviso de Privacidad' }).click();
  await expect(page.getByRole('dialog', { name: 'Aviso de privacidad' })).toBeVisible();
});
