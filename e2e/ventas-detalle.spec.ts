/*
 * Walks the sales list and a sale's detail in the browser: confirming, paying at once or in parts,
 * returning goods, cancelling, invoicing, and looking without the right to act. Where a test needs
 * a sale of its own, the API first writes a draft as mariana, and the page then finds it by its
 * folio. Balances are checked against sums worked out from that draft, and stock is read back
 * through the API. Rules that delay or lose an answer must be in place before the press they
 * concern.
 */
import type { APIRequestContext, Page } from '@playwright/test';
import { como, contrata } from './personas.ts';
import { expect, pierdeRespuesta, sinBarreras, test } from './talvex.ts';

const PRODUCTO = 'Mazo de hule 16 oz';
const CREDITO = { cliente_id: 'cli-005', es_credito: true, forma_pago_sat: '99' };

interface Producto {
  id: string;
  valores: Record<string, unknown>;
}
async function producto(request: APIRequestContext): Promise<Producto> {
  const mariana = await como(request, 'mariana');
  // One row is asked for and the first is taken, so the search has to put this product on top.
  // With no match the result is undefined, and callers fail on reading its fields.
  const { productos } = await mariana<{ productos: Producto[] }>(
    'GET',
    `ventas/productos-paginados/suc-centro?page=0&pageSize=1&q=${encodeURIComponent(PRODUCTO)}`,
  );
  return productos[0]!;
}

/** A draft of four pieces at 100 pesos, 464 with VAT. Gives its folio. */
async function borrador(request: APIRequestContext, datos: object = {}): Promise<string> {
  const mariana = await como(request, 'mariana');
  const { id } = await producto(request);
  const linea = { tipo: 'producto', inventario_id: id, nombre: PRODUCTO, unidad: 'Pieza' };
  // datos is spread last, so its keys win over the defaults: passing forma_pago_sat '04' changes
  // that one field and leaves the line of four pieces as it is.
  const { venta } = await mariana<{ venta: { folio: string } }>('POST', 'ventas', {
    sucursal_id: 'suc-centro',
    es_credito: false,
    forma_pago_sat: '01',
    moneda: 'MXN',
    iva_pct: 16,
    requiere_factura: false,
    monto_recibido: null,
    lineas: [{ ...linea, cantidad: 4, precio_unitario: 100, descuento_pct: 0, iva_pct: 16 }],
    ...datos,
  });
  return venta.folio;
}

/**
 * Exact, because Confirmar would otherwise also match Confirmar cancelación, and Playwright
 * refuses to click when a name fits two buttons.
 */
const boton = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function abre(page: Page, folio: string): Promise<void> {
  await page.getByRole('searchbox').fill(folio);
  await boton(page, `Ver detalle ${folio}`).click();
  await expect(page.getByRole('heading', { name: 'Detalle de venta' })).toBeVisible();
}

// The script runs at each page load ahead of the application's own, so it has to be registered
// before entra is called.
test.beforeEach(({ page }) => page.addInitScript(() => localStorage.setItem('menu_option', 'ventas')));

test('the list draws one page and finds sales at once; it is as one left it after a visit', async ({
  page,
  entra,
}) => {
  await entra();
  await expect(page.getByRole('row')).toHaveCount(16);
  await sinBarreras(page);
  await page.getByLabel('Estado').selectOption('pagada');
  await boton(page, 'Página 2').click();
  await expect(boton(page, 'Página 2')).toHaveAttribute('aria-current', 'page');
  const segunda = await page.getByRole('row').nth(1).innerText();
  await page.getByRole('row').nth(1).press('Enter');
  await expect(page.getByRole('heading', { name: 'Detalle de venta' })).toBeFocused();
  await sinBarreras(page);
  await boton(page, 'Volver').click();
  await expect(boton(page, 'Página 2')).toHaveAttribute('aria-current', 'page');
  expect(await page.getByRole('row').nth(1).innerText()).toBe(segunda);

  await page.getByRole('searchbox').fill('no hay tal');
  await expect(page.getByText('No hay ventas registradas.')).toBeVisible();
});

test('a draft is confirmed against the open shift and paid, each once', async ({ page, entra, request }) => {
  const folio = await borrador(request);
  const cambios: string[] = [];
  // Keeps the last part of the address of PATCH requests. A double click that got through twice
  // would add a second confirmar and break the comparison at the end.
  page.on('request', (r) => r.method() === 'PATCH' && cambios.push(r.url().split('/').at(-1)!));
  await entra();
  await abre(page, folio);
  await boton(page, 'Confirmar').dblclick();
  await expect(page.getByText('Venta confirmada.')).toBeVisible();
  await boton(page, 'Marcar como pagada').dblclick();
  await expect(page.getByText('Venta marcada como pagada.')).toBeVisible();
  await expect(page.getByText('Pagada', { exact: true })).toBeVisible();
  expect(cambios).toEqual(['confirmar', 'pagar']);
});

test('a sale on credit is paid in parts, also after goods came back and an answer was lost', async ({
  page,
  entra,
  errores,
  request,
}) => {
  errores.tolera(/ERR_FAILED .*\/(abonos|devolver)/);
  const folio = await borrador(request, CREDITO);
  await entra();
  await abre(page, folio);
  await boton(page, 'Confirmar').click();

  // A locator is looked up anew at each use, so this one follows the balance from 300 to 184 to 0.
  const saldo = page.locator('dt:text-is("Saldo pendiente") + dd').first();
  const dialogo = page.getByRole('dialog');
  // Scoped to the dialog because the button that opens it has the same name.
  const abona = () => dialogo.getByRole('button', { name: 'Registrar abono' }).click();
  await boton(page, 'Registrar abono').click();
  await dialogo.getByLabel('Monto a abonar').fill('464.02');
  await abona();
  await expect(dialogo).toContainText('no puede superar el saldo pendiente');
  await dialogo.getByLabel('Monto a abonar').fill('164');
  await abona();
  await expect(dialogo).toContainText('Selecciona la forma de pago del abono.');
  await dialogo.getByLabel('Forma de pago').selectOption('03');
  // The first press ends in an error and the second repeats the same 164. The balance must then be
  // 464 - 164 = 300; a payment counted twice would leave 136.
  await pierdeRespuesta(page, '**/abonos');
  await abona();
  await expect(dialogo).toContainText('No se pudo guardar la venta.');
  await abona();
  await expect(dialogo).toBeHidden();
  await expect(saldo).toHaveText('$300.00');

  await boton(page, 'Devolver').click();
  await dialogo.getByLabel('Cantidad a devolver').fill('5');
  await dialogo.getByLabel('Motivo').fill('Sobró material');
  const devuelve = () => dialogo.getByRole('button', { name: 'Registrar devolución' }).click();
  await devuelve();
  await expect(dialogo).toContainText('no puede superar lo disponible');
  // One piece is 100 plus 16 of VAT, so one return takes the balance from 300 to 184. Counting the
  // repeated press as a second return would leave 68.
  await dialogo.getByLabel('Cantidad a devolver').fill('1');
  await pierdeRespuesta(page, '**/devolver');
  await devuelve();
  await expect(dialogo).toContainText('No se pudo guardar la venta.');
  await devuelve();
  await expect(page.getByText('Devolución parcial registrada.')).toBeVisible();
  await expect(page.getByText('Ya devuelto: 1')).toBeVisible();
  await expect(saldo).toHaveText('$184.00');

  await boton(page, 'Registrar abono').click();
  // A text check on a single locator fails if several items match, so this also proves that the
  // repeated payment is listed once.
  await expect(dialogo.getByRole('listitem')).toHaveText(/03 – .* \$164\.00/);
  await dialogo.getByLabel('Forma de pago').selectOption('01');
  // No amount is typed here: the dialog has to propose the remaining 184 itself for the balance to
  // reach zero.
  await abona();
  await expect(saldo).toHaveText('$0.00');
  await expect(boton(page, 'Registrar abono')).toBeHidden();
});

test('a cancelled sale gives its stock back', async ({ page, entra, request }) => {
  const existencias = async () => (await producto(request)).valores['Stock'];
  const antes = await existencias();
  const folio = await borrador(request, { forma_pago_sat: '04' });
  await entra();
  await abre(page, folio);
  await boton(page, 'Confirmar').click();
  // existencias reads once and does not retry, so the page must first show that the confirmation
  // went through.
  await expect(boton(page, 'Marcar como pagada')).toBeVisible();
  expect(await existencias()).toBe(Number(antes) - 4);

  await boton(page, 'Cancelar venta').click();
  await expect(page.getByText('Se devolverá el stock al inventario.')).toBeVisible();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Confirmar' }).click();
  await expect(page.getByText('Venta cancelada.')).toBeVisible();
  expect(await existencias()).toBe(antes);
});

test('an invoice shows on its own sale only, and is cancelled with a reason', async ({
  page,
  entra,
  request,
}) => {
  const mariana = await como(request, 'mariana');
  // An invoice names its sale by id while the page is searched by folio, so both lists are needed.
  // The data must hold a current invoice with a PDF and a sale still in draft, or the test breaks
  // off here.
  const { ventas } = await mariana<{ ventas: { id: string; folio: string; estado: string }[] }>(
    'GET',
    'ventas',
  );
  const { facturas } = await mariana<{ facturas: { venta_id: string; pdf_url: string | null }[] }>(
    'GET',
    'facturacion?estado=vigente',
  );
  const facturada = facturas.find(({ pdf_url }) => pdf_url)!.venta_id;
  const conFactura = ventas.find(({ id }) => id === facturada)!;
  const sin = ventas.find(({ estado }) => estado === 'borrador')!;

  await entra();
  // Holds the invoice's answer back for half a second, long enough to leave this sale and open
  // another. The catch covers a request that the page has dropped by then, where continuing would
  // throw.
  await page.route(`**/facturacion/venta/${conFactura.id}*`, async (ruta) => {
    await new Promise((sigue) => setTimeout(sigue, 500));
    await ruta.continue().catch(() => undefined);
  });
  await abre(page, conFactura.folio);
  await boton(page, 'Volver').click();
  await abre(page, sin.folio);
  // Waits past the 500 ms on purpose: the next check could pass before the late answer arrived and
  // would then prove nothing about it.
  await page.waitForTimeout(700);
  await expect(page.getByText('Aún no emitida')).toBeVisible();

  await boton(page, 'Volver').click();
  await abre(page, conFactura.folio);
  await expect(page.getByRole('link', { name: 'Descargar PDF' })).toHaveAttribute('rel', /noopener/);
  const descarga = page.waitForEvent('download');
  await boton(page, 'Descargar XML').click();
  expect((await descarga).suggestedFilename()).toMatch(/^F-\d+\.xml$/);

  await boton(page, 'Cancelar factura').click();
  await page.getByLabel('Motivo de cancelación').selectOption('01');
  await boton(page, 'Confirmar cancelación').click();
  await expect(page.getByText('El motivo 01 requiere el UUID')).toBeVisible();
  await page.getByLabel('Motivo de cancelación').selectOption('02');
  await boton(page, 'Confirmar cancelación').click();
  await expect(page.getByText('Factura cancelada correctamente.')).toBeVisible();
  await expect(page.getByText('Necesita facturar')).toBeVisible();
});

test('a collaborator who may only look sees no step to take', async ({ page, entra, errores, request }) => {
  errores.tolera(/403 .*\/proyectos/);
  const folio = await borrador(request);
  const id = await contrata(request, 'mirona');
  const mariana = await como(request, 'mariana');
  await mariana('PUT', `permisos/usuario/${id}`, { permisos: ['ventas.ver', 'suc.ver'] });
  await mariana('PUT', `permisos/usuario/${id}/sucursales`, { sucursales: ['suc-centro'] });
  const mirona = await como(request, 'mirona');
  await mirona('POST', 'auth/onboardingStep', { step: 'COMPLETED' });
  await entra('mirona');
  await boton(page, 'Omitir').click();
  await page.getByRole('button', { name: folio }).click();
  await expect(boton(page, 'Toda la sucursal')).toBeDisabled();
  await expect(boton(page, 'Nueva venta')).toHaveCount(0);
  await abre(page, folio);
  // Waited for first, because the absence of Confirmar would also hold on a page that is not yet
  // drawn.
  await expect(page.getByText('No tienes permisos para realizar más acciones')).toBeVisible();
  await expect(boton(page, 'Confirmar')).toHaveCount(0);
  await expect(boton(page, 'Ticket')).toBeVisible();
});
