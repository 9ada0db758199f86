import type { Page } from '@playwright/test';
import { expect, pierdeRespuesta, sinBarreras, test } from './talvex.ts';

const dia = (dias = 0) => {
  const fecha = new Date(Date.now() + dias * 86_400_000);
  return fecha.toLocaleDateString('sv', { timeZone: 'America/Mexico_City' });
};
const boton = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

test.describe('the team’s calendar', () => {
  test.beforeEach(async ({ page, entra }) => {
    await page.addInitScript(() => localStorage.setItem('menu_option', 'calendario'));
    await entra();
  });

  test('an appointment is made at an hour, moved with its length, and cancelled', async ({
    page,
    errores,
  }) => {
    errores.tolera(/ERR_FAILED .*\/calendario\/citas/);
    await expect(boton(page, 'Avance de obra: Casa Clara')).toBeVisible();
    await boton(page, 'Día').click();
    await page.getByRole('button', { name: /, 14:00$/ }).click();
    await boton(page, 'Cita').click();

    const editor = page.getByRole('dialog');
    const guardar = boton(page, 'Guardar');
    await guardar.click();
    await expect(editor.getByText('El título es requerido')).toBeVisible();
    await editor.getByLabel('Título').fill('Medir ventanas');
    await guardar.click();
    await expect(editor.getByText('Selecciona un cliente registrado o captura')).toBeVisible();
    await editor.getByLabel('Cliente').fill('hotel');
    await page.getByRole('option', { name: 'Hotel Posada del Ángel', exact: true }).click();
    await editor.getByLabel('ana', { exact: true }).check();
    await sinBarreras(page);
    // The answer is lost: a second press makes no second appointment.
    await pierdeRespuesta(page, '**/calendario/citas');
    await guardar.click();
    await expect(editor.getByText('No se pudo guardar')).toBeVisible();
    await guardar.click();
    await expect(editor).toBeHidden();
    const cita = boton(page, 'Medir ventanas');
    await expect(cita).toHaveCount(1);

    await cita.click();
    await editor.getByLabel('Hora de inicio').fill('16:30');
    await expect(editor.getByLabel('Hora de fin')).toHaveValue('17:30');
    await guardar.click();
    await expect(editor).toBeHidden();
    await cita.click();
    await expect(editor.getByLabel('Hora de inicio')).toHaveValue('16:30');
    await expect(editor.getByLabel('Cliente')).toHaveValue('Hotel Posada del Ángel');
    await expect(editor.getByLabel('ana', { exact: true })).toBeChecked();
    await boton(page, 'Cancelar cita').click();
    await expect(page.getByText('¿Cancelar esta cita?')).toBeVisible();
    // Enter twice cancels nothing.
    await page.keyboard.press('Enter');
    await expect(editor).toBeVisible();
    await boton(page, 'Cancelar cita').click();
    await boton(page, 'Confirmar').click();
    await expect(cita).toHaveCSS('opacity', '0.6');
  });

  test('late in the evening a task stays on its day, however often it is saved', async ({ page }) => {
    await page.clock.setFixedTime(new Date(`${dia()}T23:30:00-06:00`));
    await boton(page, 'Nuevo evento').click();
    await boton(page, 'Tarea').click();
    const editor = page.getByRole('dialog');
    const hoy = dia().split('-').reverse().join('/');
    await expect(editor.getByLabel('Fecha límite')).toHaveValue(hoy);
    await editor.getByLabel('Título').fill('Cerrar el portón');
    await editor.getByLabel('mariana').check();
    await boton(page, 'Guardar').click();
    for (let i = 0; i < 3; i++) {
      await boton(page, 'Cerrar el portón').click();
      await expect(editor.getByLabel('Fecha límite')).toHaveValue(hoy);
      await boton(page, 'Guardar').click();
      await expect(editor).toBeHidden();
    }
    await boton(page, 'Cerrar el portón').click();
    await boton(page, 'Marcar completada').click();
    await expect(boton(page, 'Reabrir')).toBeVisible();
  });
});

test.describe('the booking page on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('a visitor books; the one who is slower reads it, and chooses another time with all he typed', async ({
    page,
    browser,
    baseURL,
    errores,
  }) => {
    errores.tolera(/40[49] .*\/public\/agenda/);
    // The next working day that is neither a Sunday nor blocked for the inventory.
    const fecha = [1, 2].map((dias) => dia(dias)).find((uno) => new Date(`${uno}T12:00Z`).getUTCDay() !== 0)!;
    const llega = async (visita: Page) => {
      await visita.goto('/agenda/emp-demo');
      await visita.getByRole('button', { name: 'luis' }).click();
      await visita.getByLabel('Fecha de la cita').click();
      const nombre = new Date(`${fecha}T12:00Z`).toLocaleDateString('es-MX', {
        day: 'numeric',
        month: 'long',
      });
      await visita.getByRole('option', { name: `, ${nombre} de` }).click();
      await visita.getByRole('button', { name: /^11:00/ }).click();
    };
    await llega(page);
    await sinBarreras(page);
    const otra = await (
      await browser.newContext({ baseURL, locale: 'es-MX', timezoneId: 'America/Mexico_City' })
    ).newPage();
    await llega(otra);
    await otra.getByLabel('Tu nombre').fill('Rosa');
    await otra.getByLabel('Teléfono').fill('5555504410');
    await otra.getByRole('button', { name: 'Confirmar cita' }).click();
    await expect(otra.getByText('¡Cita confirmada!')).toBeVisible();

    await page.getByRole('button', { name: 'Confirmar cita' }).tap();
    await expect(page.getByText('Escribe tu nombre')).toBeVisible();
    await page.getByLabel('Tu nombre').fill('Gerardo');
    await page.getByLabel('Correo').fill('gerardo@correo.example');
    await page.getByRole('button', { name: 'Confirmar cita' }).tap();
    await expect(page.getByText(/Ese horario ya no está disponible.* 11:30/)).toBeVisible();
    await page.getByRole('button', { name: 'Cambiar horario' }).tap();
    await expect(page.getByRole('button', { name: /^11:00/ })).toBeHidden();
    await page.getByRole('button', { name: /^11:30/ }).tap();
    await expect(page.getByLabel('Tu nombre')).toHaveValue('Gerardo');
    await page.getByRole('button', { name: 'Confirmar cita' }).tap();
    await expect(page.getByText(/a las 11:30 .*con luis/)).toBeVisible();

    await page.goto('/agenda/nadie');
    await expect(page.getByText('Agenda no disponible')).toBeVisible();
  });
});
