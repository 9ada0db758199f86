import { readFile } from 'node:fs/promises';
import type { Download, Page } from '@playwright/test';
import { OPS, getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { expect, sinBarreras, test } from './talvex.ts';

const boton = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const hoja = (page: Page) => page.getByRole('group', { name: /^Hoja/ });

interface Dibujo {
  width: number;
  height: number;
  data: Uint8Array;
}

/** What a document's pages are: their size, their only picture, and whether it has a colour. */
async function leePdf(datos: Buffer) {
  const documento = await getDocument({ data: new Uint8Array(datos), verbosity: 0 }).promise;
  return Promise.all(
    Array.from({ length: documento.numPages }, async (_, i) => {
      const pagina = await documento.getPage(i + 1);
      const { fnArray, argsArray } = await pagina.getOperatorList();
      const pinta = fnArray.indexOf(OPS.paintImageXObject);
      const dibujo = await new Promise<Dibujo>((listo) => pagina.objs.get(argsArray[pinta][0], listo));
      const canales = dibujo.data.length / (dibujo.width * dibujo.height);
      const tiene = (r: number, g: number, b: number): boolean => {
        for (let p = 0; p < dibujo.data.length; p += canales) {
          const [r1, g1, b1] = dibujo.data.subarray(p, p + 3);
          if (Math.abs(r1! - r) + Math.abs(g1! - g) + Math.abs(b1! - b) < 12) return true;
        }
        return false;
      };
      return { medida: pagina.view.slice(2), pixeles: [dibujo.width, dibujo.height], tiene };
    }),
  );
}

const contenidoDe = async (descarga: Download) => readFile(await descarga.path());

test('a design of two pages is saved, opened again and read back from its PDF', async ({
  page,
  servidor,
}) => {
  await page.goto('/herramientas/editor-pdf');
  await expect(boton(page, 'Guardar')).toBeEnabled();
  await page.getByLabel('Nombre del documento').fill('Aviso de obra');
  await boton(page, 'Rectángulo').click();
  await boton(page, 'Deshacer (Ctrl+Z)').click();
  await expect(boton(page, 'Deshacer (Ctrl+Z)')).toBeDisabled();
  await boton(page, 'Rehacer (Ctrl+Shift+Z)').click();
  await boton(page, 'Agregar página').click();
  await boton(page, 'Fondo').click();
  await expect(page.getByLabel('Color', { exact: true })).toHaveValue('#ffffff');
  await page.getByLabel('Color', { exact: true }).fill('#ffe08a');
  await boton(page, 'Marcas').click();
  await boton(page, 'FACTURADO').click();
  await expect(page.getByLabel('Fuente')).toHaveValue('Arial');
  await sinBarreras(page);
  await boton(page, 'Guardar').click();
  await expect(page.getByText('Guardado', { exact: true })).toBeVisible();
  // The editor stays as it is; only the address is another.
  await expect(page).toHaveURL(/\/herramientas\/editor-pdf\/[\w-]{20,}$/);
  await expect(hoja(page)).toHaveAccessibleName('Hoja: página 2 de 2');
  await servidor.detiene();
  await servidor.arranca();

  await page.reload();
  await expect(page.getByLabel('Nombre del documento')).toHaveValue('Aviso de obra');
  await expect(boton(page, 'Descargar PDF')).toBeEnabled();
  const [descarga] = await Promise.all([page.waitForEvent('download'), boton(page, 'Descargar PDF').click()]);
  expect(descarga.suggestedFilename()).toBe('Aviso de obra.pdf');
  const paginas = await leePdf(await contenidoDe(descarga));
  for (const pagina of paginas) expect(pagina).toMatchObject({ medida: [612, 792], pixeles: [1224, 1584] });
  const [azul, ambar] = [
    [0x44, 0x82, 0xc9],
    [0xff, 0xe0, 0x8a],
  ] as [number, number, number][];
  expect(paginas.map(({ tiene }) => [tiene(...azul!), tiene(...ambar!)])).toEqual([
    [true, false],
    [false, true],
  ]);
});

test('the PDF of a quote is stamped in the editor, and the stamped one goes to the customer', async ({
  page,
  entra,
}) => {
  test.slow();
  await page.addInitScript(() => localStorage.setItem('menu_option', 'cotizaciones'));
  await entra();
  await page.getByRole('row').filter({ hasText: 'Borrador' }).first().click();
  const folio = await page.getByRole('heading', { name: /^COT-/ }).innerText();
  const [editor] = await Promise.all([page.waitForEvent('popup'), boton(page, 'Editar PDF').click()]);
  await editor.waitForURL(/editor-pdf/, { timeout: 60_000 });
  await expect(editor.getByText(`Editando el PDF de la cotización #${folio} — al Guardar`)).toBeVisible();
  await expect(boton(editor, 'Guardar')).toBeEnabled();

  // The document's own page stays where it is.
  await hoja(editor).click();
  await editor.keyboard.press('Delete');
  await editor.keyboard.press('Control+a');
  await expect(editor.getByText('Elemento seleccionado')).toBeHidden();
  await boton(editor, 'Marcas').click();
  await boton(editor, 'ACEPTADO').click();
  await boton(editor, 'Guardar').click();
  await expect(editor.getByText('PDF actualizado — ya puedes volver a la cotización')).toBeVisible();
  await editor.reload();
  await expect(boton(editor, 'Guardar')).toBeEnabled();
  await hoja(editor).click({ position: { x: 30, y: 30 } });
  await expect(editor.getByText('Elemento seleccionado')).toBeHidden();
  await editor.getByRole('link', { name: `Volver a la cotización ${folio}` }).click();

  await boton(editor, 'Enviar al cliente').click();
  const vista = editor.getByRole('dialog', { name: `Enviar ${folio}` });
  const [descarga] = await Promise.all([
    editor.waitForEvent('download'),
    vista.getByRole('button', { name: 'Descargar' }).click(),
  ]);
  const [pagina] = await leePdf(await contenidoDe(descarga));
  expect(pagina!.pixeles).toEqual([1224, 1584]);
});
